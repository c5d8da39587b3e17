/*
 * Decides when messages and questions appear. The functions in dialogs wrap each one in a Saying,
 * which say() shows at once or queues; sayNext() later shows the first one that mayShow() allows,
 * and lookAgain() repeats that while any wait. The about pointer ties a saying to its subject, so
 * that it can be replaced or withdrawn.
 */
#include "widget/Dialogs.h"

#include <algorithm>

#include "engine/scene/ime.h"
#include "widget/UIRoot.h"

namespace GGAME {

bool Dialogs::mayShow(const Saying& next) const {
  // A notice with an onOk blocks all others while it exists and its act is unused. Once it is
  // confirmed the act is empty, and once it is destroyed lock() gives null.
  const auto wayOn = wayOn_.lock();
  if (wayOn && *wayOn) return false;
  return !next.isPatient || (!engine::TextInput::isTyping() && !isSpeaking());
}

void Dialogs::say(Saying next) {
  constexpr size_t mostWaiting = 20;  // the player may be away for hours
  if (!next.isPatient && mayShow(next)) return next.show();
  // A null about is skipped here, since forget() would then remove every saying that has no
  // subject.
  if (next.isPatient && next.about) forget(next.about);
  // When twenty wait, the one at the front gives way, even if it is urgent.
  if (waiting_.size() == mostWaiting) waiting_.erase(waiting_.begin());
  waiting_.insert(next.isUrgent ? waiting_.begin() : waiting_.end(), std::move(next));
  sayNext();
}

/// Once a frame, for as long as anything waits.
void Dialogs::lookAgain() {
  // The flag allows one posted look at a time. It is set only when something waits, and is cleared
  // before sayNext() so that the next look can be posted.
  if (waiting_.empty() || std::exchange(looksAgain_, true)) return;
  engine::postToMain([] {
    getInstance()->looksAgain_ = false;
    getInstance()->sayNext();
  });
}

void Dialogs::sayNext() {
  // Not always the front one: a saying that isn't patient can pass patient ones during typing.
  const auto next = std::ranges::find_if(waiting_, [this](const Saying& each) { return mayShow(each); });
  if (next != waiting_.end()) {
    // Taken out before it is shown, because show() may call say() and change the queue, which
    // would invalidate the iterator.
    const Act show = std::move(next->show);
    waiting_.erase(next);
    show();
  }
  lookAgain();
}

void Dialogs::takeBack(const void* about) {
  forget(about);
  // With a dialog gone, the next may have its turn.
  sayNext();
}

void Dialogs::forget(const void* about) {
  std::erase_if(waiting_, [about](const Saying& each) { return each.about == about; });
  withdraw(about);
}

/// The notice keeps its way on alive, so that nothing has to be told when it is closed.
void Dialogs::showNotice(Notice notice) {
  if (notice.onOk) {
    const auto wayOn = std::make_shared<Act>(std::move(notice.onOk));
    wayOn_ = wayOn;
    notice.onOk = [wayOn] {
      // Emptied before the call, so that mayShow() already lets a follow-up through and a second
      // OK does nothing.
      if (const Act act = std::exchange(*wayOn, nullptr)) act();  // it may lead to the next notice
    };
  }
  showMessage(std::move(notice));
}

std::shared_ptr<const Question> Dialogs::keep(Question question) {
  // With the expired entries gone, each lock() below gives a live question.
  std::erase_if(asked_, [](const auto& old) { return old.expired(); });
  for (const auto& each : asked_) {
    const auto old = each.lock();
    if (old->text != question.text || old->about != question.about) continue;
    *old = std::move(question);
    // Null means that it is already being asked; the question in sight or in the queue now has the
    // new answers.
    return nullptr;
  }
  const auto kept = std::make_shared<Question>(std::move(question));
  asked_.push_back(kept);
  return kept;
}

namespace dialogs {
namespace {

template <class What>
void say(void (Dialogs::*show)(What), What what, const void* about, bool isPatient = false, bool isUrgent = false) {
  auto* running = Dialogs::getInstance();
  const auto open = [=, what = std::move(what)] {
    // Runs when the dialog appears, not when it is queued.
    UIRoot::getInstance()->emptyHand();  // nobody can put anything down while it is in sight
    (running->*show)(what);
  };
  running->say({open, about, isPatient, isUrgent});
}

}  // namespace

void tell(const std::string& text, Act onOk, const void* about) {
  say(&Dialogs::showNotice, Notice{text, std::move(onOk), about}, about);
}

void confirm(const std::string& text, Act onYes, Act onNo, const void* about) {
  say(&Dialogs::showQuestion, Question{text, std::move(onYes), std::move(onNo), about}, about);
}

void prompt(Prompt prompt) {
  const void* about = prompt.about;
  say(&Dialogs::showPrompt, std::move(prompt), about);
}

void news(const std::string& text, Act onOk, const void* about) {
  // Read before onOk is moved away. News that leads on is shown as soon as possible; other news
  // waits until nobody types or speaks.
  const bool leadsOn = bool(onOk);
  say(&Dialogs::showNotice, Notice{text, std::move(onOk), about, !leadsOn}, about, !leadsOn);
}

void ask(const std::string& text, Act onYes, Act onNo, const void* about) {
  const auto asked = Dialogs::getInstance()->keep({text, std::move(onYes), std::move(onNo), about});
  if (!asked) return;
  // The act is looked up when the player answers. If the same question is asked twice, one dialog
  // appears and Yes runs the second onYes. The closures also keep the question alive for keep() to
  // find.
  const auto answer = [asked](Act Question::*chosen) {
    return [=] {
      if (const Act act = (*asked).*chosen) act();
    };
  };
  say(&Dialogs::showQuestion, Question{text, answer(&Question::onYes), answer(&Question::onNo), about, true}, about,
      true);
}

Act offer(const std::string& text, Act onYes, const void* about) {
  // Returned as well as run, so the caller can make the same offer again later. It goes to the
  // front of the queue, and a repeat with the same non-null about replaces the earlier one.
  const Act ask = [=] { say(&Dialogs::showQuestion, Question{text, onYes, {}, about, true}, about, true, true); };
  ask();
  return ask;
}

void withdraw(const void* about) { Dialogs::getInstance()->takeBack(about); }

}  // namespace dialogs
}  // namespace GGAME
