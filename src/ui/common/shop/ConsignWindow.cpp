/*
 * Shows merchants and past orders on two tabs and hands the order form to the model. Once init()
 * has registered the window as the model's notify, the model's calls fill the tables, mark the
 * chosen merchant and open or close the window. A tap on a check only tells the model; the tick
 * itself is set in onBusinessManSelected().
 */
#include "ui/common/shop/ConsignWindow.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "widget/Kit.h"

namespace GGAME {
namespace {

using engine::Widget;

constexpr int anyText = 0, digitsOnly = 1;
constexpr float rowGap = 1;

GMODEL::ConsignModel* model() { return GMODEL::models()->getConsignModel(); }

}  // namespace

bool ConsignWindow::init() {
  if (!build({.layout = "game/gameMenu/ConsignLayer.csb", .anchor = {0.5f, 0.5f}, .escape = false, .draggable = true}))
    return false;
  setName("consignment");
  form::showKeyedTexts(layout());
  kit::onTap(need("panel"), "imgBus", [this] { chooseTab(Merchants); });
  kit::onTap(need("panel"), "imgRecord", [this] { chooseTab(Records); });
  merchantTable_ = findTable("panel/panelBus");
  recordTable_ = findTable("panel/panelRecord");
  chosenName_ = need<engine::Text>("panel/panelBus/busNameNode");

  auto* account = form::addBox(need("panel/panelBus/payAcc"), look, anyText, 20);
  auto* name = form::addBox(need("panel/panelBus/payName"), look, anyText, 20);
  auto* amount = form::addBox(need("panel/panelBus/payGem"), look, digitsOnly, 10);
  // The lambda keeps pointers to the boxes and reads their texts at the tap. merchantId_ is read
  // then too, and is empty until a merchant is selected.
  onClick("panel/panelBus/btnConfirm", [=, this] {
    model()->confirmConsign(account->getString(), name->getString(), amount->getString(), merchantId_);
  });
  onClick("panel/panelBus/btnReq", [] { model()->reqBusinessMan(); });
  chooseTab(Merchants);
  if (!isComplete()) return false;
  // Registered last, so that the model gets no window whose widgets are incomplete.
  model()->notify = this;
  return true;
}

ConsignWindow::Table ConsignWindow::findTable(const std::string& panel) {
  return {form::scrollContent(need(panel + "/panelScroll")), need(panel + "/pattern")};
}

// Replaces the rows with clones of the pattern and returns them in the order of the lines, so an
// index into the result is also an index into lines.
std::vector<Widget*> ConsignWindow::Table::show(const std::vector<Line>& lines) const {
  view->innerContainer()->removeAllChildren();
  const float step = pattern->getContentSize().height + rowGap;
  view->setInnerContainerSize({view->getContentSize().width, step * float(lines.size())});
  std::vector<Widget*> rows;
  for (const Line& line : lines) {
    const auto row = pattern->clone();
    rows.push_back(row.get());
    const std::string number = std::to_string(rows.size());
    // Column 0 takes the row's number, counted from 1, and column n takes line[n - 1]. Four texts
    // thus look for column0 to column4; a column that the pattern lacks is skipped.
    for (size_t column = 0; column <= line.size(); ++column) {
      if (auto* text = row->child<engine::Text>("column" + std::to_string(column)))
        text->setString(column ? line[column - 1] : number);
    }
    row->setName("row" + number);
    row->setVisible(true);
    // Rows are placed downwards from the inner height as the view reports it. With a height of 210
    // and a step of 21, the first row gets y 189 and the tenth 0.
    row->setPosition(0, view->innerContainerSize().height - step * float(rows.size()));
    view->addChild(row);
  }
  view->jumpToTop();
  return rows;
}

void ConsignWindow::updateBusinessman(const std::vector<BusinessMan>& merchants) {
  merchants_ = merchants;
  merchantId_.clear();
  // These point into rows that show() is about to remove.
  checks_.clear();
  std::vector<Line> lines;
  for (const BusinessMan& man : merchants)
    lines.push_back({man.name, man.qq, man.wx, GSET::text(TextKey::state_online)});
  for (Widget* row : merchantTable_.show(lines)) {
    auto* check = row->child<Widget>("check");
    if (!check) return;
    // The check is added to checks_ only after this, so the size is still this row's own index: 0
    // for the first.
    kit::onTap(row, "check", [index = int(checks_.size())] { model()->selectBusinessMan(index); });
    checks_.push_back(check);
  }
}

void ConsignWindow::updateRecord(const std::vector<ConsignRecord>& records) {
  std::vector<Line> lines;
  for (const ConsignRecord& record : records)
    lines.push_back({record.name, GASSIST::StringTool::i2money(record.gold), record.merchantname, record.time});
  recordTable_.show(lines);
}

void ConsignWindow::onBusinessManSelected(int index, const std::string&) {
  // An index that matches no row, such as -1, unticks them all; below, it also empties the
  // merchant's id and name.
  for (int i = 0; Widget * check : checks_) form::setTicked(check, i++ == index);
  const bool isRow = size_t(index) < merchants_.size();
  merchantId_ = isRow ? merchants_[index].mid : "";
  chosenName_->setString(isRow ? GSET::text(TextKey::consign_bus_title_tip) + merchants_[index].name : "");
}

void ConsignWindow::notifyOpenView(bool open) {
  if (!open) return closeView();
  chooseTab(Merchants);
  showView();
}

void ConsignWindow::chooseTab(Tab tab) {
  for (const char* path : {"panel/panelBus", "panel/imgBus/img3"}) need(path)->setVisible(tab == Merchants);
  for (const char* path : {"panel/panelRecord", "panel/imgRecord/img3"}) need(path)->setVisible(tab == Records);
}

}  // namespace GGAME
