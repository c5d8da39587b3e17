// Takes the log's lines while it lives.
#pragma once

#include <mutex>
#include <string>
#include <vector>

#include "engine/base/log.h"

class LogLines {
 public:
  LogLines() {
    engine::setLogSink([this](const std::string& line) {
      std::lock_guard guard(lock_);
      lines_.push_back(line);
    });
  }
  ~LogLines() { engine::setLogSink(nullptr); }
  LogLines(const LogLines&) = delete;
  LogLines& operator=(const LogLines&) = delete;

  std::vector<std::string> all() const {
    std::lock_guard guard(lock_);
    return lines_;
  }
  /// How many lines hold this text?
  int count(const std::string& text) const {
    int found = 0;
    for (auto& line : all()) found += line.find(text) != std::string::npos;
    return found;
  }

 private:
  mutable std::mutex lock_;
  std::vector<std::string> lines_;
};
