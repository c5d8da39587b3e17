/*
 * Builds a tree of nodes from a JSON layout and notes what is wrong with it on the way. read opens
 * the document and gathers its kinds, then make, makeChildren and makeCopies call each other down
 * the tree. They share the current path, number, depth and silence, which makeCopies changes for a
 * child and puts back after it. Once a limit is passed, full_ stops the making of further nodes.
 * read resets none of this, so each file gets a reader of its own.
 */
#include "engine/ui/layoutreader.h"

#include <algorithm>
#include <tuple>

#include "engine/io/files.h"
#include "engine/ui/listview.h"

namespace engine {

namespace {
// What a file may ask for. Files stay far below; damaged ones mustn't eat the memory.
constexpr size_t mostBytes = 4 << 20, mostText = 8 << 20, mostFaults = 1000, longestDefinition = 32;
constexpr int mostNodes = 10000, deepestNode = 100;

// A blank tells a child, as in "button ok", from a property.
bool isChild(Str key) { return key.find(' ') != key.npos; }
}  // namespace

LayoutReader::LayoutReader(Str name) : file_(name) {
  // Names with the ending .csb are read from the JSON file beside it: "main.csb" becomes
  // "main.json".
  if (file_.ends_with(".csb")) file_.replace(file_.size() - 3, 3, "json");
}

RefPtr<Layout> LayoutReader::read() {
  const LayoutValue* document = open(file_);
  if (!document) return nullptr;
  define(*document);
  const auto root = make({LayoutKind::root(), {document}}, {});
  return static_cast<Layout*>(root.get());
}

void LayoutReader::fault(const std::string& what) {
  if (quiet_ || faults_.size() == mostFaults) return;
  faults_.push_back(file_ + ": " + (path_.empty() ? "root" : path_) + ": " + what);
}

const LayoutValue* LayoutReader::open(Str name) {
  const std::string text = Files::readText(name);
  // Descriptions keep pointers into the documents, so documents_ must not move its elements as it
  // grows.
  LayoutValue& document = documents_.emplace_back();
  std::string wrong = text.empty() ? "missing" : text.size() > mostBytes ? "too large" : "";
  if (wrong.empty()) wrong = LayoutValue::parse(text, document);
  if (wrong.empty() && document.kind != LayoutValue::Object) wrong = "no object";
  if (wrong.empty()) return &document;
  fault((name == file_ ? "" : name + ": ") + wrong);
  return nullptr;
}

// Kinds of the file's own

void LayoutReader::define(const LayoutValue& document) {
  // Includes come first, so that the file's own definitions can build on theirs or replace them.
  if (const auto* files = document.find("include")) {
    if (files->kind != LayoutValue::List) fault("include: wrong value");
    for (auto& [key, name] : files->members) include(name.text);
  }
  if (const auto* definitions = document.find("define")) {
    if (definitions->kind != LayoutValue::Object) fault("define: wrong value");
    for (auto& [name, definition] : definitions->members) defineKind(name, definition);
  }
}

void LayoutReader::include(Str name) {
  // Ends circles of includes. The main file isn't listed at the start, so one that includes itself
  // is opened once more and then found here.
  if (std::ranges::find(included_, name) != included_.end()) return;
  included_.push_back(name);
  if (const auto* document = open(name)) define(*document);
}

void LayoutReader::defineKind(Str name, const LayoutValue& definition) {
  const auto* base = definition.find("kind");
  // The base is copied as it stands now, so it has to be defined earlier. A kind may extend a
  // built-in one under the same name: "button" with the kind "button" finds the built-in here and
  // hides it afterwards.
  LayoutDescription description = kindOf(base ? base->text : "");
  description.layers.insert(description.layers.begin(), &definition);
  const char* const wrong = !description.kind                               ? "unknown kind"
                            : name.empty() || isChild(name)                 ? "no name for a kind"
                            : description.layers.size() > longestDefinition ? "made of too many others"
                                                                            : nullptr;
  if (wrong) return fault("define " + name + ": " + wrong);
  kinds_[name] = std::move(description);
}

/// Its kind is null when there is none of that name.
LayoutDescription LayoutReader::kindOf(Str name) const {
  const auto own = kinds_.find(name);
  return own == kinds_.end() ? LayoutDescription{LayoutKind::find(name), {}} : own->second;
}

// Nodes

/// Null once the file asks for too much.
RefPtr<Node> LayoutReader::make(const LayoutDescription& description, Size parent) {
  if (isTooMuch()) return nullptr;
  auto node = description.kind->make();
  const LayoutNode made{node, description, parent, numbering_};
  made.setDefaults();
  for (auto& what : made.setProperties()) fault(what);
  // Follows the properties, because children measure their shares by this node's size.
  makeChildren(made);
  return node;
}

bool LayoutReader::isTooMuch() {
  if (full_) return true;
  full_ = ++nodes_ > mostNodes || depth_ > deepestNode || numbering_.bytes > mostText;
  if (!full_) return false;
  // Lifts the silence of repeated copies, so that the reason is noted wherever the limit is met.
  // full_ stays set, so it is told once.
  quiet_ = false;
  fault("too much: the rest is left out");
  return true;
}

/// Items make their list longer: its view counts.
Size LayoutReader::roomIn(const Node& parent) {
  const Size size = parent.getContentSize();
  // For a list 300 high whose items have stretched the container to 900, "100%" of the height is
  // 300.
  const auto* list = dynamic_cast<const ListView*>(parent.parent());
  return list ? Size{size.width, list->getContentSize().height} : size;
}

void LayoutReader::makeChildren(const LayoutNode& made) {
  const auto& layers = made.description.layers;
  Names names;
  // The definitions come first: what stands there keeps its place, however it is filled in later.
  for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
    const auto isMade = [&](Str key) {
      // A weaker layer with this key has been walked already, and its turn used the parts of the
      // stronger ones too.
      return std::any_of(layers.rbegin(), layer, [&](auto* below) { return below->find(key); });
    };
    for (auto& [key, value] : (*layer)->members) {
      if (!isChild(key)) {
        if (!made.mayHave(key)) fault("unknown property " + key);
        continue;
      }
      if (isMade(key)) continue;
      const size_t blank = key.find(' ');
      LayoutDescription child = kindOf(key.substr(0, blank));
      if (!child.kind || value.kind != LayoutValue::Object) {
        fault(key + (child.kind ? ": no object" : ": unknown kind"));
        continue;
      }
      // Strongest first, ahead of the layers of the child's kind. A definition's "text title" with
      // a font size and the node's own "text title" with a string thus make one node with both.
      std::vector<const LayoutValue*> given;  // by this layer and those above it
      for (auto* above : layers) {
        if (const auto* part = above == *layer ? &value : above->find(key)) given.push_back(part);
      }
      child.layers.insert(child.layers.begin(), given.begin(), given.end());
      makeCopies(*made.node, child, key.substr(blank + 1), names);
    }
  }
}

/// One node, or as many as "repeat" asks for.
void LayoutReader::makeCopies(Node& parent, const LayoutDescription& child, Str name, Names& taken) {
  // Columns, rows and the steps between them. With [3, 2, 100, 50] the fifth copy stands in the
  // second row and column, moved by 100 and -50, and has the number 5.
  std::vector<float> grid{1, 1, 0, 0};
  int from = 1;
  const auto *repeat = child.find("repeat"), *first = child.find("from");
  if (repeat && (!repeat->read(grid) || grid.size() != 4)) return fault(name + ": repeat: wrong value");
  if (first && !first->read(from)) fault(name + ": from: wrong value");
  // Without columns no node is made and no limit is met, so a huge number of rows would keep the
  // loop below running.
  if (grid[0] < 1) return;

  const auto* view = dynamic_cast<ScrollView*>(&parent);
  const Size room = roomIn(view ? *view->innerContainer() : parent);
  // Put back after each copy, so that siblings start alike and an outer repetition gets its number
  // back.
  const auto outer = std::tuple(numbering_.number, path_, quiet_);
  bool toldOfNames = false;
  int copy = 0;
  ++depth_;
  for (float row = 0; row < grid[1]; ++row) {
    for (float column = 0; column < grid[0]; ++column, ++copy) {
      // Added in 64 bits, as a large "from" could overflow an int. A child without "repeat" keeps
      // the number of the repetition around it.
      if (repeat) numbering_.number = std::to_string(int64_t(from) + copy);
      const std::string called = numbering_.apply(name);
      path_ += (path_.empty() ? "" : "/") + called;
      if (!taken.insert(called).second && !std::exchange(toldOfNames, true)) fault("one name twice");
      quiet_ = quiet_ || copy > 0;  // the first copy has told
      if (const auto node = make(child, room)) {
        node->setName(called);
        // The step is added to the position from the file, so this has to follow make.
        node->setPosition(node->position() + Vec2{column * grid[2], -row * grid[3]});
        // Tags count up when the file gives one: from 10, the third copy gets 12.
        if (child.find("tag")) node->setTag(node->tag() + copy);
        parent.addChild(node);
      }
      std::tie(numbering_.number, path_, quiet_) = outer;
      if (full_) return;
    }
  }
  --depth_;
}

}  // namespace engine
