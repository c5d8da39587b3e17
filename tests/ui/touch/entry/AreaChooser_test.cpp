/*
 * Checks how a server is chosen from groups and their areas, and how the last choice is found
 * again. The fixture loads a list with one young area and twenty ancient ones; the chosen area
 * ends up in the area model, and the last choice is read from a file on the device when the view
 * opens.
 */
#include "ui/common/entry/AreaChooser.h"

#include "data/ServerConfigMgr.h"
#include "model/ModelManager.h"
#include "model/entry/AreaModel.h"
#include "support/ViewStage.h"
#include "ui/common/Leaf.h"
#include "ui/touch/TouchLook.h"

using namespace engine;

struct Servers : ViewStage {
  Servers() {
    std::string areas;
    for (int i = 1; i <= 20; ++i) {
      const std::string number = std::to_string(i);
      areas += (i > 1 ? "," : "") + (R"({"area": "a)" + number + R"(", "alias": "Old )" + number + "\"}");
    }
    const std::string list = R"({"region": [{"section": "Young", "list": [{"area": "y1", "alias": "New 1"}]},
                                            {"section": "Ancient", "list": [)" +
                             areas + "]}]}";
    GSET::ServerConfigMgr::getInstance()->Read(list.data(), int(list.size()));
  }
  GGAME::AreaChooser& open() { return show<GGAME::Leaf<GGAME::AreaChooser, GGAME::touchLook>>(); }

  GMODEL::AreaModel& model = *GMODEL::ModelManager::getInstance()->getAreaModel();
};

TEST_F(Servers, AreChosenByGroupAndArea) {
  auto& view = open();
  EXPECT_TRUE(screen::shows("New~"));
  tap("Ancient");
  EXPECT_FALSE(screen::shows("New~"));
  EXPECT_FALSE(screen::shows("New 1"));
  tap("Old 3");
  tap("Young");
  EXPECT_TRUE(screen::shows("New~"));
  EXPECT_FALSE(screen::shows("Old")) << "there is one area now";
  tap("Ancient");
  EXPECT_EQ(view.getIndexPanel(), 1);
  // Area 3 was chosen before, but changing groups does not remember it.
  EXPECT_EQ(view.getIndexArea(), 0) << "the first one is marked again";
}

TEST_F(Servers, OpenAtTheOneOfTheLastTime) {
  auto& view = open();
  tap("Ancient");
  // Marks index 1, the second area, so going on must yield "a2".
  view.updateAreaData({"Old 1", "Old 2"}, 1, 1);
  tap("Go on");
  EXPECT_FALSE(view.isVisible());
  EXPECT_EQ(model.areaId, "a2");

  const std::string last = R"({"section": "Ancient", "area": "a10", "alies": "Old 10"})";
  device.write("section_area.json", last);
  view.removeFromParent();
  // The model must let go of the view that was removed, or it would call into a dead one.
  EXPECT_FALSE(model.notify);
  auto& again = open();
  EXPECT_EQ(again.getIndexArea(), 9);
  auto* list = dynamic_cast<ScrollView*>(again.findByName("viewArea"));
  // Adds the scroll offset to the row's own place; a sum equal to the list's height means that the
  // row lies at the top edge.
  const float row = list->childByTag(9)->position().y + list->innerContainerPosition().y;
  EXPECT_FLOAT_EQ(row, list->getContentSize().height) << "the long list begins with it";
}
