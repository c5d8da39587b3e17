// Three lines of small print at the foot of a panel.
#pragma once

#include <array>

#include "engine/scene/label.h"

namespace GCORE {
class GGoods;
}

namespace GGAME {

/// It stands where the lowest line begins. What is too long for one line goes on in the next.
class GoodsLines : public engine::Node {
 public:
  bool init(int width);
  using Node::init;

  void write(const std::string& first, const std::string& second = "", const std::string& third = "");
  void describe(const GCORE::GGoods& goods, int position);  // on the body, if they are equipment

 private:
  void show(const std::string& name, const std::array<std::string, 3>& lines);

  int width_ = 0;
  engine::Label *name_ = nullptr, *need_ = nullptr;
  std::array<engine::Label*, 3> lines_{};
};

}  // namespace GGAME
