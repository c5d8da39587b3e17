/*
 * Turns the values of a layout file into calls on nodes, driven by two tables. The table of kinds
 * says how to make and recognise a node; the table of properties says which kinds may have a
 * property and how it is set. LayoutNode first applies setDefaults, then setProperties, which
 * walks the property table rather than the file and asks the description for each value. Texts
 * pass through the numbering on the way, and a setter that answers false becomes a fault.
 */
#include "engine/ui/layoutproperties.h"

#include <algorithm>
#include <cstdlib>
#include <sstream>

#include "engine/ui/button.h"
#include "engine/ui/imageview.h"
#include "engine/ui/listview.h"
#include "engine/ui/loadingbar.h"
#include "engine/ui/text.h"

namespace engine {

namespace {

// Kinds

enum : unsigned {
  IsNode = 1,
  IsSprite = 2,
  IsWidget = 4,
  IsLayout = 8,
  IsImage = 16,
  IsText = 32,
  IsButton = 64,
  IsBar = 128,
  IsScroll = 256,
  IsList = 512,
  IsRoot = 1024
};
// These masks rest on IsRoot being the highest bit: anyKind is 2047, anyChild 1023 and anyWidget
// 2044. A new kind needs a bit of its own below IsRoot, which then has to double.
constexpr unsigned anyKind = 2 * IsRoot - 1, anyChild = IsRoot - 1, anyWidget = anyKind - IsNode - IsSprite,
                   scrolling = IsScroll | IsList, anyGround = IsLayout | scrolling | IsRoot,
                   withPicture = IsSprite | IsImage | IsButton | IsBar | anyGround;

// Gives the create functions, whose parameters and results differ, the one signature that the
// table holds.
template <class T>
RefPtr<Node> makeNode() {
  return T::create();
}
// Derived classes pass too: a Layout fits "widget".
template <class T>
bool isA(Node* node) {
  return dynamic_cast<T*>(node);
}
// LayoutKind::find hands out pointers into this array, so it has to last as long as the
// descriptions do.
const LayoutKind kinds[] = {
    {"node", IsNode, makeNode<Node>, isA<Node>},
    {"sprite", IsSprite, makeNode<Sprite>, isA<Sprite>},
    {"widget", IsWidget, makeNode<Widget>, isA<Widget>},
    {"layout", IsLayout, makeNode<Layout>, isA<Layout>},
    {"image", IsImage, makeNode<ImageView>, isA<ImageView>},
    {"text", IsText, makeNode<Text>, isA<Text>},
    {"button", IsButton, makeNode<Button>, isA<Button>},
    {"bar", IsBar, makeNode<LoadingBar>, isA<LoadingBar>},
    {"scroll", IsScroll, makeNode<ScrollView>, isA<ScrollView>},
    {"list", IsList, makeNode<ListView>, isA<ListView>},
};

// Kept out of the table because it shares the name "layout": find never answers it. Its own bit
// admits "define" and "include" and refuses what needs a parent, such as "at" and "pin".
const LayoutKind rootKind{"layout", IsRoot, makeNode<Layout>, isA<Layout>};

// Values

using Made = const LayoutNode&;
using Given = const LayoutValue&;

// Overload resolution prefers this to the template below, so each text that is read as a string
// has its "*" replaced.
bool read(Made made, Given value, std::string& out) {
  if (value.kind != LayoutValue::Text) return false;
  out = made.numbering.apply(value.text);
  return true;
}

template <class T>
bool read(Made, Given value, T& out) {
  return value.read(out);
}

/// A number, or a share of the whole: "50%".
bool readLength(Made made, Given value, float whole, float& out) {
  // A text has to be a number followed by exactly "%": with a whole of 640, "50%" gives 320, while
  // "50" and "%" fail. The output may already be written when this answers false, so callers must
  // drop it then.
  std::string share;
  if (!read(made, value, share)) return value.read(out);
  char* end = nullptr;
  out = std::strtof(share.c_str(), &end) / 100 * whole;
  return end != share.c_str() && std::string_view(end) == "%";
}

/// [x, y]
bool readPair(Made made, Given value, Size whole, float& x, float& y) {
  if (value.kind != LayoutValue::List || value.members.size() != 2) return false;
  return readLength(made, value.members[0].value, whole.width, x) &&
         readLength(made, value.members[1].value, whole.height, y);
}

/// "#rrggbb", "#rrggbbaa" or [r, g, b]
bool read(Made made, Given value, Color4B& out) {
  if (value.kind == LayoutValue::List) {
    std::vector<float> parts;
    if (!value.read(parts) || parts.size() != 3) return false;
    // Clamps before the conversion, so [300, -5, 12.7] becomes 255, 0 and 12.
    const auto byte = [&](size_t i) { return int(std::clamp(parts[i], 0.f, 255.f)); };
    out = {byte(0), byte(1), byte(2)};
    return true;
  }
  std::string digits;
  if (!read(made, value, digits) || (digits.size() != 7 && digits.size() != 9) || digits[0] != '#') return false;
  // strtoul would stop at a wrong character without a word, so the digits are checked first.
  if (digits.find_first_not_of("0123456789abcdefABCDEF", 1) != std::string::npos) return false;
  // The added "ff" makes a colour without alpha opaque: "#102030" is read as 102030ff. With nine
  // characters it falls outside the eight that are taken, so "#10203040" keeps its alpha of 64.
  const auto bits = std::strtoul((digits + "ff").substr(1, 8).c_str(), nullptr, 16);
  out = {int(bits >> 24 & 255), int(bits >> 16 & 255), int(bits >> 8 & 255), int(bits & 255)};
  return true;
}

// Properties

struct Word {
  // The axis is an index into the two results of words(), so it must be 0 or 1.
  const char* text;
  int axis, value;
};
/// At most one word for each axis.
template <size_t count>
bool words(const std::string& text, const Word (&known)[count], int (&out)[2]) {
  // An axis that no word names keeps what the caller put into out, which is how defaults work
  // here. Unknown words and two for one axis, as in "left right", answer false, perhaps after out
  // has been changed in part.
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
// One axis for all four, so that just one of them can be given.
const Word directionWords[] = {{"none", 0, ScrollNone},
                               {"vertical", 0, ScrollVertical},
                               {"horizontal", 0, ScrollHorizontal},
                               {"both", 0, ScrollBoth}};

bool setPictures(Made made, Given value, int pictureKind) {
  std::string name, pressed, disabled;
  if (!read(made, value, name)) return false;
  if (auto* sprite = made.as<Sprite>()) {
    if (pictureKind == PictureFile) return sprite->setPicture(name), true;
    sprite->setSpriteFrame(WidgetPicture::find(name, pictureKind));
  } else if (auto* button = made.as<Button>()) {
    for (auto [key, other] : {std::pair("pressed", &pressed), std::pair("disabled", &disabled)}) {
      // A button takes its three pictures in one call, so these two have no effect without
      // "picture" or "frame". A wrong type is ignored here because onlyText reports it under the
      // property's own name.
      if (auto* given = made.description.find(key)) read(made, *given, *other);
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

/// Reads what the setter takes, then calls it.
template <class Target, class T>
bool call(void (Target::*setter)(T), Made made, Given value) {
  // Setters may take a const reference; the bare type gives a variable to read into. On a wrong
  // value the setter isn't called and the node keeps what it had. The cast to Target isn't
  // checked, so the property's mask must admit just kinds that derive from it.
  std::remove_cvref_t<T> argument{};
  if (!read(made, value, argument)) return false;
  (made.as<Target>()->*setter)(argument);
  return true;
}
// Makes a plain function for the property table out of a member setter, with the argument type
// deduced in call.
template <auto setter>
bool set(Made made, Given value) {
  return call(setter, made, value);
}
template <class Target, class Pair>
bool setPair(void (Target::*setter)(Pair), Made made, Given value, Size whole) {
  // A share refers to `whole`, its width for x and its height for y, so each property passes what
  // 100% means for it.
  float x = 0, y = 0;
  if (!readPair(made, value, whole, x, y)) return false;
  (made.as<Target>()->*setter)({x, y});
  return true;
}
bool onlyText(Made, Given value) { return value.kind == LayoutValue::Text; }

// A null `set` marks a name that is allowed but not set here: LayoutReader deals with "define",
// "include", "kind", "repeat" and "from" itself.
struct Property {
  const char* name;
  unsigned kinds;
  bool (*set)(Made, Given);  // false: a value of a wrong type
};
/// In the order in which they are set: pictures give sizes and anchors, which the file may then replace.
const Property properties[] = {
    {"define", IsRoot, nullptr},
    {"include", IsRoot, nullptr},
    {"kind", anyChild, nullptr},
    {"repeat", anyChild, nullptr},
    {"from", anyChild, nullptr},
    {"picture", withPicture, [](Made made, Given value) { return setPictures(made, value, PictureFile); }},
    {"frame", withPicture, [](Made made, Given value) { return setPictures(made, value, PictureFrame); }},
    {"pressed", IsButton, onlyText},
    {"disabled", IsButton, onlyText},
    {"caps", IsImage | anyGround,
     [](Made made, Given value) {
       std::vector<float> at;
       if (!value.read(at) || at.size() != 4) return false;
       const Rect middle{at[0], at[1], at[2], at[3]};
       // setBackgroundCapInsets turns the nine patch on by itself; an image needs the extra call
       // below.
       if (auto* layout = made.as<Layout>()) return layout->setBackgroundCapInsets(middle), true;
       auto* image = made.as<ImageView>();
       image->setNinePatch(true);
       image->setCapInsets(middle);
       return true;
     }},
    {"fill", anyGround,
     [](Made made, Given value) {
       Color4B color;
       if (!read(made, value, color)) return false;
       // Not checked for null, so the kinds in anyGround, the scrolling ones included, have to
       // derive from Layout.
       auto* layout = made.as<Layout>();
       layout->setBackgroundSolid(true);
       layout->setBackgroundColor({color.r, color.g, color.b});
       layout->setBackgroundOpacity(color.a);
       return true;
     }},
    {"clip", anyGround,
     [](Made made, Given value) {
       bool clips = false;
       if (!value.read(clips)) return false;
       if (!made.as<ScrollView>()) made.as<Layout>()->setClipping(clips);  // those always clip
       return true;
     }},
    {"font", IsText, set<&Text::setFontName>},
    {"fontSize", IsText, set<&Text::setFontSize>},
    {"text", IsText, set<&Text::setString>},
    {"align", IsText,
     [](Made made, Given value) {
       std::string text;
       // A single word leaves the other axis at its default: "right" means right and top.
       int align[2] = {AlignLeft, AlignTop};
       if (!read(made, value, text) || !words(text, alignWords, align)) return false;
       made.as<Text>()->setAlign(align[0], align[1]);
       return true;
     }},
    {"size", anyKind, [](Made made, Given value) { return setPair(&Node::setContentSize, made, value, made.parent); }},
    {"percent", IsBar, set<&LoadingBar::setPercent>},
    {"direction", scrolling,
     [](Made made, Given value) {
       std::string text;
       // The second slot stays unused, but words() wants room for two axes.
       int direction[2] = {ScrollVertical, 0};
       if (!read(made, value, text) || !words(text, directionWords, direction)) return false;
       made.as<ScrollView>()->setDirection(direction[0]);
       return true;
     }},
    {"bar", scrolling, set<&ScrollView::setBarEnabled>},
    {"bounce", scrolling, set<&ScrollView::setBounce>},
    {"inner", scrolling,
     [](Made made, Given value) {
       // Shares are of the view's own size, which is why "size" stands earlier in the table. For a
       // view of 400 by 300, ["100%", "200%"] gives 400 by 600.
       return setPair(&ScrollView::setInnerContainerSize, made, value, made.node->getContentSize());
     }},
    {"anchor", anyKind,
     [](Made made, Given value) {
       // With a whole of 1, "50%" and 0.5 mean the same.
       return setPair(&Node::setAnchorPoint, made, value, {1, 1});
     }},
    {"at", anyChild,
     [](Made made, Given value) { return setPair<Node, Vec2>(&Node::setPosition, made, value, made.parent); }},
    {"pin", anyChild,
     [](Made made, Given value) {
       std::string text;
       // A given pin replaces both defaults: "wide" alone sets the vertical pin to Near even on a
       // layout that filled its parent.
       int pins[2] = {Pin::Near, Pin::Near};
       if (!read(made, value, text)) return false;
       if (!words(text == "full" ? "wide tall" : text, pinWords, pins)) return false;
       // setDefaults has made the pin for each child. The root has none, and the mask keeps this
       // property from it.
       made.node->pin->x = uint8_t(pins[0]);
       made.node->pin->y = uint8_t(pins[1]);
       return true;
     }},
    {"scale", anyKind,
     [](Made made, Given value) {
       Vec2 scale;
       // One number scales both axes; otherwise a pair is expected, where shares are allowed.
       if (value.read(scale.x)) {
         scale.y = scale.x;
       } else if (!readPair(made, value, {1, 1}, scale.x, scale.y)) {
         return false;
       }
       made.node->setScaleX(scale.x);
       made.node->setScaleY(scale.y);
       return true;
     }},
    {"rotation", anyKind, set<&Node::setRotation>},
    {"z", anyKind, set<&Node::setLocalZOrder>},
    {"tag", anyKind, set<&Node::setTag>},
    {"opacity", anyKind,
     [](Made made, Given value) {
       float opacity = 0;
       if (!value.read(opacity)) return false;
       // Clamped first, as a number beyond the range of uint8_t can't be converted reliably.
       made.node->setOpacity(uint8_t(std::clamp(opacity, 0.f, 255.f)));
       return true;
     }},
    {"color", anyKind,
     [](Made made, Given value) {
       Color4B color;
       if (!read(made, value, color)) return false;
       // Text takes the alpha as well; for other nodes it is dropped and "opacity" has to be used.
       if (auto* text = made.as<Text>()) return text->setTextColor(color), true;
       made.node->setColor({color.r, color.g, color.b});
       return true;
     }},
    {"cascade", anyKind,
     [](Made made, Given value) {
       bool cascades = false;
       if (!value.read(cascades)) return false;
       made.node->setCascadeOpacity(cascades);
       made.node->setCascadeColor(cascades);
       return true;
     }},
    {"touch", anyWidget, set<&Widget::setTouchEnabled>},
    {"swallow", anyWidget, set<&Widget::setSwallowTouches>},
    {"enabled", anyWidget, set<&Widget::setEnabled>},
    {"visible", anyKind, set<&Node::setVisible>},
};

}  // namespace

const LayoutKind* LayoutKind::find(std::string_view name) {
  // The view makes this a comparison of characters, not of pointers.
  const auto* found = std::ranges::find(kinds, name, &LayoutKind::name);
  return found == std::end(kinds) ? nullptr : found;
}

const LayoutKind* LayoutKind::root() { return &rootKind; }

const LayoutValue* LayoutDescription::find(std::string_view key) const {
  // The first layer that has the key wins with its whole value; lists and objects aren't merged
  // here.
  for (auto* layer : layers) {
    if (auto* value = layer->find(key)) return value;
  }
  return nullptr;
}

std::string LayoutNumbering::apply(std::string_view text) {
  std::string all;
  // Outside of repetitions "*" stays as it is; with the number 3, "item*" becomes "item3".
  for (const char c : text) c == '*' && !number.empty() ? all += number : all += c;
  // Counts the text after replacement, so that the reader can stop a file whose repetitions swell
  // it.
  bytes += all.size();
  return all;
}

void LayoutNode::setDefaults() const {
  const unsigned kind = description.kind->bit;
  node->setCascadeOpacity(true);
  node->setCascadeColor(true);
  if (auto* text = as<Text>()) text->setFontSize(18);
  if (auto* view = as<ScrollView>()) view->setBarEnabled(false);
  // Returns before the pin is made: the root has no parent to be fitted to.
  if (kind == IsRoot) return node->setContentSize({1280, 720});
  // Layouts and scrolling views without a "size" take that of the parent and grow with it. Giving
  // one, even in a definition, pins them to the near edges instead.
  const bool fillsParent = (kind & (IsLayout | scrolling)) && !description.find("size");
  if (fillsParent) node->setContentSize(parent);
  const uint8_t edge = fillsParent ? Pin::Both : Pin::Near;
  // The parent's size in the file is what a later refit measures growth against.
  node->pin = Pin{edge, edge, parent};
}

std::vector<std::string> LayoutNode::setProperties() const {
  std::vector<std::string> faults;
  for (auto& property : properties) {
    if (!property.set || !(description.kind->bit & property.kinds)) continue;
    const auto* value = description.find(property.name);
    // A wrong value is reported and the loop goes on, so one mistake doesn't cost the node its
    // other properties.
    if (!value || property.set(*this, *value)) continue;
    faults.push_back(std::string(property.name) + ": wrong value" +
                     (value->text.empty() ? "" : " \"" + value->text + '"'));
  }
  return faults;
}

bool LayoutNode::mayHave(std::string_view name) const {
  return std::ranges::any_of(properties, [&](const Property& property) {
    // Names with a null `set` count as well, or "kind" and "repeat" would be reported as unknown.
    return name == property.name && (description.kind->bit & property.kinds);
  });
}

}  // namespace engine
