// Lists that change while the game goes on.
#include "Goal.h"
#include "engine/base/log.h"
#include "engine/scene/director.h"
#include "ui/common/chat/MessageContainer.h"
#include "widget/scroll/GScrollViewCycleList.h"

using namespace engine;

namespace {

/// As a chat view does it when its filter changes: all lines anew, stacked from the top.
void ChatOf100Lines(benchmark::State& state) {
  // Silent while measuring, and put back at the end by the nullptr.
  setLogSink([](Str) {});
  std::string content;
  std::vector<GGAME::Message> messages;
  for (int i = 0; i < 100; ++i) {
    const std::string word = i % 2 ? "北门开了，快来" : "anybody for the pass? ";
    // Each fifth message starts anew and the four after it add a word, so lengths run from one
    // word to five and the lines differ in height.
    content = i % 5 ? content + word : word;
    messages.push_back({GGAME::MessageTypeEnum(i % GGAME::MSG_COLORFUL), "青云", "沈青", content, 38});
  }
  auto list = Layout::create();
  measure(state, 3e-3, [&] {
    list->removeAllChildren();
    float top = 0;
    for (auto& message : messages) {
      auto line = GGAME::MessageContainer::create();
      line->setMessage(message, 400);
      // The anchor is the upper left corner, so top is where the line begins. Lines of 20, 40 and
      // 20 are placed at 0, -20 and -60.
      line->setAnchorPoint({0, 1});
      line->setPosition(0, top);
      top -= line->getContentSize().height;
      list->addChild(line);
    }
  });
  setLogSink(nullptr);
}
BENCHMARK(ChatOf100Lines)->Unit(benchmark::kMillisecond);

void ListOf10000RowsFromEndToEnd(benchmark::State& state) {
  // The rows are 400,000 high together, so each of the 5,000 steps goes on by about 80, or two
  // rows.
  constexpr int rowHeight = 40, rowsInSight = 10, steps = 5000;
  auto list = GGAME::GScrollViewCycleList::create();
  list->setContentSize({300, rowHeight * rowsInSight});
  auto model = Widget::create();
  model->setContentSize({300, rowHeight});
  list->setItemModel(model);
  list->updateViewByMaxNum(10000);
  for (auto _ : state) {
    // Both ends are included, from 0 to 100 percent.
    for (int step = 0; step <= steps; ++step) list->jumpToPercentVertical(100.f * float(step) / steps);
  }
  // The rows made must be those in sight and the spare ones on both sides, however long the list
  // is.
  const int created = list->childAt(0)->childCount(), goal = rowsInSight + 2 * list->spareRows;
  judge(state, {{"created", double(created), double(goal), "rows"}});
}
BENCHMARK(ListOf10000RowsFromEndToEnd)->Unit(benchmark::kMillisecond);

}  // namespace
