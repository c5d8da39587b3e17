#include "engine/ui/layoutfile.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <deque>
#include <map>
#include <nlohmann/json.hpp>
#include <sstream>
#include <tuple>
#include <unordered_set>

#include "engine/base/log.h"
#include "engine/io/files.h"
#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/listview.h"
#include "engine/ui/loadingbar.h"
#include "engine/ui/text.h"

namespace engine {

namespace {

// What a file may ask for. Files stay far below; damaged ones mustn't eat the memory.
constexpr size_t mostBytes = 4 << 20, mostText = 8 << 20, mostFaults = 1000;
constexpr int mostNodes = 10000, deepestJson = 200, deepestNode = 100, longestDefinition = 32;

// JSON

/// Keeps members in order, also those of one key.
struct Value {
  enum Kind { Null, Flag, Number, Text, List, Object };
  Kind kind = Null;
  double number = 0;  // a flag is 0 or 1
  std::string text;
  std::vector<std::pair<std::string, Value>> members;  // of a list without keys

  const Value* find(std::string_view key) const {
    const auto found = std::find_if(members.begin(), members.end(), [&](auto& member) { return member.first == key; });
    return found == members.end() ? nullptr : &found->second;
  }
};

struct Parser : nlohmann::json_sax<nlohmann::json> {
  static std::string parse(const std::string& text, Value& out) {
    Parser parser(out);
    if (nlohmann::json::sax_parse(text, &parser, nlohmann::json::input_format_t::json, true, true)) return "";
    return parser.error_.substr(0, 200);
  }

  bool null() override { return add({}); }
  bool boolean(bool flag) override { return add({Value::Flag, double(flag), {}, {}}); }
  bool number_integer(int64_t number) override { return add({Value::Number, double(number), {}, {}}); }
  bool number_unsigned(uint64_t number) override { return add({Value::Number, double(number), {}, {}}); }
  bool number_float(double number, const std::string&) override { return add({Value::Number, number, {}, {}}); }
  bool string(std::string& text) override { return add({Value::Text, 0, std::move(text), {}}); }
  bool binary(nlohmann::json::binary_t&) override { return false; }
  bool start_object(size_t) override { return open(Value::Object); }
  bool start_array(size_t) override { return open(Value::List); }
  bool end_object() override { return close(); }
  bool end_array() override { return close(); }
  bool key(std::string& key) override {
    key_ = std::move(key);
    return true;
  }
  bool parse_error(size_t, const std::string&, const nlohmann::json::exception& error) override {
    const std::string text = error.what();
    error_ = text.substr(std::min(text.size(), text.find("] ") + 2));
    return false;
  }

 private:
  explicit Parser(Value& out) : root_(out) {}

  bool add(Value value) {
    if (open_.empty()) {
      root_ = std::move(value);
    } else {
      open_.back()->members.emplace_back(std::move(key_), std::move(value));
      key_.clear();
    }
    return true;
  }
  bool open(Value::Kind kind) {
    if (int(open_.size()) == deepestJson) {
      error_ = "nested too deeply";
      return false;
    }
    add({kind, 0, {}, {}});
    open_.push_back(open_.empty() ? &root_ : &open_.back()->members.back().second);
    return true;
  }
  bool close() {
    open_.pop_back();
    return true;
  }

  Value& root_;
  std::vector<Value*> open_;
  std::string key_, error_;
};

// Kinds

enum Kind : unsigned {
  NodeKind = 1,
  SpriteKind = 2,
  WidgetKind = 4,
  LayoutKind = 8,
  ImageKind = 16,
  TextKind = 32,
  ButtonKind = 64,
  BarKind = 128,
  ScrollKind = 256,
  ListKind = 512,
  RootKind = 1024
};
constexpr unsigned anyKind = 2 * RootKind - 1, anyChild = RootKind - 1, anyWidget = anyKind - NodeKind - SpriteKind,
                   scrolling = ScrollKind | ListKind, anyGround = LayoutKind | scrolling | RootKind,
                   withPicture = SpriteKind | ImageKind | ButtonKind | BarKind | anyGround;

template <class T>
RefPtr<Node> makeNode() {
  return T::create();
}
template <class T>
bool isA(Node* node) {
  return dynamic_cast<T*>(node);
}
struct BuiltIn {
  const char* name;
  Kind kind;
  RefPtr<Node> (*make)();
  bool (*fits)(Node*);
};
const BuiltIn builtIns[] = {
    {"node", NodeKind, makeNode<Node>, isA<Node>},
    {"sprite", SpriteKind, makeNode<Sprite>, isA<Sprite>},
    {"widget", WidgetKind, makeNode<Widget>, isA<Widget>},
    {"layout", LayoutKind, makeNode<Layout>, isA<Layout>},
    {"image", ImageKind, makeNode<ImageView>, isA<ImageView>},
    {"text", TextKind, makeNode<Text>, isA<Text>},
    {"button", ButtonKind, makeNode<Button>, isA<Button>},
    {"bar", BarKind, makeNode<LoadingBar>, isA<LoadingBar>},
    {"scroll", ScrollKind, makeNode<ScrollView>, isA<ScrollView>},
    {"list", ListKind, makeNode<ListView>, isA<ListView>},
};
const BuiltIn rootLayout{"layout", RootKind, makeNode<Layout>, isA<Layout>};

const BuiltIn* builtIn(std::string_view name) {
  for (auto& kind : builtIns) {
    if (name == kind.name) return &kind;
  }
  return nullptr;
}

/// A node as the file describes it: by the object where it stands, then by the definitions of its kind.
struct Description {
  const BuiltIn* kind = nullptr;
  std::vector<const Value*> layers;  // the strongest first

  const Value* find(std::string_view key) const {
    for (auto* layer : layers) {
      if (auto* value = layer->find(key)) return value;
    }
    return nullptr;
  }
};

/// The size that places, shares and pins below this node count in. Items make their list longer: its view counts.
Size roomIn(const Node& parent) {
  const Size size = parent.getContentSize();
  const auto* list = dynamic_cast<const ListView*>(parent.parent());
  return list ? Size{size.width, list->getContentSize().height} : size;
}

struct Reader;

/// A node being made.
struct Made {
  Node* node;
  const Description& description;
  Size parent;  // its size in the file
  const Value* find(std::string_view key) const { return description.find(key); }
  bool is(unsigned kinds) const { return description.kind->kind & kinds; }
  template <class T>
  T* as() const {
    return dynamic_cast<T*>(node);
  }
};

struct Property {
  const char* name;
  unsigned kinds;
  bool (*set)(Reader&, const Made&, const Value&);  // false: a value of a wrong type
};

// Reading

struct Reader {
  explicit Reader(Str name) : file(name) {
    if (file.ends_with(".csb")) file.replace(file.size() - 3, 3, "json");
  }

  RefPtr<Layout> read() {
    const Value* document = open(file);
    if (!document) return nullptr;
    define(*document);
    auto root = make({&rootLayout, {document}}, {});
    return static_cast<Layout*>(root.get());
  }

  void fault(const std::string& what) {
    if (!quiet_ && faults.size() < mostFaults) report(what);
  }
  void report(const std::string& what) {
    faults.push_back(file + ": " + (path_.empty() ? "root" : path_) + ": " + what);
  }

  // Values, with the running number of a repetition in place of "*"
  std::string text(std::string_view from) {
    std::string all;
    for (char c : from) c == '*' && !number_.empty() ? all += number_ : all += c;
    textBytes_ += all.size();
    return all;
  }
  bool text(const Value& value, std::string& out) {
    if (value.kind != Value::Text) return false;
    out = text(value.text);
    return true;
  }
  static bool number(const Value& value, float& out) {
    if (value.kind != Value::Number) return false;
    out = float(value.number);
    return true;
  }
  static bool whole(const Value& value, int& out) {
    if (value.kind != Value::Number ||
        value.number != std::clamp(std::round(value.number), -2147483648.0, 2147483647.0)) {
      return false;
    }
    out = int(value.number);
    return true;
  }
  static bool numbers(const Value& value, std::vector<float>& out) {
    out.resize(value.members.size());
    for (size_t i = 0; i < out.size(); ++i) {
      if (!number(value.members[i].second, out[i])) return false;
    }
    return value.kind == Value::List;
  }
  /// [x, y], also in shares of the parent: "50%".
  bool pair(const Value& value, Size whole, float& x, float& y) {
    if (value.kind != Value::List || value.members.size() != 2) return false;
    return measure(value.members[0].second, whole.width, x) && measure(value.members[1].second, whole.height, y);
  }
  bool measure(const Value& value, float whole, float& out) {
    if (value.kind != Value::Text) return number(value, out);
    const std::string share = text(value.text);
    char* end = nullptr;
    out = std::strtof(share.c_str(), &end) / 100 * whole;
    return end != share.c_str() && std::string_view(end) == "%";
  }
  bool color(const Value& value, Color4B& out) {
    if (value.kind == Value::List) {
      std::vector<float> parts;
      if (!numbers(value, parts) || parts.size() != 3) return false;
      auto byte = [&](size_t i) { return int(std::clamp(parts[i], 0.f, 255.f)); };
      out = {byte(0), byte(1), byte(2)};
      return true;
    }
    std::string digits;
    if (!text(value, digits) || digits.empty() || digits[0] != '#') return false;
    if (digits.size() != 7 && digits.size() != 9) return false;
    if (digits.find_first_not_of("0123456789abcdefABCDEF", 1) != std::string::npos) return false;
    const auto bits = std::strtoul((digits + "ff").substr(1, 8).c_str(), nullptr, 16);
    out = {int(bits >> 24 & 255), int(bits >> 16 & 255), int(bits >> 8 & 255), int(bits & 255)};
    return true;
  }

  std::string file;
  std::vector<std::string> faults;

 private:
  /// Null, with a fault, for a file that is missing or broken.
  const Value* open(Str name) {
    const std::string content = Files::readText(name);
    std::string error = content.empty() ? "missing" : content.size() > mostBytes ? "too large" : "";
    documents_.emplace_back();
    if (error.empty()) error = Parser::parse(content, documents_.back());
    if (error.empty() && documents_.back().kind != Value::Object) error = "no object";
    if (error.empty()) return &documents_.back();
    fault((name == file ? "" : name + ": ") + error);
    return nullptr;
  }

  void define(const Value& document) {
    if (auto* files = document.find("include")) {
      for (auto& [key, name] : files->members) include(name.text);
      if (files->kind != Value::List) fault("include: wrong value");
    }
    if (auto* all = document.find("define")) {
      if (all->kind != Value::Object) fault("define: wrong value");
      for (auto& [name, definition] : all->members) {
        auto* base = definition.find("kind");
        auto description = kindOf(base ? base->text : "");
        if (name.empty() || name.find(' ') != std::string::npos || !description.kind) {
          fault("define " + name + ": " + (description.kind ? "no name for a kind" : "unknown kind"));
          continue;
        }
        description.layers.insert(description.layers.begin(), &definition);
        if (description.layers.size() > longestDefinition) {
          fault("define " + name + ": made of too many others");
          continue;
        }
        kinds_[name] = std::move(description);
      }
    }
  }

  void include(Str name) {
    if (std::find(included_.begin(), included_.end(), name) != included_.end()) return;
    included_.push_back(name);
    if (auto* document = open(name)) define(*document);
  }

  /// Without a built-in kind when there is none of that name.
  Description kindOf(Str name) const {
    const auto own = kinds_.find(name);
    return own == kinds_.end() ? Description{builtIn(name), {}} : own->second;
  }

  /// Null once the file asks for too much.
  RefPtr<Node> make(const Description& description, Size parent) {
    if (++nodes_ > mostNodes || depth_ > deepestNode || textBytes_ > mostText) {
      if (!full_) report("too much: the rest is left out");
      full_ = true;
      return nullptr;
    }
    auto node = description.kind->make();
    const Made made{node, description, parent};
    node->setCascadeOpacity(true);
    node->setCascadeColor(true);
    if (!made.is(RootKind)) node->pin = Pin{Pin::Near, Pin::Near, parent};
    if (auto* text = made.as<Text>()) text->setFontSize(18);
    if (auto* view = made.as<ScrollView>()) view->setBarEnabled(false);
    if (made.is(RootKind)) node->setContentSize({1280, 720});
    if (made.is(LayoutKind | scrolling) && !made.find("size")) {
      node->setContentSize(parent);
      node->pin->x = node->pin->y = Pin::Both;
    }
    setProperties(made);
    makeChildren(made);
    return node;
  }

  static bool isChild(std::string_view key) { return key.find(' ') != std::string_view::npos; }

  void makeChildren(const Made& made) {
    auto& layers = made.description.layers;
    const auto* view = made.as<ScrollView>();
    const Size size = roomIn(view ? *view->innerContainer() : *made.node);
    std::unordered_set<std::string> names;
    // The definitions come first: what stands there keeps its place, however it is filled in later.
    for (auto layer = layers.rbegin(); layer != layers.rend(); ++layer) {
      for (auto& [key, value] : (*layer)->members) {
        if (!isChild(key)) {
          checkProperty(made, key);
          continue;
        }
        const bool filledIn = std::any_of(layers.rbegin(), layer, [&](auto* below) { return below->find(key); });
        if (filledIn) continue;
        Description child = kindOf(key.substr(0, key.find(' ')));
        if (!child.kind || value.kind != Value::Object) {
          fault(key + (child.kind ? ": no object" : ": unknown kind"));
          continue;
        }
        std::vector<const Value*> given;
        for (auto* above : layers) {
          if (auto* part = above == *layer ? &value : above->find(key)) given.push_back(part);
        }
        child.layers.insert(child.layers.begin(), given.begin(), given.end());
        makeCopies(made, child, key.substr(key.find(' ') + 1), size, names);
      }
    }
  }

  /// One node, or as many as "repeat" asks for.
  void makeCopies(const Made& made, const Description& child, Str name, Size parent,
                  std::unordered_set<std::string>& names) {
    std::vector<float> grid{1, 1, 0, 0};
    int from = 1;
    auto* repeat = child.find("repeat");
    if (repeat && (!numbers(*repeat, grid) || grid.size() != 4)) {
      fault(name + ": repeat: wrong value");
      return;
    }
    if (auto* first = child.find("from"); first && !whole(*first, from)) fault(name + ": from: wrong value");
    if (grid[0] < 1) return;
    const auto outer = std::tuple(number_, path_, quiet_);
    bool toldOfNames = false;
    int copy = 0;
    for (float row = 0; row < grid[1]; ++row) {
      for (float column = 0; column < grid[0]; ++column, ++copy) {
        if (repeat) number_ = std::to_string(int64_t(from) + copy);
        const std::string called = text(name);
        path_ += (path_.empty() ? "" : "/") + called;
        if (!names.insert(called).second && !std::exchange(toldOfNames, true)) fault("one name twice");
        quiet_ = quiet_ || copy > 0;  // the first copy has told
        ++depth_;
        auto node = make(child, parent);
        --depth_;
        if (node) {
          node->setName(called);
          node->setPosition(node->position() + Vec2{column * grid[2], -row * grid[3]});
          if (child.find("tag")) node->setTag(node->tag() + copy);
          made.node->addChild(node);
        }
        std::tie(number_, path_, quiet_) = outer;
        if (full_) return;
      }
    }
  }

  void setProperties(const Made& made);
  void checkProperty(const Made& made, Str key);

  std::deque<Value> documents_;
  std::vector<std::string> included_;
  std::map<std::string, Description, std::less<>> kinds_;
  std::string number_, path_;
  bool quiet_ = false, full_ = false;
  int nodes_ = 0, depth_ = 0;
  size_t textBytes_ = 0;
};

// Properties

struct Word {
  const char* text;
  int axis, value;
};
/// At most one word for each axis.
template <size_t count>
bool words(const std::string& text, const Word (&known)[count], int (&out)[2]) {
  std::istringstream in(text);
  bool given[2] = {};
  for (std::string word; in >> word;) {
    const auto* found = std::find_if(known, known + count, [&](const Word& each) { return word == each.text; });
    if (found == known + count || std::exchange(given[found->axis], true)) return false;
    out[found->axis] = found->value;
  }
  return true;
}
const Word pinWords[] = {{"left", 0, Pin::Near}, {"center", 0, Pin::Middle}, {"right", 0, Pin::Far},
                         {"wide", 0, Pin::Both}, {"bottom", 1, Pin::Near},   {"middle", 1, Pin::Middle},
                         {"top", 1, Pin::Far},   {"tall", 1, Pin::Both}};
const Word alignWords[] = {{"left", 0, AlignLeft}, {"center", 0, AlignCenter}, {"right", 0, AlignRight},
                           {"top", 1, AlignTop},   {"middle", 1, AlignMiddle}, {"bottom", 1, AlignBottom}};
const Word directionWords[] = {{"none", 0, ScrollNone},
                               {"vertical", 0, ScrollVertical},
                               {"horizontal", 0, ScrollHorizontal},
                               {"both", 0, ScrollBoth}};

bool setPictures(Reader& reader, const Made& made, const Value& value, int pictureKind) {
  std::string name, pressed, disabled;
  if (!reader.text(value, name)) return false;
  if (auto* sprite = made.as<Sprite>()) {
    if (pictureKind == PictureFile) return sprite->setPicture(name), true;
    sprite->setSpriteFrame(WidgetPicture::find(name, pictureKind));
  } else if (auto* button = made.as<Button>()) {
    for (auto [key, other] : {std::pair("pressed", &pressed), std::pair("disabled", &disabled)}) {
      if (auto* given = made.find(key)) reader.text(*given, *other);
    }
    button->setPictures(name, pressed, disabled, pictureKind);
  } else if (auto* image = made.as<ImageView>()) {
    image->setPicture(name, pictureKind);
  } else if (auto* bar = made.as<LoadingBar>()) {
    bar->setPicture(name, pictureKind);
  } else if (auto* layout = made.as<Layout>()) {
    layout->setBackgroundPicture(name, pictureKind);
  }
  return true;
}

template <auto set, class Target = Node>
bool setFlag(Reader&, const Made& made, const Value& value) {
  if (value.kind != Value::Flag) return false;
  (made.as<Target>()->*set)(value.number != 0);
  return true;
}
template <auto set>
bool setWhole(Reader&, const Made& made, const Value& value) {
  int number = 0;
  if (!Reader::whole(value, number)) return false;
  (made.node->*set)(number);
  return true;
}
template <auto set, class Target = Node>
bool setNumber(Reader&, const Made& made, const Value& value) {
  float number = 0;
  if (!Reader::number(value, number)) return false;
  (made.as<Target>()->*set)(number);
  return true;
}
template <auto set, class Target = Node>
bool setText(Reader& reader, const Made& made, const Value& value) {
  std::string text;
  if (!reader.text(value, text)) return false;
  (made.as<Target>()->*set)(text);
  return true;
}
bool onlyText(Reader&, const Made&, const Value& value) { return value.kind == Value::Text; }

/// In the order in which they are set: pictures give sizes and anchors, which the file may then replace.
const Property properties[] = {
    {"define", RootKind, nullptr},
    {"include", RootKind, nullptr},
    {"kind", anyChild, nullptr},
    {"repeat", anyChild, nullptr},
    {"from", anyChild, nullptr},
    {"picture", withPicture,
     [](auto& reader, auto& made, auto& value) { return setPictures(reader, made, value, PictureFile); }},
    {"frame", withPicture,
     [](auto& reader, auto& made, auto& value) { return setPictures(reader, made, value, PictureFrame); }},
    {"pressed", ButtonKind, onlyText},
    {"disabled", ButtonKind, onlyText},
    {"caps", ImageKind | anyGround,
     [](auto&, auto& made, auto& value) {
       std::vector<float> at;
       if (!Reader::numbers(value, at) || at.size() != 4) return false;
       const Rect middle{at[0], at[1], at[2], at[3]};
       if (auto* layout = made.template as<Layout>()) return layout->setBackgroundCapInsets(middle), true;
       auto* image = made.template as<ImageView>();
       image->setNinePatch(true);
       image->setCapInsets(middle);
       return true;
     }},
    {"fill", anyGround,
     [](auto& reader, auto& made, auto& value) {
       Color4B color;
       if (!reader.color(value, color)) return false;
       auto* layout = made.template as<Layout>();
       layout->setBackgroundSolid(true);
       layout->setBackgroundColor({color.r, color.g, color.b});
       layout->setBackgroundOpacity(color.a);
       return true;
     }},
    {"clip", anyGround,
     [](auto&, auto& made, auto& value) {
       if (!made.is(scrolling)) made.template as<Layout>()->setClipping(value.number != 0);  // those always clip
       return value.kind == Value::Flag;
     }},
    {"font", TextKind, setText<&Text::setFontName, Text>},
    {"fontSize", TextKind, setNumber<&Text::setFontSize, Text>},
    {"text", TextKind, setText<&Text::setString, Text>},
    {"align", TextKind,
     [](auto& reader, auto& made, auto& value) {
       std::string text;
       int align[2] = {AlignLeft, AlignTop};
       if (!reader.text(value, text) || !words(text, alignWords, align)) return false;
       made.template as<Text>()->setAlign(align[0], align[1]);
       return true;
     }},
    {"size", anyKind,
     [](auto& reader, auto& made, auto& value) {
       Size size;
       if (!reader.pair(value, made.parent, size.width, size.height)) return false;
       made.node->setContentSize(size);
       return true;
     }},
    {"percent", BarKind, setNumber<&LoadingBar::setPercent, LoadingBar>},
    {"direction", scrolling,
     [](auto& reader, auto& made, auto& value) {
       std::string text;
       int direction[2] = {ScrollVertical, 0};
       if (!reader.text(value, text) || !words(text, directionWords, direction)) return false;
       made.template as<ScrollView>()->setDirection(direction[0]);
       return true;
     }},
    {"bar", scrolling, setFlag<&ScrollView::setBarEnabled, ScrollView>},
    {"bounce", scrolling, setFlag<&ScrollView::setBounce, ScrollView>},
    {"inner", scrolling,
     [](auto& reader, auto& made, auto& value) {
       Size size;
       if (!reader.pair(value, made.node->getContentSize(), size.width, size.height)) return false;
       made.template as<ScrollView>()->setInnerContainerSize(size);
       return true;
     }},
    {"anchor", anyKind,
     [](auto& reader, auto& made, auto& value) {
       Vec2 anchor;
       if (!reader.pair(value, {1, 1}, anchor.x, anchor.y)) return false;
       made.node->setAnchorPoint(anchor);
       return true;
     }},
    {"at", anyChild,
     [](auto& reader, auto& made, auto& value) {
       Vec2 at;
       if (!reader.pair(value, made.parent, at.x, at.y)) return false;
       made.node->setPosition(at);
       return true;
     }},
    {"pin", anyChild,
     [](auto& reader, auto& made, auto& value) {
       std::string text;
       int pins[2] = {Pin::Near, Pin::Near};
       if (!reader.text(value, text)) return false;
       if (!words(text == "full" ? "wide tall" : text, pinWords, pins)) return false;
       made.node->pin->x = uint8_t(pins[0]);
       made.node->pin->y = uint8_t(pins[1]);
       return true;
     }},
    {"scale", anyKind,
     [](auto& reader, auto& made, auto& value) {
       Vec2 scale;
       if (Reader::number(value, scale.x)) {
         scale.y = scale.x;
       } else if (!reader.pair(value, {1, 1}, scale.x, scale.y)) {
         return false;
       }
       made.node->setScaleX(scale.x);
       made.node->setScaleY(scale.y);
       return true;
     }},
    {"rotation", anyKind, setNumber<&Node::setRotation>},
    {"z", anyKind, setWhole<&Node::setLocalZOrder>},
    {"tag", anyKind, setWhole<&Node::setTag>},
    {"opacity", anyKind,
     [](auto&, auto& made, auto& value) {
       float opacity = 0;
       if (!Reader::number(value, opacity)) return false;
       made.node->setOpacity(uint8_t(std::clamp(opacity, 0.f, 255.f)));
       return true;
     }},
    {"color", anyKind,
     [](auto& reader, auto& made, auto& value) {
       Color4B color;
       if (!reader.color(value, color)) return false;
       if (auto* text = made.template as<Text>()) return text->setTextColor(color), true;
       made.node->setColor({color.r, color.g, color.b});
       return true;
     }},
    {"cascade", anyKind,
     [](auto&, auto& made, auto& value) {
       made.node->setCascadeOpacity(value.number != 0);
       made.node->setCascadeColor(value.number != 0);
       return value.kind == Value::Flag;
     }},
    {"touch", anyWidget, setFlag<&Widget::setTouchEnabled, Widget>},
    {"swallow", anyWidget, setFlag<&Widget::setSwallowTouches, Widget>},
    {"enabled", anyWidget, setFlag<&Widget::setEnabled, Widget>},
    {"visible", anyKind, setFlag<&Node::setVisible>},
};

void Reader::setProperties(const Made& made) {
  for (auto& property : properties) {
    if (!property.set || !made.is(property.kinds)) continue;
    auto* value = made.find(property.name);
    if (!value || property.set(*this, made, *value)) continue;
    fault(std::string(property.name) + ": wrong value" + (value->text.empty() ? "" : " \"" + value->text + '"'));
  }
}

void Reader::checkProperty(const Made& made, Str key) {
  const bool known = std::any_of(std::begin(properties), std::end(properties), [&](const Property& property) {
    return key == property.name && made.is(property.kinds);
  });
  if (!known) fault("unknown property " + key);
}

// Pins

/// Moves or grows a node on one axis, where its parent has grown by `growth`.
void fitAxis(int pin, float growth, float anchor, float scale, float& position, float& length) {
  if (pin == Pin::Middle) position += growth / 2;
  if (pin == Pin::Far) position += growth;
  if (pin != Pin::Both) return;
  position += growth * anchor;
  if (scale != 0) length = std::max(0.f, length + growth / std::abs(scale));
}

void fit(Node& node) {
  const Size parent = roomIn(*node.parent());
  const Size growth{parent.width - node.pin->parentSize.width, parent.height - node.pin->parentSize.height};
  node.pin->parentSize = parent;
  if (growth == Size{}) return;
  const Size before = node.getContentSize();
  Size size = before;
  Vec2 place = node.position();
  const Vec2 anchor = node.anchorPoint();
  fitAxis(node.pin->x, growth.width, anchor.x, node.scaleX(), place.x, size.width);
  fitAxis(node.pin->y, growth.height, anchor.y, node.scaleY(), place.y, size.height);
  node.setPosition(place);
  if (size != before) node.setContentSize(size);
}

bool matches(Node* root, Str required) {
  const size_t colon = required.rfind(':');
  const auto* kind = colon == std::string::npos ? nullptr : builtIn(required.substr(colon + 1));
  Node* node = root->child<Node>(kind ? required.substr(0, colon) : required);
  return node && (!kind || kind->fits(node));
}

}  // namespace

RefPtr<Layout> LayoutFile::load(Str name) {
  Reader reader(name);
  if (!Files::exists(reader.file)) {
    logMissing("layout", reader.file);
    return nullptr;
  }
  auto root = reader.read();
  for (auto& fault : reader.faults) logOnce(fault);
  return root;
}

RefPtr<Layout> LayoutFile::load(Str name, Size fitted) {
  auto root = load(name);
  if (!root) return nullptr;
  root->setContentSize(fitted);
  refit(root);
  return root;
}

void LayoutFile::refit(Node* loaded) {
  if (!loaded) return;
  for (auto& child : loaded->children()) {
    if (!child->pin) continue;
    fit(*child);
    refit(child);
  }
}

std::vector<std::string> LayoutFile::check(Str name, const std::vector<std::string>& required) {
  Reader reader(name);
  const auto root = reader.read();
  if (root) {
    for (auto& path : required) {
      if (!matches(root, path)) reader.faults.push_back(reader.file + ": " + path + ": missing");
    }
  }
  return reader.faults;
}

}  // namespace engine
