/*
 * Builds a window with four pages that share one space, of which changeDisplay shows one, and
 * fills them from the local hero or, when remote_ is set, with another player handed to lookEquip.
 * init creates all children once and leaves the window hidden. For the own player, setVisible asks
 * the server for the extra numbers and fills name, figure and skills, after which a timer keeps
 * the visible page current. A remote window stays on the equipment page and is filled by lookEquip
 * alone, just before it is shown.
 */
#include "ui/classic/character/PropertyBase.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "net/GNetBehaviorMgr.h"
#include "ui/classic/character/NumberPages.h"
#include "ui/classic/character/PaperDoll.h"
#include "ui/classic/character/SkillListPage.h"
#include "ui/classic/character/ZodiacBase.h"
#include "ui/classic/goods/GoodsLines.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/GCommonUI.h"
#include "widget/Kit.h"
#include "world/actors/hero/GPlayerHost.h"
#include "world/actors/players/GPlayerRemoteMgr.h"

using namespace engine;
using namespace GCORE;

namespace GGAME {
namespace {

constexpr float refreshPause = 0.2f;  // seconds
// Has to match the number of DisplayType values, because turn wraps around by it.
constexpr int pageCount = 4;

auto* host() { return GPlayerHost::getInstance(); }
auto* requests() { return GNET::GNetBehaviorMgr::getInstance(); }

}  // namespace

bool PropertyBase::init() {
  const Size screen = Director::visibleSize();
  if (!initWindow(remote_ ? "other" : "character", "ui/game_main/property/property_bg.png", {1, 1},
                  {screen.width, screen.height}))
    return false;
  setCloseSpot(8, 301);
  name_ = kit::label(this, "", {{125, 338}, kit::middle});
  doll_ = kit::put(this, make<PaperDoll>(remote_), {PaperDoll::placeInPanel});
  // Comes before the zodiac button, whose place is worked out from the height of the doll.
  doll_->init();
  zodiac_ = kit::button(doll_, "ui/game_main/property/zodiac_normal.png", "ui/game_main/property/zodiac_pressed.png",
                        {{130, doll_->getContentSize().height - 33}, {0, 0}, 90}, [this] { onZodiacClick(); });
  zodiac_->setName("signs");
  state_ = kit::put(this, engine::create<ClassicStatePage>(), {});
  attributes_ = kit::put(this, engine::create<ClassicAttrPage>(), {PaperDoll::placeInPanel});
  skills_ = kit::put(this, engine::create<SkillListPage>(), {SkillListPage::placeInPanel});
  lines_ = kit::put(this, engine::create<GoodsLines>(200), {{36, 12}});
  addArrow("up", {7, 211}, -1);
  addArrow("down", {7, 152}, 1);
  // The qualified call skips the override below, which would send requests to the server while the
  // window is still being built.
  UISprite::setVisible(false);
  changeDisplay(page_);
  schedule("refresh", refreshPause, [this](float) { refresh(); });
  return true;
}

/// It is painted on the ground, and lights up while it is pressed.
void PropertyBase::addArrow(const std::string& name, Vec2 corner, int pages) {
  constexpr Size size{24, 32};
  const auto click = [this, pages](Widget*) {
    // Silent for another player, because turn does nothing there.
    if (!remote_) UITools::playClick(UITools::SoundSmall);
    turn(pages);
  };
  Widget* arrow = GCommonUI::createSingleButtonTouch(this, "ui/game_main/property_page_" + name + ".png", size, click);
  arrow->setName("page_" + name);
  arrow->setAnchorPoint({0, 0});
  arrow->setPosition(corner);
}

// Opening and closing

void PropertyBase::toggle() {
  UISprite::toggle();
  // Read after the base call, so the new state picks the request.
  isVisible() ? requests()->requestOpenGoodsDuration() : requests()->requestCloseGoodsDuration();
}

void PropertyBase::setVisible(bool visible) {
  // Without this, a repeated call would send the same requests to the server again.
  if (visible == isVisible()) return;
  UISprite::setVisible(visible);
  lines_->setVisible(false);
  if (remote_) return;
  requests()->requestSkillExpNotify(visible);
  requests()->requestOpenAttr(visible);  // accuracy, agility and the limits come only when asked for
  if (!visible) return;
  name_->setString(host()->getName());
  doll_->updateSex(host()->sex);
  doll_->updateHair(host()->sex, host()->hair);
  // Skills are outside the timed refresh, so they are loaded again at each opening. Both calls
  // come after the window has become visible, since refresh returns early while it is hidden.
  loadSkill();
  refresh();
}

void PropertyBase::close() {
  // Drops the goods of the player looked at, so that they don't linger until the next one.
  if (remote_) doll_->clear();
  GoodsWindow::close();
}

void PropertyBase::onZodiacClick() const {
  if (auto* root = ClassicRoot::running()) (remote_ ? root->getRemoteZodiac() : root->getZodiac())->toggle();
}

// Pages

void PropertyBase::changeDisplay(DisplayType page) {
  // The pages switch first, because loadSkill and refresh pick their work by which page is
  // visible.
  page_ = page;
  doll_->setVisible(page == DisplayType::Equipment);
  state_->setVisible(page == DisplayType::State);
  attributes_->setVisible(page == DisplayType::Attributes);
  skills_->setVisible(page == DisplayType::Skills);
  loadSkill();
  refresh();
}

void PropertyBase::turn(int pages) {
  // Pages count from 1, so the sum shifts them to 0..3 and back; adding pageCount keeps a step of
  // -1 from going negative. Up from Equipment gives (1 - 1 - 1 + 4) % 4 + 1 = 4, Skills; down from
  // Skills gives 8 % 4 + 1 = 1.
  if (!remote_) changeDisplay(DisplayType((int(page_) - 1 + pages + pageCount) % pageCount + 1));
}

void PropertyBase::refresh() {
  if (remote_ || !isVisible()) return;
  if (doll_->isVisible()) updateGuildTitle();
  if (state_->isVisible()) state_->updateState();
  if (attributes_->isVisible()) attributes_->updateAttr();
}

void PropertyBase::loadSkill() {
  // A hidden page may go stale, as changeDisplay loads it when it comes up.
  if (skills_->isVisible()) skills_->loadSkill();
}

void PropertyBase::updateSkillInfo(unsigned short skillId) { skills_->updateSkillInfo(skillId); }
void PropertyBase::setSkillButtonEnable(bool enabled) { skills_->setSkillButtonEnable(enabled); }

void PropertyBase::updateGuildTitle() {
  doll_->setGuild(host()->getGuildName(), GMODEL::models()->getGuildModel()->getMyTitle());
}

void PropertyBase::updateEquipAttr(int position) {
  const GGoods* goods = doll_->getGoods(position);
  lines_->setVisible(goods);
  if (goods) lines_->describe(*goods, position);
}

// Another player

void PropertyBase::lookEquip(const std::string& equipment, unsigned short playerId, const std::string& title) {
  // Closing first clears the last player's goods, and leaves the window closed if the new player
  // isn't found.
  close();
  const GPlayerRemote* player = GPlayerRemoteMgr::getInstance()->findPlayer(playerId);
  if (!player) return;
  name_->setString(player->getName());
  doll_->updateSex(player->sex);
  doll_->updateHair(player->sex, player->hair);
  doll_->setGuild(player->getGuildName(), title);
  // True when the list names positions past those of the doll; only then can the zodiac button be
  // pressed.
  const bool wearsSigns = doll_->lookAt(equipment);
  zodiac_->setEnabled(wearsSigns);
  zodiac_->setBright(wearsSigns);
  if (auto* root = ClassicRoot::running()) root->getRemoteZodiac()->setRemoteInfo(equipment);
  show();
}

}  // namespace GGAME
