/*
 * Gives a task's row different numbers of states and rewards and checks its height while the glow
 * is running.
 */
#include "ui/touch/task/TaskViewMobile.h"

#include "support/Texts.h"
#include "support/ViewStage.h"

using namespace GGAME;

TEST_F(ViewStage, ATaskIsAsHighAsItsLinesAndItsGlowKeepsThatSize) {
  readSampleTexts();
  const struct {
    size_t states, rewards;
    float height;
  } cases[] = {{0, 0, 72}, {1, 1, 72}, {3, 0, 116}, {2, 3, 138}};
  for (const auto& [states, rewards, height] : cases) {
    auto& row = show<TaskListItem>();
    row.setTask({.blink = 1, .states = std::vector<TaskState>(states), .rewards = std::vector<TaskReward>(rewards)});
    // Sixteen updates take the glow through 0.96 s, so a size that changed on the way would show
    // at the end.
    for (int i = 0; i < 16; ++i) row.update(0.06f);
    EXPECT_EQ(row.getContentSize().height, height);
    EXPECT_EQ(row.findByName("blink")->getContentSize().height, height);
  }
  EXPECT_EQ(log.all(), std::vector<std::string>());
}
