/*
 * Walks through the tabs of the settings window by tapping their words, and listens to one check
 * item through the fixture as its delegate. At the end nothing may have been sent to the server.
 */
#include "shelf/SettingMenu.h"

#include "data/GGoodsConfigMgr.h"
#include "model/settings/GControllerSettingMenu.h"
#include "shelf/SettingCheckItem.h"
#include "support/game/ClassicFormStage.h"

using namespace GGAME;
using screen::shows;

namespace {

struct SimpleSettings : ClassicDesktop, SettingCheckDelegate {
  // The sign carries the state: type 25 is noted as 25 when selected and -25 when not.
  void onCheckChanged(SettingCheckType type, bool selected) override { heard.push_back(selected ? type : -type); }
  std::vector<int> heard;
};

}  // namespace

TEST_F(SimpleSettings, ShowAPageForEachTabAndChangeNoOption) {
  const auto window = SettingMenu::create();
  root().addChild(window, 5000);
  taps("Show names");
  EXPECT_TRUE(isOn(EventSMType::display_name));
  taps("Skills");
  EXPECT_FALSE(shows("Show names"));
  auto* item = dynamic_cast<SettingCheckItem*>(window->findByName("skill_auto_hide"));
  ASSERT_TRUE(item);
  item->checkDelegate = this;
  taps("Stay unseen");
  // The box itself toggles as its label does, so this second tap takes the selection back.
  taps(item->toWorld({8, 8}));
  EXPECT_THAT(heard, testing::ElementsAre(25, -25));
  taps("Goods");
  EXPECT_TRUE(shows(GSET::GGoodsConfigMgr::getInstance()->rows().at(2).name));
  EXPECT_THAT(sent(), testing::IsEmpty());
}
