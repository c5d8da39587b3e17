/*
 * Turns one chat message into labels on coloured grounds and answers the mouse or a finger on
 * them. setMessage keeps the message first, because colours, name and later clicks are read from
 * it. An ordinary line is built as one string, measured and broken into rows; then the grounds are
 * laid, and the speaker is cut off the first row again to become labels of its own. A line of many
 * colours comes as JSON and is broken character by character instead. Widths are measured at the
 * screen's scale and divided by it before anything is placed.
 */
#include "ui/common/chat/MessageContainer.h"

#include <algorithm>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "base/WordWrap.h"
#include "data/StringConfigMgr.h"
#include "engine/base/utf8.h"
#include "engine/gfx/font.h"
#include "engine/io/json.h"
#include "model/ModelManager.h"
#include "model/hud/PanelModel.h"
#include "scene/ClassicListener.h"
#include "widget/GSpriteTool.h"
#include "widget/UITools.h"
#include "widget/button/Meant.h"
#include "world/GGameMgr.h"

using namespace engine;
using GASSIST::GSpriteTool;
using GASSIST::StringTool;

namespace GGAME {

namespace {

struct TypeColors {
  Color4B text = color::black;
  Color3B background = color::white;
};

// The table is read by the number of the type, so its order has to be that of MessageTypeEnum. A
// number beyond the end, or a negative one, which the cast makes huge, gets black on white.
const TypeColors& colorsOf(MessageTypeEnum type) {
  static const Color4B green{0, 89, 0};
  static const TypeColors ofTypes[] = {
      {},                                    // MSG_SAY
      {color::white, color::red},            // MSG_SYSTEM
      {color::black, color::yellow},         // MSG_SHOUT
      {color::blue},                         // MSG_RESERVED_3
      {color::blue},                         // MSG_PRIVATE_IN
      {{82, 151, 255}},                      // MSG_PRIVATE_OUT
      {green},                               // MSG_TIP
      {green},                               // MSG_GUILD
      {color::blue},                         // MSG_RESERVED_8
      {color::white, color::blue},           // MSG_BROADCAST
      {{66, 73, 0}},                         // MSG_TEAM
      {color::white, Color3B{227, 23, 129}}  // MSG_SOUND
  };
  static const TypeColors plain;
  return size_t(type) < std::size(ofTypes) ? ofTypes[type] : plain;
}

void fill(Layout* ground, Color3B color) {
  ground->setBackgroundSolid(true);
  ground->setBackgroundColor(color);
}

/// A label would begin a line of its own, in the middle of the next one.
std::string withoutLineBreaks(std::string text) {
  std::replace(text.begin(), text.end(), '\n', ' ');
  return text;
}

}  // namespace

// What each type says

bool MessageContainer::specialName(MessageTypeEnum type) {
  // A type that is missing here gets no speaker: getName and getFullPrefix return nothing for it,
  // and createSpeaker makes no labels.
  switch (type) {
    case MSG_SAY:
    case MSG_SHOUT:
    case MSG_PRIVATE_IN:
    case MSG_PRIVATE_OUT:
    case MSG_GUILD:
    case MSG_TEAM:
    case MSG_SOUND:
      return true;
    default:
      return false;
  }
}

std::string MessageContainer::getPrefix(const Message& message) {
  switch (message.type) {
    case MSG_SHOUT:
      return "(!)";
    case MSG_PRIVATE_OUT:
      return ChatPrefix::privateLine;
    case MSG_GUILD:
      return GSET::text(TextKey::msg_guild);
    case MSG_TEAM:
      return GSET::text(TextKey::msg_team);
    default:
      return "";
  }
}

std::string MessageContainer::getName(const Message& message) {
  if (!specialName(message.type)) return "";
  return message.type == MSG_PRIVATE_OUT ? message.target : message.name;
}

// The prefix and the name have to come first and in this order, because createSpeaker cuts them
// off again by their length. A shout by Bob begins with "(!)Bob:", a whisper from him at level 7
// with "Bob [7", the word for level and "]=>".
std::string MessageContainer::getFullPrefix(const Message& message) {
  if (!specialName(message.type)) return "";
  const std::string speaker = getPrefix(message) + getName(message);
  switch (message.type) {
    case MSG_PRIVATE_IN:
      return speaker + " [" + std::to_string(message.level) + GSET::text(TextKey::level) + "]=>";
    case MSG_PRIVATE_OUT:
      return speaker + " ";
    case MSG_GUILD:
    case MSG_TEAM:
      return message.name.empty() ? speaker : speaker + ":";
    default:
      return speaker + ":";
  }
}

Color4B MessageContainer::getTextColorByType(MessageTypeEnum type) const {
  return type == MSG_CUSTOM_COLOR ? message_.textColor : colorsOf(type).text;
}

Color3B MessageContainer::getBackgroundByType(MessageTypeEnum type) const {
  return type == MSG_CUSTOM_COLOR ? message_.backgroundColor : colorsOf(type).background;
}

// Its parts

bool MessageContainer::init() {
  if (!Layout::init()) return false;
  fontSize_ = GGameMgr::isMobile() ? 18 : 12;
  rowHeight_ = fontSize_ + 2;
  scale_ = UITools::getQuorinScale();
  setCascadeColor(true);
  setCascadeOpacity(true);
  if (!GGameMgr::isMobile()) listenToMouse();
  return true;
}

void MessageContainer::setMessage(const Message& message, float width) {
  // A whisper is shown even when it is empty, since its prefix still names the other player. Any
  // other empty message leaves the widget without height, by which RecentLines knows that it can
  // drop it.
  if (message.content.empty() && message.type != MSG_PRIVATE_IN && message.type != MSG_PRIVATE_OUT) return;
  message_ = message;
  if (message.type == MSG_COLORFUL) return createColorful(width);
  const std::string text = withoutLineBreaks(getFullPrefix(message) + message.content);
  // With font size 12, scale 1.5 and width 300 the text is measured at size 18 against 450; a row
  // 450 wide then counts as 300.
  LabelSize layout = StringTool::stringSize(text, fontSize_ * scale_, int(width * scale_));
  layout.size.width /= scale_;
  createBackground(layout);
  createContent(layout);
}

float MessageContainer::widthOf(Str text) const {
  return float(StringTool::stringWidth(text, fontSize_ * scale_)) / scale_;
}

void MessageContainer::createBackground(const LabelSize& layout) {
  const auto rows = float(layout.lines.size());
  const float width = layout.size.width;
  setContentSize({width, rowHeight_ * rows});
  // One row uses the widget itself as its ground. With more, y grows upwards: three rows of 14
  // give an upper ground from 14 to 42 in full width and a lower one from 0 to 14, only as wide as
  // the last text, so inLineArea leaves out the empty place beside it.
  if (rows == 1) {
    grounds_ = {this};
  } else {
    const float lastWidth = widthOf(layout.lines.back());
    grounds_ = {addGround({0, rowHeight_, width, rowHeight_ * (rows - 1)}), addGround({0, 0, lastWidth, rowHeight_})};
  }
  const Color3B color = getBackgroundByType(message_.type);
  for (auto* ground : grounds_) {
    // On the desktop white is not painted, so that the ground of the list shows through.
    if (GGameMgr::isMobile() || color != color::white) fill(ground, color);
    if (GGameMgr::isMobile() && !passive) {
      UITools::addNodeClickListener(ground, deliberately([this] { sendPrivateChatName(); }));
    }
  }
}

void MessageContainer::createContent(const LabelSize& layout) {
  const Color4B color = getTextColorByType(message_.type);
  std::string line = layout.lines.front();
  // createSpeaker shortens the line, so it has to run before the rest is added; the rest starts
  // where the name ends.
  const float top = getContentSize().height, left = createSpeaker(line, top);
  addText(line, {left, top}, color, 10);
  for (size_t i = 1; i < layout.lines.size(); ++i) {
    addText(layout.lines[i], {0, top - rowHeight_ * float(i)}, color, 10 + int(i));
  }
}

/// Takes what stands before and in the name off the line, as labels of their own. Answers how wide they are.
float MessageContainer::createSpeaker(std::string& line, float top) {
  float left = 0;
  const auto take = [&](Str part, int z) -> Label* {
    // The cut goes by length, not by content: from "(!)Bob:hello" it takes "(!)", then "Bob", and
    // leaves ":hello". If the name runs on into the next row, only its part in the first row
    // becomes the label.
    const std::string text = line.substr(0, part.size());
    if (text.empty()) return nullptr;
    line.erase(0, text.size());
    auto* label = addText(text, {left, top}, getTextColorByType(message_.type), z);
    left += widthOf(text);
    return label;
  };
  if (!specialName(message_.type)) return 0;
  take(getPrefix(message_), 8);
  nameLabel_ = take(getName(message_), 9);
  if (nameLabel_ && GGameMgr::isMobile() && !passive) createNameTouchArea();
  return left;
}

void MessageContainer::createNameTouchArea() {
  const Rect box = nameLabel_->boundingBox();
  auto area = Widget::create();
  UITools::_updateNodeUIPointAnchorSize(area, box.x, box.y, 0, 0, box.width, box.height);
  addChild(area, 9);
  const auto highLight = [this](bool on) { return [this, on](Widget*) { highLightName(on); }; };
  UITools::addNodeTouchListener(area, highLight(true), {}, highLight(false));
  area->setClickListener(deliberately([this, name = area.get()] {
    // The listener is looked up at the tap, so it may be set after the message. The menu gets the
    // middle of the name's right edge as its place.
    const Size size = name->getContentSize();
    if (listener) listener->showDialog(message_, name->toWorld({size.width, size.height / 2}));
  }));
}

Layout* MessageContainer::addGround(Rect box) {
  auto* ground = UITools::createLayout(this);
  UITools::_updateNodeUIPointAnchorSize(ground, box.x, box.y, 0, 0, box.width, box.height);
  return ground;
}

Label* MessageContainer::addText(Str text, Vec2 upperLeft, Color4B color, int z) {
  auto label = Label::create(text, fontPath, fontSize_);
  label->setTextColor(color);
  label->setAnchorPoint({0, 1});
  label->setPosition(upperLeft);
  addChild(label, z);
  UITools::rectifyLabelFont(label);
  return label;
}

// Lines of many colours: a list of texts, each with its own

namespace {

/// What of a text stands in one row.
struct Piece {
  std::string text;
  Color3B color, ground;
  int row = 0, left = 0, width = 0;
};

/// Breaks a text into rows, from the end of the piece before on.
void addPieces(std::vector<Piece>& pieces, Str text, Piece next, float fontSize, int maxWidth) {
  // The text goes on in the row and at the place where the last piece ended, so a change of colour
  // breaks no line.
  if (!pieces.empty()) {
    next.row = pieces.back().row;
    next.left = pieces.back().left + pieces.back().width;
  }
  for (size_t from = 0, to = 0; from < text.size(); from = to) {
    const int width = Fonts::charWidth(fontPath, fontSize, nextCodePoint(text, to));
    const int right = next.left + next.width;
    // At maxWidth 100 with 90 used, a character that needs 12 starts the next row at 0. The test
    // for right > 0 keeps a character wider than the whole row in the row it begins; else an empty
    // row would come before it.
    if (right > 0 && right + GBASE::roomNeededAt(text, from, fontSize, maxWidth) > maxWidth) {
      if (next.width > 0) pieces.push_back(next);
      next = {"", next.color, next.ground, next.row + 1};
    }
    next.text.append(text, from, to - from);
    next.width += width;
  }
  if (!next.text.empty()) pieces.push_back(next);
}

}  // namespace

/// A colour that a text doesn't name is that of the text before.
void MessageContainer::createColorful(float width) {
  const Json texts(message_.content);
  std::vector<Piece> pieces;
  Piece next{.color = color::black};
  for (int i = 0; i < texts.size(); ++i) {
    Json entry;
    std::string content;
    if (!texts.Get(i, entry)) continue;
    // The colours are read into next before the content is checked, so an entry without content
    // adds no piece but still colours those after it.
    entry.Get("r", next.color.r), entry.Get("g", next.color.g), entry.Get("b", next.color.b);
    entry.Get("br", next.ground.r), entry.Get("bg", next.ground.g), entry.Get("bb", next.ground.b);
    if (entry.Get("content", content))
      addPieces(pieces, withoutLineBreaks(content), next, fontSize_ * scale_, int(width * scale_));
  }
  // Rows only grow from piece to piece, so the last one tells how many there are. Without pieces
  // one empty row remains.
  const int rows = pieces.empty() ? 1 : pieces.back().row + 1;
  setContentSize({width, rowHeight_ * float(rows)});
  for (const Piece& piece : pieces) {
    // Row 0 is the highest: of three rows of 14 it has its bottom at 28. These grounds are not
    // kept in grounds_, so inLineArea finds none of them.
    const float left = float(piece.left) / scale_, bottom = rowHeight_ * float(rows - 1 - piece.row);
    fill(addGround({left, bottom, float(piece.width) / scale_, rowHeight_}), piece.ground);
    addText(piece.text, {left, bottom + rowHeight_ - 1}, piece.color, 10);
  }
}

// The player behind the line

const std::string& MessageContainer::speaker() const {
  return message_.type == MSG_PRIVATE_OUT ? message_.target : message_.name;
}

void MessageContainer::sendPrivateChatName() {
  const std::string name = speaker();
  ClassicListener::getInstance()->privateChat(name);
  GMODEL::ModelManager::getInstance()->getPanelModel()->privateChat(name);
}

void MessageContainer::highLightName(bool on) {
  if (!nameLabel_) return;
  nameLabel_->setBold(on);
  nameLabel_->setUnderline(on);
}

// The mouse

namespace {

/// Whose line a button went down on, and when: another one of his may have moved there until it comes up.
struct Press {
  std::string speaker;
  int64_t time = 0;
  bool operator==(const Press&) const = default;
} lastPress;

}  // namespace

void MessageContainer::listenToMouse() {
  listen(MouseHandlers{.down =
                           [this](MouseEvent* event) {
                             // lastPress is shared by all lines, so the line that gets the release
                             // can compare it without having been the one pressed.
                             if (inNameArea(event) || inLineArea(event)) lastPress = {speaker(), Input::pressTime()};
                             if (!inNameArea(event) && listener) listener->dismissDialog(event);
                           },
                       .up = [this](MouseEvent* event) { onMouseUp(event); },
                       .move = [this](MouseEvent* event) { highLightName(inNameArea(event)); }});
}

void MessageContainer::onMouseUp(MouseEvent* event) {
  // The press time ties the release to its press: a button let go on another line of the same
  // player still counts, one on another player's line doesn't.
  if (lastPress != Press{speaker(), Input::pressTime()} || !isMeantFor(this)) return;
  const bool onName = inNameArea(event);
  if (event->button == 1 && onName && listener) listener->showDialog(message_, event);
  if (event->button == 0 && (onName || inLineArea(event))) sendPrivateChatName();
}

// The list decides whether the mouse is over its visible part, so lines scrolled out of it don't
// answer. A line without a list accepts everything.
bool MessageContainer::isAccepted(MouseEvent* event) const { return !listener || listener->captureMouseEvent(event); }

bool MessageContainer::inNameArea(MouseEvent* event) const {
  return isAccepted(event) && GSpriteTool::worldPosInNode(nameLabel_, event->location());
}

bool MessageContainer::inLineArea(MouseEvent* event) const {
  return isAccepted(event) && std::any_of(grounds_.begin(), grounds_.end(), [&](Layout* ground) {
           return GSpriteTool::worldPosInNode(ground, event->location());
         });
}

}  // namespace GGAME
