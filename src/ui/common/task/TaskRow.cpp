/*
 * Turns one task into a row: setTask() makes the layout taller and clones line_ for each state and
 * reward, a tap hands the task's id to the model, and update() runs the blinking picture.
 */
#include "ui/common/task/TaskRow.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/ui/layoutfile.h"
#include "model/ModelManager.h"
#include "model/task/TaskModel.h"
#include "widget/button/Meant.h"

using engine::Text;

namespace GGAME {
namespace {

constexpr int blinkFrames = 15;
constexpr float blinkFrameTime = 0.05f;

}  // namespace

bool TaskRow::init() {
  if (!loadLayout("game/task/TaskRow.csb")) return false;
  pressed_ = need("pressed");
  title_ = need<Text>("title");
  line_ = need("line");
  // Looked up only to have them checked by isComplete(); addLine() finds them again in each clone
  // and uses them untested.
  need<Text>("line/left");
  need<Text>("line/right");
  blink_ = need<engine::ImageView>("blink");
  setTouchEnabled(true);
  setTouchListener([this](Widget*, int kind) { onTouch(kind); });
  return isComplete();
}

// Fits a fresh row only: it adds to the present height and adds lines without removing earlier
// ones.
void TaskRow::setTask(const TaskItem& task) {
  taskId_ = task.id;
  // The layout has room for one line of each sort, whether the task has it or not.
  const size_t further = std::max<size_t>(task.states.size(), 1) + std::max<size_t>(task.rewards.size(), 1) - 2;
  // Three states and no rewards make 3 + 1 - 2 = 2 further lines. Counting at least 1 of each sort
  // also keeps the unsigned sum from falling below 0.
  const auto [width, height] = getContentSize();
  setContentSize({width, height + float(further) * line_->getContentSize().height});
  layout()->setContentSize(getContentSize());
  engine::LayoutFile::refit(layout());

  title_->setString(task.title);
  // Runs on from the states to the rewards: after two states, the first reward gets index 2 and
  // stands two line heights below line_.
  size_t index = 0;
  for (const auto& [desc, state] : task.states) addLine(index++, desc, state == 1 ? GSET::text(TextKey::finish) : "");
  for (const auto& [desc, detail] : task.rewards) addLine(index++, desc, detail);
  blink_->setVisible(task.blink == 1);
  look.sharpen(this);
}

void TaskRow::addLine(size_t index, const std::string& left, const std::string& right) {
  const auto line = line_->clone();
  line->child<Text>("left")->setString(left);
  line->child<Text>("right")->setString(right);
  line->setPosition(line_->position() - engine::Vec2{0, float(index) * line_->getContentSize().height});
  line->setVisible(true);
  layout()->addChild(line);
}

void TaskRow::onTouch(int kind) {
  // A move leaves the mark as it is; a touch that begins shows it, and the other kinds hide it.
  if (kind != engine::TouchMoved) pressed_->setVisible(kind == engine::TouchBegan);
  if (kind != engine::TouchEnded || !isMeantFor(this)) return;
  UITools::playClick(UITools::SoundSmall);
  GMODEL::models()->getTaskModel()->doTask(taskId_);
}

void TaskRow::update(float dt) {
  // Time adds up only while the mark is visible. With 0.02 s a call, the third call reaches 0.06
  // and changes the picture; the frames run from 0 to 14 and start over.
  if (!blink_->isVisible() || (blinkTime_ += dt) <= blinkFrameTime) return;
  blinkTime_ = 0;
  blinkFrame_ = (blinkFrame_ + 1) % blinkFrames;
  blink_->setPicture(look.file("public/s_blink" + std::to_string(blinkFrame_) + ".png"));
}

}  // namespace GGAME
