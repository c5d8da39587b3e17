/*
 * Builds the game master's panel from the table of commands and sends what is filled in. init goes
 * through gmCommands and binds each command to the row that bears its key; the texts in its boxes
 * and choices are the only state of a row and are read when its button is clicked. The button of a
 * mode only asks for it: the mark moves when the net manager's listener calls setMode.
 */
#include "ui/common/gm/GMWindow.h"

#include "data/StringConfigMgr.h"
#include "ui/common/form/ChoiceList.h"

namespace GGAME {

bool GMWindow::init() {
  if (!build({.layout = "game/gameMenu/GMLayer.csb", .anchor = {1, 1}, .at = {1, 1}, .draggable = true})) return false;
  placeAt(position() - engine::Vec2{0, 12 * look.scale()});  // its name stands out above it
  form::showKeyedTexts(layout());
  addModes();
  for (const GMCommand& command : gmCommands()) addRow(command);
  return isComplete();
}

void GMWindow::addModes() {
  for (const auto mode : {GNET::PlayMode::Normal, GNET::PlayMode::Cloaking, GNET::PlayMode::Invincible}) {
    const std::string button = "panel/gm_mode/mode" + std::to_string(int(mode));
    onClick(button, [mode] { askForGMMode(mode); });
    // setMode compares a mark's index with the mode's number, so the marks must be added in the
    // order of those numbers.
    modeMarks_.push_back(need(button + "/img4"));
  }
  // The manager keeps this listener and may outlive the window, hence the weak pointer.
  GNET::GNetGMMgr::getInstance()->modeListener = [window = engine::WeakPtr<GMWindow>(this)](GNET::PlayMode mode) {
    if (auto* alive = window.get()) alive->setMode(mode);
  };
}

void GMWindow::setMode(GNET::PlayMode mode) {
  for (size_t index = 0; index < modeMarks_.size(); ++index) modeMarks_[index]->setVisible(index == size_t(mode));
}

void GMWindow::addRow(const GMCommand& command) {
  const std::string row = std::string("panel/") + command.key;
  need<engine::Text>(row + "/name")->setString(GSET::text(command.key));
  std::vector<GMInput> inputs;
  for (const GMField& field : command.fields) {
    // Counted from 1: the first field of a row is "field1".
    const std::string path = row + "/field" + std::to_string(inputs.size() + 1);
    inputs.push_back(field.kind == GMField::Choice ? addChoice(field, path) : addBox(field, path));
  }
  // The inputs are copied into the handler, but the command is only referred to, which works
  // because the table is static.
  onClick(row + "/sure", [&command, inputs] { send(command, inputs); });
}

GMInput GMWindow::addBox(const GMField& field, const std::string& path) {
  const int mode = field.isNumber() ? CE::GMyInputBox::ModeNumeric : CE::GMyInputBox::ModeSingleLine;
  auto* box = form::addBox(need(path), look, mode, field.kind == GMField::Amount ? amountDigits_ : field.maxLength);
  box->setPlaceText(GSET::text(field.hint));
  return {.field = &field, .box = box};
}

GMInput GMWindow::addChoice(const GMField& field, const std::string& path) {
  auto* shown = need<engine::Text>(path + "/cut/value");
  // With too few names, the layout's own text stays.
  if (const auto names = field.choices(); field.shownAtFirst < names.size())
    shown->setString(names[field.shownAtFirst]);
  onClick(path, [this, &field, shown, box = need(path)] {
    if (ChoiceList* list = lists_.contains(&field) ? lists_[&field] : makeList(field, shown)) list->openAt(box);
  });
  return {.field = &field, .choice = shown};
}

ChoiceList* GMWindow::makeList(const GMField& field, engine::Text* shown) {
  // A list that fails to load is not entered in lists_, so the next click tries again.
  const auto made = engine::make<ChoiceList>(look);
  if (!made->init()) return nullptr;
  ChoiceList* list = lists_[&field] = made;
  // The layout owns the list from here on; lists_ only points to it.
  layout()->addChild(made, 1);
  list->setData(field.choices());
  list->keepTouchesBeside();
  list->onListenerSelect = [list, shown](int index) { shown->setString(list->entries()[size_t(index)]); };
  return list;
}

void GMWindow::send(const GMCommand& command, const std::vector<GMInput>& inputs) {
  // Comes before the line for the log, which thus shows the numbers as they were tidied.
  const auto given = gmAnswersOf(inputs);
  if (!given) return;
  std::string line = command.key;
  for (const GMInput& input : inputs) line += " '" + input.text() + "'";
  engine::log("%s", line.c_str());
  command.send(*given);
}

void GMWindow::onClosed() {
  // They are children of the layout, and without this an open one would show again with the
  // window.
  for (const auto& [field, list] : lists_) list->close();
}

}  // namespace GGAME
