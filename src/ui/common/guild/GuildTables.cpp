/*
 * Shows guild lists and applications page by page in a fixed set of rows and sends the presses on
 * them to the guild model. Each window's init() first calls buildTable(), then addButtons(), and
 * then registers with the model, which hands it pages through updateDisplay(). The rows are reused
 * for each page, so showPage() renews texts and visibility every time. A row is known to the model
 * by its first text alone, a guild's or a player's name.
 */
#include "ui/common/guild/GuildTables.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "widget/AnswerKeys.h"
#include "widget/button/Meant.h"
#include "widget/text/GMyInputBox.h"

using namespace engine;

namespace GGAME {
namespace {

GMODEL::GuildModel* model() { return GMODEL::models()->getGuildModel(); }

}  // namespace

// Has to succeed before addButtons(), which takes hold of the text nodes found here.
bool GuildTable::buildTable(const std::string& layout, const std::function<void(bool next)>& turnPage) {
  if (!build({.layout = layout, .anchor = {0.5f, 0.5f}, .escape = false})) return false;
  setName("GuildTable");
  // The lines are numbered from 1 in the layout, so rows_[0] is line1 and rows_[6] is line7.
  for (int number = 1; Row & row : rows_) {
    const std::string line = "panel/line" + std::to_string(number++);
    row = {need(line), {need<Text>(line + "/first"), need<Text>(line + "/second"), need<Text>(line + "/third")}};
  }
  onClick("panel/prepage", [turnPage] { turnPage(false); });
  onClick("panel/nextpage", [turnPage] { turnPage(true); });
  pageText_ = need<Text>("panel/pageNode");
  return true;
}

void GuildTable::addButtons(const std::string& name, int first, const std::function<void(const std::string&)>& act) {
  for (Row& row : rows_) {
    const std::string path = "panel/" + name + std::to_string(first++);
    // The name is read from the text at the press, so a button always acts on the page now shown.
    // Starting from 10, the seven rows get the numbers 10 to 16.
    row.buttons.push_back(onClick(path, [act, name = row.cells[0]] { act(name->getString()); }));
  }
}

void GuildTable::openView() {
  const Size screen = Director::visibleSize();
  placeAt({screen.width / 2, screen.height / 2});
  showView();
}

// Entries beyond the seventh are left out, as the loop runs over the rows. Rows without an entry
// are hidden and keep their old texts.
void GuildTable::showPage(const std::vector<Cells>& page, const std::string& pageText) {
  pageText_->setString(pageText);
  for (size_t i = 0; i < rows_.size(); ++i) {
    const bool isUsed = i < page.size();
    rows_[i].line->setVisible(isUsed);
    for (Widget* button : rows_[i].buttons) {
      button->setVisible(isUsed);
      standsFor(button, isUsed ? page[i][0] : "");
    }
    // isUsed comes first in the condition, so page[i] is not read beyond the end of a short page.
    for (size_t cell = 0; isUsed && cell < page[i].size(); ++cell) rows_[i].cells[cell]->setString(page[i][cell]);
  }
}

bool GuildListWindow::init() {
  if (!buildTable("game/gameMenu/GuildApplyLayer.csb", [](bool next) { model()->changeGuildListPage(next); }))
    return false;
  addButtons("apply", 1, [](const std::string& guild) { model()->applyGuild(guild); });
  auto* search = UITools::createEditBoxOnly(need("panel/searchBg"), "searchInput", CE::GMyInputBox::ModeSingleLine, 8,
                                            100, false, {0, 0, 0, 0});
  if (!search) return false;
  const auto find = [search] { model()->searchGuild(search->getString()); };
  onClick("panel/butSearch", find);
  const auto findTyped = [search, find] {
    // Enter searches only while the box has the keyboard, and the result tells the caller whether
    // it did.
    const bool isTyped = search->isBoxKeyboard();
    if (isTyped) find();
    return isTyped;
  };
  answerKeys(search, {.enter = findTyped});
  // Registered after the table, buttons and search box are made, since updateDisplay() relies on
  // each row having its button.
  model()->applyNotify = this;
  return isComplete();
}

void GuildListWindow::updateDisplay(const std::vector<GuildListItem>& guilds, const std::string& pageText) {
  std::vector<Cells> page;
  // The smaller of the two sizes keeps rows_[i] in range when more guilds come than there are
  // rows.
  for (size_t i = 0; i < std::min(guilds.size(), rows_.size()); ++i) {
    page.push_back({guilds[i].name, guilds[i].online, guilds[i].master});
    Widget* apply = rows_[i].buttons.front();
    // Set both ways for each guild, because the row may have shown one already applied to on the
    // last page.
    apply->setEnabled(!guilds[i].applied);
    apply->setOpacity(guilds[i].applied ? 90 : 255);
  }
  showPage(page, pageText);
}

bool ApplicantsWindow::init() {
  if (!buildTable("game/gameMenu/GuildApplyListLayer.csb", [](bool next) { model()->changeApplyListPage(next); }))
    return false;
  // Each row gets two buttons told apart by number: 1 to 7 accept the applicant, 10 to 16 turn the
  // same one down.
  addButtons("opea", 1, [](const std::string& name) { model()->agreeApply(name, true); });
  addButtons("opea", 10, [](const std::string& name) { model()->agreeApply(name, false); });
  model()->applyListNotify = this;
  return isComplete();
}

void ApplicantsWindow::updateDisplay(const std::vector<GuildApplyItem>& applicants, const std::string& pageText) {
  std::vector<Cells> page;
  for (const auto& [name, occupation, level] : applicants) page.push_back({name, occupation, level});
  showPage(page, pageText);
}

}  // namespace GGAME
