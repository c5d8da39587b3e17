/*
 * Shows what an NPC says, sends back what the player picks, and keeps at most one function panel
 * open below the page. showPage tells markup from JSON: markup is broken into rows that go into
 * lines_, while placed texts go into contentArea_. A chosen command ends in run, which opens the
 * warehouse or passes the command to the scripts together with npcId_ and npcName_, so both must
 * be set before anything can be clicked. makeRoom divides the height between the words and the
 * open panel and has to run after either changes.
 */
#include "ui/classic/npc/NPCDialog.h"

#include <cmath>

#include "base/StringTool.h"
#include "base/WordWrap.h"
#include "model/npc/NpcDocument.h"
#include "scripting/GScript.h"
#include "ui/classic/goods/BagBase.h"
#include "ui/classic/npc/Depository.h"
#include "ui/classic/npc/GNPCCommonDialog.h"
#include "ui/classic/npc/NPCShop.h"
#include "ui/classic/npc/PlacedTexts.h"
#include "ui/classic/npc/RepairTable.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"
#include "world/actors/fixed/GMapNPCMgr.h"

using namespace engine;
using GASSIST::StringTool;

namespace GGAME {
namespace {

// Indexed by large_: false takes the first frame, true the second.
constexpr struct {
  const char* picture;
  int closeX, closeY;
} frames[] = {{"ui/game_main/npc/npc_dialog.png", 399, 153}, {"ui/game_main/npc/npc_dialog2.png", 399, 323}};

constexpr float leftMargin = 15, topMargin = 12, rightMargin = 27, bottomMargin = 10, gap = 2;
constexpr Vec2 topLeftAnchor{0, 1};
constexpr Color4B commandInk{255, 255, 0, 255}, pressedInk{255, 127, 0, 255};
constexpr int mostItems = GMODEL::NpcDocument::mostItems, longestInput = 8, earshot = 15;
constexpr const char* storeCommand = "store";

template <class Base, class Desktop, class Touch>
RefPtr<Base> createLeaf() {
  if (GGameMgr::isMobile()) return engine::create<Touch>();
  return engine::create<Desktop>();
}

// Only the first character that isn't white space counts, so an empty or blank page is taken for
// markup.
bool looksLikeJson(const std::string& page) {  // or is it markup?
  const size_t start = page.find_first_not_of(" \t\r\n");
  return start != page.npos && (page[start] == '[' || page[start] == '{');
}

int markupFont() { return GGameMgr::isMobile() ? 14 : 12; }
float rowHeight() { return float(markupFont()) + gap; }

// Both coordinates must be above zero; an item with only one of them flows along with its row.
bool isPlaced(const NPCContentItem& item) { return item.x > 0 && item.y > 0; }

/// Takes what there is room for in a line of this width.
std::string takeLine(std::string& text, float room, float width) {
  // Room, width and font size are all brought to the drawn size before characters are measured.
  // The result may be empty if nothing fits in the room left, and linesOf then goes on in a new
  // line. A full width must hold at least one character, or that loop gets no further.
  const float scale = Screen::classicScale, fontSize = float(markupFont()) * scale;  // as it is drawn
  size_t end = 0;
  for (int left = int(room * scale); end < text.size();) {
    if (GBASE::roomNeededAt(text, end, fontSize, int(width * scale)) > left) break;
    left -= Fonts::charWidth(fontPath, fontSize, nextCodePoint(text, end));
  }
  std::string line = text.substr(0, end);
  text.erase(0, end);
  return line;
}

/// Breaks a row that is too wide. A command stays in one piece.
std::vector<NpcRow> linesOf(const NpcRow& row, float width) {
  std::vector<NpcRow> lines(1);
  float x = 0;
  const auto widthOf = [](const std::string& text) {
    return float(StringTool::stringWidth(text, float(markupFont())));
  };
  const auto breakLine = [&] { lines.emplace_back(), x = 0; };
  // A placed item that is broken keeps its x and moves down with each line: at font 12 a row is 14
  // high, so its piece on the third line gets y + 28. An item that isn't placed must keep its y,
  // since a shift could make isPlaced true for it.
  const auto add = [&](const std::string& text, const NPCContentItem& item) {
    const int lower = isPlaced(item) ? int(rowHeight()) * int(lines.size() - 1) : 0;
    lines.back().push_back({text, item.command, item.x, item.y + lower});
    x += widthOf(text) + gap;
  };
  for (const NPCContentItem& item : row) {
    std::string rest = item.text;
    if (!item.command.empty()) {
      // At the start of a line a command stays even if it is too wide; addItem then fits it to the
      // page. Its text is also its key in commands_, another reason not to split it.
      if (x > 0 && x + widthOf(rest) > width) breakLine();
      add(rest, item);
      continue;
    }
    add(takeLine(rest, width - x, width), item);
    while (!rest.empty()) breakLine(), add(takeLine(rest, width, width), item);
  }
  return lines;
}

// Ends at the first index that Get refuses, or after mostItems items, however long the page is.
void each(const Json& items, const std::function<void(const Json&)>& action) {
  Json item;
  for (int index = 0; index < mostItems && items.Get(index, item); ++index) action(item);
}

// An answer goes to a script function of its own with one more argument; an empty answer is sent
// as a bare command.
void sendCommand(long npcId, const std::string& name, const std::string& command, const std::string& typed = "") {
  auto* scripts = GScript::getInstance();
  if (typed.empty()) return scripts->callVoidFunc("npc_recvCommand", npcId, name.c_str(), command.c_str());
  scripts->callVoidFunc("npc_sendRequestVar1", npcId, name.c_str(), command.c_str(), typed.c_str());
}

}  // namespace

bool NPCDialog::init() {
  if (!initWindow("npc", frames[0].picture, topLeftAnchor, {})) return false;
  dragEnabled_ = false;
  setCloseSpot(frames[0].closeX, frames[0].closeY);
  lines_ = kit::put(this, Node::create(), {});
  contentArea_ = kit::put(this, Node::create(), {{10, 0}});
  // The panels hang by their upper edge from y 0, the lower edge of the page. makeRoom later
  // changes only their height above it.
  depository = kit::put(this, createLeaf<DepositoryBase, Depository, DepositoryMobile>(), {{}, topLeftAnchor, 1});
  repairTable = kit::put(this, createLeaf<RepairTableBase, RepairTable, RepairTableMobile>(),
                         {{getContentSize().width - 20, 0}, {1, 1}, 2});
  shop = kit::put(this, engine::create<NPCShop>(), {{}, topLeftAnchor, 3});
  repairTable->onClosed = shop->onClosed = [this] { makeRoom(); };
  showOnly(nullptr);
  return true;
}

void NPCDialog::setVisible(bool visible) {
  UISprite::setVisible(visible);
  // shop is the last panel that init makes, so while it is null there is nothing to close yet.
  // Hiding also forgets the NPC, and onHostMoveEnd then has no distance to check until another
  // page comes.
  if (visible || !shop) return;
  showOnly(nullptr);
  npcId_ = 0;
  notePage("");
}

// The upper left corner is the anchor, so the page grows or shrinks from there when the picture
// changes.
void NPCDialog::setFrame(bool large) {
  if (std::exchange(large_, large) == large) return;
  const auto& [picture, closeX, closeY] = frames[large];
  updateFile(picture);
  setCloseSpot(closeX, closeY);
  setAnchorPoint(topLeftAnchor);
}

// The talk

void NPCDialog::showPage(Text title, uint16_t npcId, Text content) {
  // A page from a different NPC closes the window first; a further page from the same one does
  // not.
  if (npcId_ && npcId != npcId_) close();
  notePage(content);
  const bool isJson = looksLikeJson(content);
  const Json json(isJson ? content : "");
  if (isJson && json.isEmpty()) log("the page of %s cannot be read", title.c_str());
  // An object changes only the speaker, an array is shown if addContent2 says so, and the rest
  // replaces the page as markup.
  if (json.isObject()) {
    addContent3(title, npcId, content);
  } else if (json.isArray()) {
    if (addContent2(title, npcId, content)) show();
  } else {
    clearDisplay();
    // Back to the small frame first, because addContent can only enlarge it.
    setFrame(false);
    addContent(title, npcId, content);
    show();
  }
}

void NPCDialog::notePage(Text content) {
  for (Node* texts : {lines_, contentArea_}) standsFor(texts, content);
}

// rowCount_ has to return to 0 with the rows, as addRow derives the next row's height from it.
// npcId_ stays as it is.
void NPCDialog::clearDisplay() {
  contentArea_->removeAllChildren();
  lines_->removeAllChildren();
  commands_.clear();
  rowCount_ = 0;
  npcName_.clear();
}

void NPCDialog::addContent(Text title, uint16_t npcId, Text markup) {
  npcName_ = title;
  npcId_ = npcId;
  for (const NpcRow& row : decodeNpcMarkup(markup, GGameMgr::isMobile())) {
    // The first item decides where the row begins and so how much room its lines have; each row
    // therefore needs at least one item.
    const float left = isPlaced(row.front()) ? float(row.front().x) : leftMargin;
    for (const NpcRow& line : linesOf(row, roomFrom(left))) addRow(line);
  }
  if (linesHeight() > getContentSize().height) setFrame(true);
  makeRoom();
}

void NPCDialog::addContent(const std::vector<std::string>& lines) {
  constexpr size_t markedLine = 3;  // it looks like a command, but has none
  lines_->removeAllChildren();
  for (size_t index = 0; index < lines.size(); ++index) {
    // The y runs downwards from the upper edge with a fixed font of 12, so index 3 stands at -12 -
    // 14 * 3 = -54.
    const float top = -topMargin - (12 + gap) * float(index);
    addItem({lines[index], index == markedLine ? "-" : ""}, {leftMargin, top}, 12);
  }
}

void NPCDialog::addRow(const NpcRow& row) {
  const float top = -topMargin - rowHeight() * float(rowCount_++);
  float x = 0;
  for (const NPCContentItem& item : row) {
    if (lines_->childCount() >= mostItems) return;
    // If two commands share a text, the first one stays, since emplace doesn't overwrite.
    if (!item.text.empty() && !item.command.empty()) commands_.emplace(item.text, item.command);
    const Vec2 start = isPlaced(item) ? Vec2{float(item.x), -float(item.y)} : Vec2{leftMargin, top};
    // x is the way already covered in this row, and is added to the x of a placed item too. It is
    // cut to whole units: after an item 40.5 wide at 0 the next begins at 42.
    x = std::trunc(x + gap + addItem(item, {start.x + x, start.y}, markupFont()));
  }
}

// Ten rows at font 12 need 12 + 14 * 10 + 10 = 162. Placed items count by their row, not by their
// y.
float NPCDialog::linesHeight() const { return topMargin + rowHeight() * float(rowCount_) + bottomMargin; }

/// Into this much of the page, from its upper edge.
void NPCDialog::fitWords(float room) {
  constexpr float areaBottom = 10;
  const float height = getContentSize().height, areaScale = room / height;
  // Both layers shrink towards the upper edge. The lines do so only when they need more than the
  // room, the placed texts by the share of the page that is left: with a height of 200 and room
  // for 150 the scale is 0.75, and their area stands at 200 - 190 * 0.75 = 57.5.
  lines_->setPositionY(height);
  lines_->setScale(std::min(room / linesHeight(), 1.f));
  contentArea_->setPositionY(height - (height - areaBottom) * areaScale);
  contentArea_->setScale(areaScale);
}

/// To the right edge, for what begins at this x. A server may place it anywhere.
float NPCDialog::roomFrom(float x) const { return std::max(getContentSize().width - rightMargin - x, 100.f); }

// The returned width is what addRow moves on by; an empty text makes no label and takes no width.
float NPCDialog::addItem(const NPCContentItem& item, Vec2 topLeft, int fontSize) {
  if (item.text.empty()) return 0;
  if (item.command.empty()) {
    kit::label(lines_, item.text, {topLeft, topLeftAnchor}, color::white, fontSize);
    return float(StringTool::stringWidth(item.text, float(fontSize)));
  }
  TouchableLabel* link = kit::put(lines_, TouchableLabel::create(), {topLeft, topLeftAnchor});
  link->setFontSize(float(fontSize));
  link->setString(item.text);
  link->setTextColor(commandInk, pressedInk);
  link->enableUnderline(true);
  link->delegate = this;
  link->label()->setAnchorPoint(topLeftAnchor);  // on one line with the plain texts
  link->label()->setPosition(0, float(fontSize));
  StringTool::rectifyLabelFont(link->label());
  const float room = roomFrom(topLeft.x);
  // Both the letters and the touch width are cut to the room, so the link doesn't reach past the
  // right margin.
  if (link->getContentSize().width > room) {
    kit::fit(link->label(), item.text, room, float(fontSize));
    link->setCustomContentSizeWidth(room);
  }
  return link->getContentSize().width;
}

bool NPCDialog::addContent2(Text title, uint16_t npcId, Text json) {
  const Json items(json);
  Json first;
  if (!items.Get(0, first)) return false;
  // The first item rules the whole page. 0, also when absent, and 2 replace the page and have it
  // shown; 1 replaces it but answers false; 3 leaves the page alone and asks in a box. Other
  // numbers add to what is there and answer false.
  const int kind = first.value("dia", 0);
  if (kind >= Small && kind <= Large) {
    clearDisplay();
    setFrame(kind == Large);
  }
  // After clearDisplay, which empties the name, and before ask, which copies both for its answer.
  npcName_ = title;
  npcId_ = npcId;
  if (kind == Question) return ask(items), false;
  PlacedTexts texts([this](Text command) { run(command); });
  each(items, [&](const Json& item) { contentArea_->addChild(texts.make(item)); });
  makeRoom();
  return kind == Small || kind == Large;
}

bool NPCDialog::addContent3(Text title, uint16_t npcId, Text /*json*/) {
  npcName_ = title;
  npcId_ = npcId;
  return true;
}

void NPCDialog::ask(const Json& items) {
  const auto box = GNPCCommonDialog::create();
  if (!box) return;
  Json first;
  items.Get(0, first);
  // The setter takes visibility: without diaQ, or with 0, the player may cancel.
  box->setButtonQuitHide(first.value("diaQ", 0) == 0);
  // Id and name are copied, for by the time of the answer the window may show another NPC or none.
  box->confirmAction = [id = npcId_, name = npcName_, event = first.value("diaE", "")](Text typed) {
    if (!event.empty()) sendCommand(id, name, event, typed);
  };
  box->show();
  PlacedTexts texts([this](Text command) { run(command); });
  each(items, [&](const Json& item) {
    if (item.value("ty", 0) == 1) return box->addInputBox(item.value("x", 0), item.value("y", 0), item.value("ipt", 0));
    box->addLabel(texts.make(item));
  });
}

// Links are known only by their text; one without an entry in commands_ does nothing.
void NPCDialog::onTouched(TouchableLabel* label) {
  if (const auto found = commands_.find(label->getString()); found != commands_.end()) run(found->second);
}

void NPCDialog::run(Text command) {
  command == storeCommand ? openDepository() : sendCommand(npcId_, npcName_, command);
}

void NPCDialog::onOpenInputNotify(int id, Text text1, Text text2, Text prompt) {
  // The capture copies the strings behind the references, so they outlast this call. The answer
  // goes to the given id, whatever npcId_ is by then.
  dialogs::prompt({.text = prompt,
                   .onAnswer = [=](Text answer) { sendCommand(id, text1, text2, answer); },
                   .maxLength = longestInput});
}

// Ends the talk when the NPC can't be found or is at a distance of 15 or more; at 14 it goes on.
void NPCDialog::onHostMoveEnd(GCORE::GCell cell) {
  if (!npcId_ || cell == GCORE::GCell::CellNull) return;
  const auto* npc = GCORE::GMapNPCMgr::getInstance()->findNPC(npcId_);
  if (!npc || npc->getPosition() == GCORE::GCell::CellNull || npc->getPosition().Distance(cell) >= earshot) close();
}

// The function panels

std::array<GCORE::TouchableSprite*, 3> NPCDialog::functionPanels() const { return {depository, repairTable, shop}; }

// Null matches no panel and so hides them all. The bag is shown before makeRoom, which moves it
// only if it is visible.
void NPCDialog::showOnly(const Node* functionPanel) {
  for (Node* panel : functionPanels()) panel->setVisible(panel == functionPanel);
  if (auto* root = ClassicRoot::running(); root && functionPanel) root->getBag()->show();
  makeRoom();
}

/// A panel stands below the page, but never below the screen: it rather covers the lower edge of a large page, and what
/// is said there moves together above it. The bag goes out of the way of both.
void NPCDialog::makeRoom() {
  const auto panels = functionPanels();
  const auto open = std::ranges::find_if(panels, &Node::isVisible);
  if (open == panels.end()) return fitWords(getContentSize().height);
  // The space below the page is turned into the page's own units. A panel 200 high with 150 below
  // is raised by 50, and the words lose that 50.
  const float panelHeight = (*open)->getContentSize().height, belowPage = toWorld({}).y / scale();
  const float top = std::max(panelHeight - belowPage, 0.f);
  (*open)->setPositionY(top);
  fitWords(getContentSize().height - top);

  auto* root = ClassicRoot::running();
  if (!root || !root->getBag()->isVisible()) return;
  const Rect page = boundingBox();
  // The panel's lower edge, so the area given to the bag reaches from there to the top of the
  // page.
  const float bottom = toWorld({0, top - panelHeight}).y;
  root->getBag()->showByNPC({page.x, bottom, page.width, page.y + page.height - bottom});
}

void NPCDialog::openRepair(bool special, uint16_t npcId, TableIds accepted) {
  // A table that arrives after the window was hidden is dropped, so it doesn't drag the bag onto
  // the screen.
  if (!isVisible()) return;
  repairTable->setJob(special ? RepairTableBase::SpecialRepair : RepairTableBase::Repair, npcId, accepted);
  showOnly(repairTable);
}

void NPCDialog::openSell(uint16_t npcId, TableIds accepted) {
  repairTable->setJob(RepairTableBase::Sell, npcId, accepted);
  showOnly(repairTable);
}

void NPCDialog::openShop(uint16_t npcId, const std::vector<ShopItem>& kinds) {
  if (!isVisible()) return;
  shop->setShopItems(npcId, kinds);
  showOnly(shop);
}

void NPCDialog::openShop(uint16_t npcId, uint16_t kind, int total, int page, const std::vector<ShopGoodsItem>& pieces) {
  if (!isVisible()) return;
  shop->setShopItems(npcId, {kind, total, page}, pieces);
  showOnly(shop);
}

void NPCDialog::openDepository() {
  if (!isVisible()) return;
  depository->updateDisplay();
  showOnly(depository);
}

// The panels hang outside the page's frame; through capturePoint a point on an open one still
// belongs to this window.
bool NPCDialog::isOnFunctionPanel(Vec2 world) {
  return std::ranges::any_of(
      functionPanels(), [&](TouchableSprite* panel) { return panel->checkVisible() && panel->capturePoint(world); });
}

}  // namespace GGAME
