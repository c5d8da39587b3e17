// Takes the log's lines while it lives. If the test has failed, the last ones are told in the end.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <memory>
#include <mutex>
#include <string>
#include <vector>

#include "engine/base/log.h"

class LogLines {
 public:
  LogLines() {
    engine::setLogSink([taken = taken_](const std::string& line) {
      std::lock_guard guard(taken->lock);
      taken->lines.push_back(line);
    });
  }
  ~LogLines() {
    constexpr size_t mostTold = 100;  // damaged files fill thousands
    engine::setLogSink(nullptr);
    if (!testing::Test::HasFailure()) return;
    const auto lines = all();
    for (size_t at = lines.size() - std::min(lines.size(), mostTold); at < lines.size(); ++at)
      engine::log("%s", lines[at].c_str());
  }
  LogLines(const LogLines&) = delete;
  LogLines& operator=(const LogLines&) = delete;

  std::vector<std::string> all() const {
    std::lock_guard guard(taken_->lock);
    return taken_->lines;
  }
  /// How many lines hold this text?
  int count(const std::string& text) const {
    int found = 0;
    for (auto& line : all()) found += line.find(text) != std::string::npos;
    return found;
  }

 private:
  struct Taken {
    std::mutex lock;
    std::vector<std::string> lines;
  };
  const std::shared_ptr<Taken> taken_ = std::make_shared<Taken>();  // other threads may still be at a line at the end
};
