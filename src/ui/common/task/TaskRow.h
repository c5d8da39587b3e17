// One task in the list: its title, its progress and its rewards. A tap follows it.
#pragma once

#include "model/task/TaskItem.h"
#include "ui/common/LaidOut.h"

namespace GGAME {

class TaskRow : public LaidOut {
 public:
  using LaidOut::LaidOut;
  bool init() override;

  void setTask(const TaskItem& task);  // once
  void update(float dt) override;      // blinks

 private:
  void addLine(size_t index, const std::string& left, const std::string& right);
  void onTouch(int kind);

  int taskId_ = 0;
  engine::Text* title_ = nullptr;
  engine::Widget *line_ = nullptr, *pressed_ = nullptr;
  engine::ImageView* blink_ = nullptr;
  int blinkFrame_ = 0;
  float blinkTime_ = 0;
};

}  // namespace GGAME
