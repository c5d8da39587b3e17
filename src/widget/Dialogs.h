// How models, messages and windows speak to the player, whatever interface is running.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "base/Running.h"

namespace GGAME {

using Act = std::function<void()>;

/// Whoever speaks can take it back by naming again what it is about: any object will do.
struct Notice {
  std::string text;
  Act onOk;  // perhaps the only way on
  const void* about = nullptr;
  bool byOthers = false;  // then Enter isn't for it, in the game: it may be meant for the chat
};

struct Question {
  std::string text;
  Act onYes, onNo;
  const void* about = nullptr;
  bool byOthers = false;  // as above
};

inline constexpr int usualAnswerLength = 10;  // characters; names of guilds have no more

/// Once it is in sight it is the player's until he has answered: it isn't taken back. Whether the answer still counts
/// is for `onAnswer` to say.
struct Prompt {
  std::string text;
  std::function<void(const std::string& typed)> onAnswer;
  std::string initial;
  int mode = 0;       // of CE::GMyInputBox
  int maxLength = 0;  // characters; 0: as many as the dialog allows
  const void* about = nullptr;
};

/// The root of each family shows them, and every screen on the way into the game. There is one of each kind: the next
/// takes the place of the one before.
class Dialogs : public Running<Dialogs> {
 public:
  virtual ~Dialogs() = default;
  virtual void showMessage(Notice /*notice*/) {}
  virtual void showQuestion(Question /*question*/) {}
  virtual void showPrompt(Prompt /*prompt*/) {}
  virtual void withdraw(const void* /*about*/) {}
  virtual bool isSpeaking() const { return false; }  // is any of them in sight?

  // Behind the functions below
  struct Saying {
    Act show;
    const void* about = nullptr;
    bool isPatient = false;  // waits until the player is free
    bool isUrgent = false;   // but before all others that wait
  };
  void say(Saying next);
  void takeBack(const void* about);
  void showNotice(Notice notice);
  /// What others ask, for as long as it waits or is in sight. Null: it does already, and now has these answers.
  std::shared_ptr<const Question> keep(Question question);

 private:
  bool mayShow(const Saying& next) const;
  void forget(const void* about);
  void sayNext();
  void lookAgain();

  std::vector<Saying> waiting_;
  bool looksAgain_ = false;
  std::vector<std::weak_ptr<Question>> asked_;
  std::weak_ptr<Act> wayOn_;  // what the notice in sight leads to: gone when that is closed, empty when it is taken
};

namespace dialogs {

// In answer to what the player has done: at once, though a notice that leads on is read first
void tell(const std::string& text, Act onOk = {}, const void* about = nullptr);  // with one button
void confirm(const std::string& text, Act onYes, Act onNo = {}, const void* about = nullptr);
void prompt(Prompt prompt);

// What others have caused waits until he has finished typing, and answered what he is asked. News that lead on don't.
// It takes the place of what they have said before about the same. The same question only changes what the answers do.
void news(const std::string& text, Act onOk = {}, const void* about = nullptr);
void ask(const std::string& text, Act onYes, Act onNo = {}, const void* about = nullptr);
Act offer(const std::string& text, Act onYes, const void* about);  // asks first, and gives what asks again after a no

void withdraw(const void* about);  // also what still waits; not what has been answered, or pushed aside by the next

}  // namespace dialogs
}  // namespace GGAME
