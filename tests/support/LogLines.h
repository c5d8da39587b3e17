// Takes the log's lines while it lives.
#pragma once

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
  ~LogLines() { engine::setLogSink(nullptr); }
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
