// How models, messages and windows speak to the player, whatever interface is running.
#pragma once

#include <functional>
#include <string>

#include "base/Running.h"

namespace GGAME {

using Act = std::function<void()>;

/// Whoever speaks can take it back by naming again what it is about: any object will do.
struct Notice {
  std::string text;
  Act onOk;  // perhaps the only way on
  const void* about = nullptr;
};

struct Question {
  std::string text;
  Act onYes, onNo;
  const void* about = nullptr;
};

inline constexpr int usualAnswerLength = 10;  // characters; names of guilds have no more

struct Prompt {
  std::string text;
  std::function<void(const std::string& typed)> onAnswer;
  std::string initial;
  int mode = 0;       // of CE::GMyInputBox
  int maxLength = 0;  // characters; 0: as many as the dialog allows
  const void* about = nullptr;
};

/// The root of each family shows them, and every screen on the way into the game. There is one of each kind: the next
/// takes the place of the one before, but waits for a notice that leads on.
class Dialogs : public Running<Dialogs> {
 public:
  virtual ~Dialogs() = default;
  virtual void showMessage(Notice /*notice*/) {}
  virtual void showQuestion(Question /*question*/) {}
  virtual void showPrompt(Prompt /*prompt*/) {}
  virtual void withdraw(const void* /*about*/) {}
};

namespace dialogs {

void tell(const std::string& text, Act onOk = {}, const void* about = nullptr);  // with one button
void ask(const std::string& text, Act onYes, Act onNo = {}, const void* about = nullptr);
void prompt(Prompt prompt);
void withdraw(const void* about);  // unless it has been answered, or pushed aside by the next

}  // namespace dialogs
}  // namespace GGAME
