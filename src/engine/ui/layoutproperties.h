// The kinds of nodes in layout files, and the properties that they may have there.
#pragma once

#include "engine/scene/node.h"
#include "engine/ui/layoutvalue.h"

namespace engine {

struct LayoutKind {
  const char* name;
  unsigned bit;  // by which the properties name their kinds
  RefPtr<Node> (*make)();
  bool (*fits)(Node*);

  static const LayoutKind* find(std::string_view name);  // null when there is none
  static const LayoutKind* root();
};

/// A node as the file describes it: by the object where it stands, then by the definitions of its kind.
struct LayoutDescription {
  const LayoutKind* kind = nullptr;
  std::vector<const LayoutValue*> layers;  // the strongest first
  const LayoutValue* find(std::string_view key) const;
};

/// Puts the running number of a repetition in place of each "*".
struct LayoutNumbering {
  std::string number;  // "" outside of repetitions
  size_t bytes = 0;    // of all texts so far
  std::string apply(std::string_view text);
};

/// A node that is being made.
struct LayoutNode {
  Node* node;
  const LayoutDescription& description;
  Size parent;  // its size in the file
  LayoutNumbering& numbering;

  template <class T>
  T* as() const {
    return dynamic_cast<T*>(node);
  }
  void setDefaults() const;                        // where they aren't those of the class
  std::vector<std::string> setProperties() const;  // answers the faults
  bool mayHave(std::string_view property) const;
};

}  // namespace engine
