// Makes the nodes that a layout file describes.
#pragma once

#include <deque>
#include <map>
#include <unordered_set>

#include "engine/ui/layout.h"
#include "engine/ui/layoutproperties.h"

namespace engine {

class LayoutReader {
 public:
  explicit LayoutReader(Str name);  // "a.csb" means "a.json"
  Str file() const { return file_; }
  RefPtr<Layout> read();                                              // null when the file is missing or broken
  const std::vector<std::string>& faults() const { return faults_; }  // one line each

  /// The size that places, shares and pins below this node count in.
  static Size roomIn(const Node& parent);

 private:
  using Names = std::unordered_set<std::string>;

  void fault(const std::string& what);
  const LayoutValue* open(Str name);

  void define(const LayoutValue& document);
  void defineKind(Str name, const LayoutValue& definition);
  void include(Str name);
  LayoutDescription kindOf(Str name) const;

  RefPtr<Node> make(const LayoutDescription& description, Size parent);
  bool isTooMuch();
  void makeChildren(const LayoutNode& made);
  void makeCopies(Node& parent, const LayoutDescription& child, Str name, Names& taken);

  std::string file_;
  std::vector<std::string> faults_;
  std::deque<LayoutValue> documents_;  // this file and those that it includes
  std::vector<std::string> included_;
  std::map<std::string, LayoutDescription> kinds_;  // that the file defines

  // Of the node that is being made
  std::string path_;
  int depth_ = 0;
  LayoutNumbering numbering_;
  bool quiet_ = false;  // a copy of one that has told its faults
  int nodes_ = 0;       // so far
  bool full_ = false;
};

}  // namespace engine
