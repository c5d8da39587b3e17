/*
 * Shows the pages of a talk with an NPC and carries the player's answers back. openView() parses a
 * page, buildFrame() chooses between the window's own frame and the shared dialog frame, and
 * items_ fills whichever it got. Taps return through sendEvent(), which collects the boxes, does
 * the events that need no script and passes the rest on under npcId_ and npcName_. The window also
 * listens to the platform for goods laid on its plates, and closes when the player's move ends too
 * far from the NPC.
 */
#include "ui/common/npc/NpcWindow.h"

#include <strings.h>

#include <cmath>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/base/log.h"
#include "engine/io/platform.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/goods/BagModel.h"
#include "model/shop/ConsignModel.h"
#include "model/shop/PayModel.h"
#include "scripting/GScript.h"
#include "ui/common/goods/BagWindow.h"
#include "ui/common/npc/CompassView.h"
#include "ui/common/npc/FashionView.h"
#include "ui/common/npc/NpcFrame.h"
#include "ui/common/npc/TreasureView.h"
#include "ui/common/root/GameRoot.h"
#include "widget/AnswerKeys.h"
#include "widget/Dialogs.h"
#include "widget/Kit.h"
#include "widget/button/AlphaButton.h"
#include "widget/button/Meant.h"
#include "world/actors/fixed/GMapNPC.h"
#include "world/actors/fixed/GMapNPCMgr.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GGAME {
namespace {

using namespace engine;
using GMODEL::models;

enum PageId {
  PlainPage = 0,
  AddedPage = 1,  // keeps what the page before it has collected
  FirstActivityPage = 2,
  LastActivityPage = 4,
  OfferPage = 10,
  PackagePage = 80,
  // The four pages from here to DrawPage must stay consecutive, as buildFrame() tests them as one
  // range.
  CompassPage = 101,
  FashionPage,
  BoxPage,
  DrawPage,
  CornerPage = 2009
};

// NPC ids above lastMapNpc are not measured for distance in onHostMoveEnd(). An input type of
// uncheckedInput skips the refusal of sensitive words, though the words are still filtered.
constexpr int lastMapNpc = 9999, talkingDistance = 20, uncheckedInput = 100;

GMODEL::FuncPlatModel* platform() { return models()->getFuncPlatModel(); }
NpcFrame* dialogFrame() { return GameRoot::running() ? GameRoot::running()->getNpcFrame() : nullptr; }
bool isTreasure(int pageId) { return pageId == BoxPage || pageId == DrawPage; }

bool isWebAddress(const std::string& address) {
  return strncasecmp(address.c_str(), "http://", 7) == 0 || strncasecmp(address.c_str(), "https://", 8) == 0;
}

}  // namespace

// The callbacks are bound to this window, which works because items_ is its member and can't
// outlive it.
NpcWindow::NpcWindow(const Look& look)
    : WindowFrame(look),
      items_(look, std::bind_front(&NpcWindow::sendEvent, this), std::bind_front(&NpcWindow::onGoodsTap, this)) {}

bool NpcWindow::init() {
  if (!Widget::init()) return false;
  const auto background = UITools::createImageView(this, "");
  const auto container = Widget::create();
  background_ = background;
  addChild(container_ = container);
  background_->setAnchorPoint({0, 0});
  container_->setAnchorPoint({0, 0});

  const auto close =
      AlphaButton::create(npc::picture(look, "public/public_s_1_1"), npc::picture(look, "public/public_s_1_2"),
                          npc::picture(look, "public/public_s_1_3"), false);
  close->setName("close");
  close->setAnchorPoint({1, 1});
  close->addClickListener([this](Widget*) { closeView(); }, UITools::SoundSmall);
  addChild(close_ = close);

  UITools::addMouseStopPropagation(this);
  UITools::addTouchMoveLayout(this, [](Widget*) { UIRoot::getInstance()->closeTip(); });
  clickLayer_ = UITools::addCreateClickLayout(
      this, [this](Widget*) { UIRoot::getInstance()->updateLobalZOrder(this); }, 5);
  // Each handler tells whether it has used the key: Enter does so only while the page has a
  // default event, Escape in every case.
  answerKeys(this, {.enter = [this] { return sendDefaultEvent(); },
                    .escape = [this] { return closeView(), true; },
                    .tab = [this] { return openNextBox(*this); }});
  setScale(look.pageScale * look.scale());
  setVisible(false);
  platform()->setNotify(this);
  return true;
}

void NpcWindow::update(float dt) {
  items_.update(dt);
  // A panel's update can end in a callback, such as the compass's onEnd, that replaces the page.
  // The counted reference keeps the panel alive until its update returns.
  for (Node* part : std::initializer_list<Node*>{compass_, fashion_, treasure_})
    if (const RefPtr<Node> kept = part) kept->update(dt);
}

// Pages

void NpcWindow::openView(const std::string& name, uint16_t npcId, const std::string& content) {
  // Compared before npcId_ is overwritten. closeView() clears as well, so the clear() further down
  // is skipped in this case.
  const bool closesOther = isVisible() && npcId != npcId_;
  if (closesOther) closeView();
  npcName_ = name;
  npcId_ = npcId;
  UIRoot::getInstance()->closeTip();

  const GMODEL::NpcDocument document(content);
  // Such a content only changes texts by their lmid; the page, its boxes and its default event
  // stay as they are.
  if (document.localModify) {
    for (const auto& [lmid, text] : *document.localModify) items_.setText(lmid, text);
    return;
  }
  UIRoot::getInstance()->emptyHand();
  // Emptied for an added page too, so that Enter can send only what the latest page names as its
  // default.
  items_.defaultEvent.clear();
  if (!document.info) return engine::log("the page of %s cannot be read", name.c_str());
  const Info& info = *document.info;
  // An added page keeps the boxes collected so far, the local event and the history key. If the
  // page before it has two check boxes, the first one added becomes "box3" and is sent as number
  // 3.
  if (info.id != AddedPage) {
    if (!closesOther) clear();  // the platform's goods are asked back once
    localEvent_ = info.localEvent;
    // Ticks are remembered under the NPC and the page's uuid together, so that the same page finds
    // them again when it is reopened.
    historyKey_ = std::to_string(npcId) + info.uuid;
  }
  // removeAllChildDialog() hides the frame without calling back, so the callback that would empty
  // this list doesn't run.
  items_.dialogInputs.clear();
  if (isMain && dialogFrame()) dialogFrame()->removeAllChildDialog();
  Node* target = buildFrame(info);
  // Must come after buildFrame(), which detaches the widgets of the former page, and before
  // build(), which numbers new check boxes after those still held.
  items_.dropThoseOutside(this);
  UIRoot::getInstance()->closeTipDialog();
  if (!target) return;
  standsFor(target, content);

  const auto& history = platform()->checkHistory.pages;
  const auto saved = history.find(historyKey_);
  // isDialog() gives the right answer only now that buildFrame() has opened the frame in this
  // window's name. Without saved ticks the list is empty and each box takes its own default.
  items_.build(document.items,
               {target, info.fontSize, isDialog(), saved == history.end() ? std::vector<int>() : saved->second});
  if (auto* bag = GameRoot::running() && takesGoods() ? GameRoot::running()->get<BagWindow>(WindowId::Bag) : nullptr)
    bag->makeWayForNpc();
  if (!fashion_) return;
  for (const auto& item : document.items) fashion_->setGoodsShow(item.fashionGoodsId);
}

void NpcWindow::closeView() {
  clear();
  standsFor(container_, "");
  WindowFrame::closeView();
}

void NpcWindow::clear() {
  UIRoot::getInstance()->closeTip();
  items_.clear();
  localEvent_.clear();
  selectedGoods_ = -1;
  // Only the pointers are dropped; the panels remain children of container_ until buildFrame()
  // empties it.
  compass_ = nullptr;
  fashion_ = nullptr;
  treasure_ = nullptr;
  if (isMain) platform()->onPreClose();
}

// Turns false as soon as the frame is hidden or another window opens it, so it has to be asked
// afresh each time and not remembered.
bool NpcWindow::isDialog() const { return dialogFrame() && dialogFrame()->isUsedBy(this); }

void NpcWindow::setOffsetX(int x) { setPositionX(float(offsetX_ = x)); }

void NpcWindow::startCompass(int end) {
  if (compass_) compass_->startWithEndPoint(end);
}

void NpcWindow::startTreasureGoods(int end) {
  if (treasure_) treasure_->startGoodsAni(end);
}

// Frames

Node* NpcWindow::buildFrame(const Info& info) {
  const std::string picture = npc::framePicture(look, info.id);
  const bool hasSubPanel = info.id >= CompassPage && info.id <= DrawPage;
  // A page with a picture or a sub-panel gets this window: 80 has a row in the table and 102 is in
  // the range. An id with neither, such as 1, goes to the dialog frame, and the window stays as it
  // was.
  if (picture.empty() && !hasSubPanel) return openDialogFrame();

  container_->removeAllChildren();
  background_->setPicture(picture);
  background_->setNinePatch(info.id == PlainPage || info.id == CornerPage);
  background_->setCapInsets(info.id == PlainPage ? Rect{100, 60, 78, 240} : Rect{});
  // The click layer has to follow the page's size as well, or it would cover the area of the page
  // before.
  for (Node* part : std::initializer_list<Node*>{this, background_, container_, clickLayer_})
    part->setContentSize(info.size);
  close_->setPosition(info.size.width - (info.id == CompassPage ? 11 : 4), info.size.height - 4);
  // The offer and corner pages get their own way to close from decorate().
  close_->setVisible(info.id != OfferPage && info.id != CornerPage && !isTreasure(info.id));
  hasSubPanel ? addSubPanel(info) : decorate(info);
  place(info);
  showView();
  return container_;
}

Node* NpcWindow::openDialogFrame() {
  if (!dialogFrame()) return nullptr;
  // The first callback runs when the frame closes and forgets its boxes, so that the next event is
  // answered from those of the page.
  return dialogFrame()->getBgNodeAndOpenDialog([this] { items_.dialogInputs.clear(); }, this,
                                               [this] { return sendDefaultEvent(); });
}

void NpcWindow::place(const Info& info) {
  const auto [width, height] = Director::visibleSize();
  const float q = look.scale();
  // By default the top left corner of the page lies at the top of the screen, moved right by
  // offsetX_; the package page ignores the offset.
  Vec2 anchor{0, 1}, at{info.id == PackagePage ? 0 : float(offsetX_), height};
  if (isTreasure(info.id)) {
    anchor = {0.5f, 0.5f};
    at = {width / 2, height / 2};
  } else if (info.id == CornerPage) {
    at = {width - look.cornerPage * q, height - 150 * q};
  } else if (info.id == OfferPage && look.offersHang) {
    setScale(q);
    anchor = {0.5f, 1};
    at = {width / 2, height};
  } else if (info.id == OfferPage) {
    // The anchor is still the top left corner. On a screen of 1000 by 600 a page of 400 by 200
    // gets x 300 and its top at 450, which is 50 above the middle.
    at = {(width - info.size.width) / 2, (height + info.size.height) / 2 + 50};
  }
  setAnchorPoint(anchor);
  setPosition(std::trunc(at.x), std::trunc(at.y));
}

ImageView* NpcWindow::addPicture(const std::string& name, Vec2 anchor, Vec2 at) {
  return kit::image(container_, npc::picture(look, name), {at, anchor});
}

void NpcWindow::decorate(const Info& info) {
  const auto [width, height] = info.size;
  const auto close = [this] { closeView(); };
  if (info.id == PlainPage) {
    addPicture("public/public_bx", {0.5f, 1}, {width / 2, height - 4});
  } else if (info.id >= FirstActivityPage && info.id <= LastActivityPage) {
    // Indexed from FirstActivityPage: page 2 shows "reback" and page 4 "drop". A further activity
    // page needs an entry here.
    constexpr const char* titles[] = {"reback", "reward", "drop"};
    addPicture(std::string("public/npc/huodong/") + titles[info.id - FirstActivityPage], {0, 1}, {11, 328});
  } else if (info.id == OfferPage) {
    kit::onTap(addPicture("public/kaihuang_close", {1, 0}, {width, height - 100}), close);
  } else if (info.id == CornerPage) {
    kit::button(container_, npc::picture(look, "public/npc/hdpop/close1"),
                npc::picture(look, "public/npc/hdpop/close2"), {{width - 30, height - 4}, {0, 1}}, close);
  }
}

void NpcWindow::addSubPanel(const Info& info) {
  // container_ keeps the panel alive and the member only points to it. If create() fails the
  // result is null, and the conditions below then skip the setup.
  const auto add = [this](const auto& panel) {
    if (panel) container_->addChild(panel);
    return panel.get();
  };
  if (info.id == CompassPage && (compass_ = add(CompassView::create())))
    compass_->onEnd = [this] { command("compassEnd"); };
  if (info.id == FashionPage && (fashion_ = add(FashionView::create()))) fashion_->setTab(info.tab);
  if (isTreasure(info.id) && (treasure_ = add(TreasureView::create()))) treasure_->showBox(info.id == BoxPage);
}

// Events

void NpcWindow::sendEvent(std::string event, std::string siteUrl) {
  // Collected before the event is done, since that may close the window and with it forget the
  // boxes.
  const std::string values = collectValues();
  // A refused event ends here: the dialog stays open with what was typed, and the ticks are not
  // saved.
  if (!doOwnEvent(event, siteUrl) && !sendToScripts(event, values)) return;
  if (isDialog()) dialogFrame()->closeDialog();
  platform()->checkHistory.saveNpcCheck();
}

std::string NpcWindow::collectValues() {
  // Boxes of a dialog that has been emptied must not be counted, or the numbers sent would be
  // shifted.
  items_.dropThoseOutside(this);
  std::string values;
  // Check boxes take precedence over text boxes. With the first and third of three ticked the
  // result is "@1,3", and with none ticked a bare "@".
  if (const std::vector<int> ticks = items_.ticks(); !ticks.empty()) {
    platform()->checkHistory.pages[historyKey_] = ticks;
    for (size_t box = 0; box < ticks.size(); ++box)
      if (ticks[box]) values += (values.empty() ? "" : ",") + std::to_string(box + 1);
    return "@" + values;
  }
  // Two boxes holding "a" and "b" give "#a,b". Without boxes the result is empty, and
  // sendToScripts() then sends a plain command.
  for (const auto& box : isDialog() ? items_.dialogInputs : items_.inputs)
    values += (values.empty() ? "#" : ",") + box->getString();
  return values;
}

bool NpcWindow::doOwnEvent(const std::string& event, const std::string& siteUrl) {
  if (event == "exitAll" || event == "exit") {
    // An "exit" in a dialog leaves the window open; sendEvent() then closes only the dialog.
    if (event == "exitAll" || !isDialog()) closeView();
  } else if (event == "chongzhi") {
    auto* pay = models()->getPayModel();  // a family without windows for it pays in the browser
    pay->mainNotify ? pay->openMainView(true) : pay->redirectPay(-1);
  } else if (event == "jishou") {
    models()->getConsignModel()->openConsign(true);
  } else if (event == "cangku") {
    GameRoot* root = GameRoot::running();
    if (WindowFrame* store = root ? root->window(WindowId::Store) : nullptr) store->showView();
  } else if (event == "webSite" && !siteUrl.empty()) {
    // An address of another kind opens nothing, but the event still counts as done and doesn't
    // reach the scripts.
    if (isWebAddress(siteUrl)) Platform::openUrl(siteUrl);
  } else {
    // False hands the event on to the scripts. An empty event counts as done, so a dialog button
    // without one merely closes its dialog.
    return event.empty();
  }
  return true;
}

bool NpcWindow::sendToScripts(const std::string& event, std::string values) {
  if (GCORE::GPlayerHost::getInstance()->dead) return false;
  if (values.empty()) {
    command(event);
    return true;
  }
  // The whole text is refused with a message, not cut; the type is the one last named by an item
  // of the page.
  if (items_.inputType != uncheckedInput && GASSIST::StringTool::hasSensitiveWords(values)) {
    dialogs::tell(GSET::text(TextKey::err_input_style_tip));
    return false;
  }
  // Applies to the unchecked type as well, and changes the copy that was passed in, not the boxes.
  GASSIST::StringTool::filterSensitiveWords(values);
  GScript::getInstance()->callVoidFunc("npc_sendRequestVar1", long(npcId_), npcName_.c_str(), event.c_str(),
                                       values.c_str());
  return true;
}

void NpcWindow::command(const std::string& event) const {
  GScript::getInstance()->callVoidFunc("npc_recvCommand", long(npcId_), npcName_.c_str(), event.c_str());
}

/// By touch the first tap shows what the goods are, and only the second takes a treasure.
void NpcWindow::onGoodsTap(int index) {
  if (!items_.goods.icon(index)) return;
  clearChooseState();
  // By touch, tapping goods 3 shows their tip and tapping 3 again picks them, while tapping 5 in
  // between starts over with 5. With the mouse the first tap already counts. If pickGoods()
  // declines, the tap goes on as an ordinary one.
  const bool means = !look.goodsByDrag || index == selectedGoods_;
  if (treasure_ && means && treasure_->pickGoods(index)) return;
  UITools::playClick(UITools::SoundSmall);
  if (!look.goodsByDrag) return;
  selectedGoods_ = index;
  items_.goods.showTip(index);
  items_.goods.setChosen(index, true);
}

bool NpcWindow::sendDefaultEvent() {
  if (items_.defaultEvent.empty()) return false;
  // Emptied before the event goes out, so that a second Enter can't send it again and a default
  // set by a page opened meanwhile isn't wiped.
  sendEvent(std::exchange(items_.defaultEvent, ""), "");
  return true;
}

// The platform

void NpcWindow::onAddGoods(int cell, GCORE::GGoods* goods) {
  if (!isMain) return;
  items_.slots.setGoods(cell, goods);
  // Goods for a cell that has no plate belong to a page that is gone.
  if (goods && !items_.slots.node(cell)) returnLateGoods();
  if (!localEvent_.empty()) command(localEvent_);
}

/// They were on their way when their page was closed. The bag knows only a moment later which of its cells are free.
void NpcWindow::returnLateGoods() {
  scheduleOnce("late", 0.5f, [this](float) {
    // Asked again after the wait, because a page with plates may have opened by then and the goods
    // may stay.
    if (!items_.slots.node(0)) platform()->onPreClose();
  });
}

void NpcWindow::setChooseState(int cell, bool chosen) {
  // An empty cell changes nothing, so the present choice stays marked.
  if (!items_.slots.icon(cell)) return;
  clearChooseState();
  items_.slots.setChosen(cell, chosen);
}

void NpcWindow::clearChooseState() {
  // Plates and shown goods share one choice, so both are cleared before either is marked.
  items_.slots.clearChosen();
  items_.goods.clearChosen();
}

void NpcWindow::onHostMoveEnd(GCORE::GCell cell) {
  using GCORE::GCell;
  // Goods may have reached the platform after their page was closed.
  const GCORE::GCarry& plate = GCORE::GPlayerHost::getInstance()->function;
  const bool isInUse = isVisible() || isDialog() || (isMain && plate.getFullSize() > 0);
  if (!isInUse || npcId_ == 0 || npcId_ > lastMapNpc || cell == GCell::CellNull) return;
  const auto* npc = GCORE::GMapNPCMgr::getInstance()->findNPC(npcId_);
  // The window stays only while the distance is below talkingDistance: at 19 it stays, at 20 it
  // closes. It also closes when the NPC is not found or has no cell.
  if (npc && npc->getPosition() != GCell::CellNull && cell.Distance(npc->getPosition()) < talkingDistance) return;
  UIRoot::getInstance()->emptyHand();
  closeView();
}

}  // namespace GGAME
