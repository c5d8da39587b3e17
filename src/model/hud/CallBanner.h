// What the server calls out to everybody: up to three coloured lines at a time, the newest hundred wait.
#pragma once

#include <array>
#include <deque>
#include <string>

#include "engine/base/ref.h"

namespace engine {
struct Node;
}

namespace GMODEL {

class CallBanner {
 public:
  CallBanner();
  ~CallBanner();

  /// {"time": seconds, "data": [{"t": text, "r": .., "g": .., "b": ..}, ...]}
  void add(const std::string& document);
  void update(float dt, engine::Node& host);

 private:
  struct Line {
    engine::RefPtr<engine::Node> node;
    float secondsLeft = 0;
  };
  void hangInto(engine::Node& host);
  static void show(Line& line, const std::string& document);

  std::array<Line, 3> lines_;
  std::deque<std::string> waiting_;
  bool active_ = false;
};

}  // namespace GMODEL
