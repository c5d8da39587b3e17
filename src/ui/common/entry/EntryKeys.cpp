/*
 * Leads the keyboard through the boxes of the one form whose panel is visible, and sends that
 * form. A click on the main button and Enter share send, which closes the boxes before it submits.
 */
#include "ui/common/entry/EntryKeys.h"

#include <algorithm>

#include "ui/common/entry/FormKeyboard.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

bool isEmpty(const CE::GMyInputBox* box) { return box->getString().empty(); }

/// Past the end when none is.
size_t beingEdited(const std::vector<CE::GMyInputBox*>& boxes) {
  return size_t(std::ranges::find_if(boxes, &CE::GMyInputBox::isBoxKeyboard) - boxes.begin());
}

}  // namespace

void EntryKeys::add(Form form, const char* mainButton) {
  // The handler holds its own copy of the form, so it has to be made before the form is moved into
  // the list.
  kit::onClick(form.panel, mainButton, [form] { send(form); });
  forms_.push_back(std::move(form));
}

void EntryKeys::send(const Form& form) {
  FormKeyboard::finish(form.boxes, !form.submitsFromAnyBox);
  form.submit();
}

const EntryKeys::Form* EntryKeys::shown() const {
  const auto form = std::ranges::find_if(forms_, [](const Form& each) { return each.panel->isVisible(); });
  return form == forms_.end() ? nullptr : &*form;
}

std::span<CE::GMyInputBox* const> EntryKeys::boxes() const {
  const Form* form = shown();
  // A view of the stored vector, not a copy: FormKeyboard tells forms apart by its address.
  return form ? form->boxes : std::span<CE::GMyInputBox* const>();
}

void EntryKeys::onTab() const {
  const Form* form = shown();
  if (!form) return;
  // Of three boxes, the last gives 3 and none being edited gives 4; both lead back to box 0.
  const size_t next = beingEdited(form->boxes) + 1;
  form->boxes[next < form->boxes.size() ? next : 0]->enter();
}

void EntryKeys::onEnter() const {
  const Form* form = shown();
  if (!form) return;
  const auto& boxes = form->boxes;
  if (form->submitsFromAnyBox) return send(*form);
  const size_t edited = beingEdited(boxes);
  if (edited < boxes.size() && isEmpty(boxes[edited])) return boxes[edited]->keepBoxKeyboard();
  // When no box is edited, this is false too, and the first empty box is looked for.
  if (edited + 1 < boxes.size()) return boxes[edited + 1]->enter();
  const auto forgotten = std::ranges::find_if(boxes, isEmpty);
  forgotten == boxes.end() ? send(*form) : (*forgotten)->openBoxKeyboard();
}

}  // namespace GGAME
