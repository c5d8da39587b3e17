/*
 * Decides on each update which box of the visible form has the keyboard. An empty span only notes
 * that the form is covered; the first update with boxes after that calls comeBack once, and later
 * ones just remember the open box. Another form is known by the address of its boxes and starts
 * afresh.
 */
#include "ui/common/entry/FormKeyboard.h"

#include <algorithm>

namespace GGAME {
namespace {

CE::GMyInputBox* firstEmpty(FormKeyboard::Boxes form) {
  const auto box = std::ranges::find_if(form, [](const auto* each) { return each->getString().empty(); });
  return box == form.end() ? nullptr : *box;
}

}  // namespace

void FormKeyboard::update(Boxes inSight) {
  if (inSight.empty()) {
    isCovered_ = true;
    return;
  }
  if (inSight.data() != form_.data()) {
    form_ = inSight;
    box_ = nullptr;
    isCovered_ = true;
  }
  if (isCovered_) comeBack();
  isCovered_ = false;
  noteBox();
}

void FormKeyboard::begin() const {
  if (auto* empty = firstEmpty(form_)) return empty->openBoxKeyboard();
  // update() lets no empty form get this far, so there is a last box.
  form_.back()->openBoxKeyboard();
  form_.back()->selectAll();
}

/// Who was interrupted goes on. Who has sent a password types it anew: nobody completes what he can't see.
void FormKeyboard::comeBack() {
  // The flag counts for one return only.
  const bool wasTyping = std::exchange(wasTyping_, false);
  if (!box_) return begin();
  box_->openBoxKeyboard();
  if (!wasTyping && box_->isPassword()) box_->selectAll();
}

void FormKeyboard::noteBox() {
  const auto open = std::ranges::find_if(form_, &CE::GMyInputBox::isBoxKeyboard);
  if (open != form_.end()) box_ = *open;
}

void FormKeyboard::leave() {
  auto* editor = engine::TextInput::attached();
  if (!editor) return;
  // Must come before the detaching, while the open box can still be found.
  noteBox();
  wasTyping_ = true;
  editor->detachWithIME();
}

void FormKeyboard::finish(Boxes form, bool needsAll) {
  for (auto* box : form) box->closeBoxKeyboard();
  if (auto* forgotten = needsAll ? firstEmpty(form) : nullptr) forgotten->openBoxKeyboard();
}

}  // namespace GGAME
