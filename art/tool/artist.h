// Knows how pictures of every style are drawn.
#pragma once
#include "painting.h"
#include "sheet.h"
#include "table.h"

// What an order asks for: the text that its pictures are drawn from, and the work, in parts to be done side by side.
// A picture changes when, and only when, its text does.
struct Plan {
  std::string source;
  std::vector<std::function<std::vector<Frame>()>> parts;
};

class Artist {
 public:
  explicit Artist(std::filesystem::path sources);

  const Words& words() const { return words_; }
  Plan plan(const Order& order) const;

 private:
  using Style = Plan (Artist::*)(const Order&) const;

  Plan fromTemplate(const Order& order) const;
  Plan solid(const Order& order) const;
  Plan figure(const Order& order) const;
  Plan hero(const Order& order) const;
  Plan ground(const Order& order) const;
  Plan edge(const Order& order) const;
  Plan chart(const Order& order) const;
  Plan painting(const Order& order) const;

  Lines look(const std::string& name, const Words& words, bool large = false) const;

  std::filesystem::path sources_;
  Words words_;
  std::string palette_, poseLines_;
  Poses poses_;
  std::map<std::string, std::string> templates_;
};
