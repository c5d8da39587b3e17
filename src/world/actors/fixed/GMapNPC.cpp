/*
 * Puts a talkative figure on the map and hands clicks on it to the scripts. Entering loads the
 * sheet and builds the sprites, then starts a cycle of idling, a random countdown and a short
 * show, after which it idles again. The name decides whether pictures or a text label float above
 * the figure. Touch and mouse take separate paths that both end in performClick, while
 * highlighting swaps the body's shader program and the label's colour.
 */
#include "world/actors/fixed/GMapNPC.h"

#include "base/GRand.h"
#include "base/StringTool.h"
#include "model/ModelManager.h"
#include "model/map/MinimapModel.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "scripting/GScript.h"
#include "widget/GSpriteTool.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/input/RolePointer.h"
#include "world/map/GBattleNodeMgr.h"

namespace GCORE {
namespace {

constexpr GDirection facingDown = 4;
constexpr engine::Color3B nameColor{254, 226, 78};

bool isMadeOfLight(const std::string& look) {
  // Screen blending can't darken what lies behind, so the black parts of these pictures disappear.
  constexpr std::string_view looks[] = {"npc76", "npc77", "npc78", "npc79", "npc80"};
  return std::ranges::count(looks, look) > 0;
}

/// Names come from the server: does this one name a file, and no way to another folder?
bool isFileName(const std::string& name) {
  // The name becomes part of a path such as "publicUI/npc/top/<name>.png". One that fails the
  // test, for example "a/b", loads no pictures, and the NPC gets a text label instead.
  return GRES::staysInside(name) && name.find('/') == name.npos && name.find("..") == name.npos;
}

engine::RefPtr<engine::Sprite> pictureIfAny(const std::string& path) {
  const std::string file = "publicUI/npc/" + path + ".png";
  // A missing picture is an ordinary case here, so it is tested for before the sprite is created.
  if (!engine::Files::exists(file)) return nullptr;
  auto picture = engine::Sprite::create(file);
  if (picture) picture->setAnchorPoint({0.5f, 0});
  return picture;
}

}  // namespace

GMapNPC::GMapNPC(unsigned short id, const std::string& name, const std::string& look, const std::string& clickText)
    : FixedActor(id), name_(name), look_(look), clickText_(clickText) {}

void GMapNPC::onEnterMap(GMap* map) {
  // The sheet comes first because getResColthes hands it out for the animation, and the body has
  // to exist before goIdle because updateSpriteFrame_Body drops frames that arrive without one.
  if (!look_.empty()) sheet_ = GRES::GResMgr::getInstance()->getNPCResource(look_);
  setMap(map);
  createRoleSprite();
  setDirection(facingDown);
  goIdle();
  GMODEL::models()->getMinimapModel()->addRole(this);
  GBattleNodeMgr::getInstance()->onEnterMapNPC(this, position_.x, position_.y);
}

void GMapNPC::onLeaveMap() {
  remove(body_, label_, title_, middle_);
  setMap(nullptr);
  sheet_ = nullptr;
  GRole::onLeaveMap();
  GMODEL::models()->getMinimapModel()->deleteRole(this);
  auto* hub = GGAME::GGameMgr::getInstance();
  // The hover role is a bare pointer, so it is let go when this NPC leaves the map.
  if (hub->getHoverRole() == this) hub->setHoverRole(nullptr);
  GBattleNodeMgr::getInstance()->onLeaveMapNPC(this, position_.x, position_.y);
}

// ---- Its figure

void GMapNPC::createRoleSprite() {
  body_ = engine::Sprite::create();
  body_->setBlend(isMadeOfLight(look_) ? engine::blendScreen : engine::blendNormal);
  // Has to run before the test of title_ below: a title picture takes the place of the label.
  if (isFileName(name_)) loadPictures();
  if (!title_) {
    label_ = engine::Label::create(name_, "fonts/SIMLI.TTF", 18);
    label_->setAnchorPoint({0.5f, 0});
    label_->enableOutline(engine::color::black, 1);
    GASSIST::StringTool::rectifyLabelFont(label_, GGAME::GGameMgr::getInstance()->getRealGameSceneScale());
  }
  setHighlight(false);
  updateHostMove();

  show(body_, depth::inRow(position_.y, 14));
  show(label_, depth::monsterOverlay);
  show(title_, depth::monsterOverlay);
  show(middle_, depth::monsterOverlay);
  pointer::listen(*this, *body_);
}

void GMapNPC::loadPictures() {
  middle_ = pictureIfAny("middle/" + name_);
  title_ = pictureIfAny("top/" + name_);
  // The size of the list is the number of the next picture. Entry 0 is added even if "ani0" is
  // missing, and the first gap after that ends the loop: with ani1 and ani2 alone the list is
  // null, ani1, ani2. A title without such pictures gets a single null, so the list isn't empty.
  while (title_) {
    const auto picture = pictureIfAny("top/" + name_ + "/ani" + std::to_string(titleFrames_.size()));
    if (!picture && !titleFrames_.empty()) break;
    titleFrames_.emplace_back(picture ? picture->spriteFrame() : nullptr);
  }
}

void GMapNPC::updateHostMove() {
  setVecPos(point());
  const auto place = [this](engine::Node* node, float height) {
    if (node) node->setPosition(vecPos_ + engine::Vec2{0, height});
  };
  // The heights are added to vecPos_, and the pictures are anchored at the middle of their lower
  // edge. With vecPos_ at (400, 300) the title stands on (400, 375).
  place(body_, 0);
  place(middle_, 30);
  place(label_, 70);
  place(title_, 75);
}

void GMapNPC::updateSpriteFrame_Body(engine::SpriteFrame* frame) {
  if (body_ && frame) body_->setSpriteFrame(frame);
}

void GMapNPC::setHighlight(bool on) {
  auto* programs = GRES::GShadowMgr::getInstance();
  // Looks that start with "new" need a different plain program, so switching the highlight off has
  // to choose again between the two.
  auto* plain = look_.starts_with("new") ? programs->getShadow_BlackToTransparent() : programs->getShadow_Custom();
  if (body_) body_->setProgram(on ? programs->getShadow_Hightlight() : plain);
  if (label_) label_->setTextColor(on ? engine::color::green : nameColor);
}

void GMapNPC::goIdle() {
  ss_goIdle(direction_);
  // Each return to idling draws a new wait of 10 to 30 seconds, which keeps NPCs that entered
  // together from stirring together.
  showCountdown_ = float(GBASE::GRand::range(10, 30));
}

void GMapNPC::update(float dt) {
  stateMachine.update(dt);
  // The countdown fires once: after it has dropped to zero or below, this branch stays shut until
  // goIdle sets it again.
  if (showCountdown_ > 0) {
    showCountdown_ -= dt;
    if (showCountdown_ <= 0) ss_goShow(direction_);
  }
  if (title_) updateTitle(dt);
}

void GMapNPC::updateTitle(float dt) {
  titleTimer_ += dt;
  if (titleTimer_ <= 1) return;
  titleTimer_ = 0;
  // The modulo needs a list that isn't empty, which loadPictures ensures for a title. A null entry
  // leaves the picture that is showing in place for another turn.
  titleFrame_ = (titleFrame_ + 1) % titleFrames_.size();
  if (titleFrames_[titleFrame_]) title_->setSpriteFrame(titleFrames_[titleFrame_]);
}

// ---- Being talked to

void GMapNPC::performClick() {
  GPlayerHost::getInstance()->trackClear();  // nobody runs away from the page that opens
  GGAME::GGameMgr::getInstance()->forgetSkill();
  GScript::getInstance()->callVoidFunc("npc_onClicked", long(getID()), clickText_.c_str());
}

bool GMapNPC::isUnder(engine::Touch* touch) const {
  return body_ && GASSIST::GSpriteTool::touchInObjectSprite(body_, touch);
}

bool GMapNPC::onTouchBegan(engine::Touch* touch, engine::Event* event) {
  if (!isUnder(touch)) return false;
  // Stopping the event and returning true claims the touch, so the moves and the end that follow
  // come to this NPC.
  event->stop();
  setHighlight(true);
  return true;
}

void GMapNPC::onTouchMoved(engine::Touch* touch, engine::Event* event) {
  event->stop();
  setHighlight(isUnder(touch));
}

void GMapNPC::onTouchEnded(engine::Touch* touch, engine::Event* event) {
  setHighlight(false);
  // A finger that has slid off the figure cancels the click; the highlight has already been taken
  // away by then.
  if (!isUnder(touch)) return;
  event->stop();
  performClick();
}

void GMapNPC::onMouseDown(engine::MouseEvent* event) {
  if (event->button != 0 || !pointer::mouseHits(*this, body_, event)) return;
  pointer::capture(body_, event);
  // Breaks off a show that is running and starts the countdown afresh before the script is called.
  goIdle();
  performClick();
}

void GMapNPC::onMouseMove(engine::MouseEvent* event) { pointer::hover(*this, body_, event); }

}  // namespace GCORE
