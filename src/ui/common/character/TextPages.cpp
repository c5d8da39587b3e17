/*
 * Collects numbered text nodes into columns at init and later writes the model's lines into them
 * row by row.
 */
#include "ui/common/character/TextPages.h"

namespace GGAME {

TextPage::Column TextPage::column(const std::string& name, int rows) {
  Column texts;
  for (int row = 1; row <= rows; ++row) texts.push_back(need<engine::Text>("panel/" + name + std::to_string(row)));
  return texts;
}

// Lines beyond the last row are ignored: 15 lines for 13 rows show the first 13.
void TextPage::write(const Column& column, const Lines& lines) {
  if (lines.size() < column.size()) return;
  for (size_t row = 0; row < column.size(); ++row) column[row]->setString(lines[row]);
}

bool StatePage::init() {
  if (!loadLayout("game/gameMenu/roleProState.csb")) return false;
  names_ = column("name", 10);
  values_ = column("value", 10);
  return isComplete();
}

void StatePage::updateState(const Lines& names, const Lines& values) {
  // Both lists are checked before either is written, so new labels never stand beside old values.
  if (names.size() != names_.size() || values.size() != values_.size()) return;
  write(names_, names);
  write(values_, values);
}

bool AttributePage::init() {
  if (!loadLayout("game/gameMenu/rolePro.csb")) return false;
  basic_ = column("basic", 13);
  special_ = column("special", 14);
  return isComplete();
}

}  // namespace GGAME
