/*
 * Edits wrapped text that it draws itself, one label for each line. The text is a single run of
 * characters addressed by offset; wrap cuts it into lines, and caret and anchor are places, a line
 * and a column, that hold only for the current lines. Changes go through replace, which wraps,
 * redraws and then sets the caret. Typed input waits briefly in pendingInput_, while a composition
 * is put into the text and taken out again from a saved copy.
 */
#include "widget/text/GMyMultiEdit.h"

#include <ranges>

#include "widget/text/Blocks.h"

using namespace engine;

namespace CE {
namespace {

Node* addLayer(Node* parent, int z) {
  const auto layer = Node::create();
  parent->addChild(layer, z);
  return layer;
}

}  // namespace

RefPtr<GMyMultiEdit> GMyMultiEdit::create(Str text, Str fontName, float fontSize, float width, float height,
                                          Color4B backgroundColor, Color4B selectionColor, Color4B textColor) {
  auto edit = engine::create<GMyMultiEdit>();
  if (!edit) return nullptr;
  paintBlock(*edit, {width, height}, backgroundColor);
  edit->selectionColor_ = selectionColor;
  // Not a child, so it isn't drawn: it measures text and holds the font and colour for the lines.
  edit->ruler_ = Label::create("", fontName, fontSize);
  edit->ruler_->setTextColor(textColor);
  edit->coverLayer_ = addLayer(edit, 0);
  edit->lineLayer_ = addLayer(edit, 1);
  edit->cursor_ = addBlock(edit, {2, edit->lineHeight()}, textColor, 30);
  edit->passKeys = {key::LeftCtrl, key::RightCtrl, key::RightAlt, key::LeftAlt};
  // Comes after the size, ruler, layers and cursor, since it wraps and draws with them.
  edit->setString(text);
  edit->blink_.setAction(GEditAction::Blink, 0.25f);
  edit->scheduleUpdate();
  return edit;
}

// The text

void GMyMultiEdit::setString(Str text) {
  // Waiting input and a running composition belong to the old text and would end up in the new
  // one.
  pendingInput_.clear();
  composed_ = 0;
  replace(0, text_.length(), text);
}

void GMyMultiEdit::replace(int from, int count, Str inserted) {
  text_.erase(from, count);
  text_.insert(from, inserted);
  wrap();
  updateDisplay();
  // Comes after wrap, because placeOf searches the new lines. The length is in characters, not
  // bytes.
  moveCaret(placeOf(from + Utf8Text(inserted).length()));
}

std::string GMyMultiEdit::getSelectedString() const {
  const auto [from, to] = std::minmax({offsetOf(anchor_), offsetOf(caret_)});
  std::string selected;
  for (char byte : text_.sub(from, to - from)) {
    // A line break is handed out as "\r\n", and a "\r" already in the text is dropped.
    if (byte == '\n') selected += '\r';
    if (byte != '\r') selected += byte;
  }
  return selected;
}

void GMyMultiEdit::doSelectAll() {
  anchor_ = {};
  moveCaret(textEnd, true);
}

void GMyMultiEdit::doDelete() {
  const auto [from, to] = std::minmax({offsetOf(anchor_), offsetOf(caret_)});
  if (from < to) replace(from, to - from, "");
}

void GMyMultiEdit::insertText(const char* bytes, size_t length) {
  if (!getFocus()) return;
  doDelete();
  pendingInput_.append(bytes, length);
  // Each call restarts the delay, so a burst of input is joined and wrapped once.
  input_.setAction(GEditAction::ApplyInput, 0.02f);
}

void GMyMultiEdit::applyInput() {
  input_.clearAction();
  std::erase(pendingInput_, '\r');
  const Utf8Text typed(std::exchange(pendingInput_, {}));
  // With room for 2 characters, "abcd" goes in as "ab". The selection is gone already, removed by
  // insertText.
  const int room = maxLength - text_.length();
  if (typed.length() > 0 && room > 0) replace(offsetOf(caret_), 0, typed.sub(0, room));
}

/// It stands where it will be typed, and gives way to what is.
void GMyMultiEdit::composing(Str utf8) {
  DrawnEdit::composing(utf8);
  if (composed_ == 0 && utf8.empty()) return;
  if (composed_ == 0) {
    // Waiting input has to be in the copy, or restoring it would lose that input.
    applyInput();
    typed_ = {text_, caret_, anchor_};
  }
  composed_ = Utf8Text(utf8).length();
  // Each step starts again from the copy: after "ab", composing "k" and then "ka" gives "abka",
  // not "abkka". An empty composition leaves the copy as it was, with its selection.
  text_ = typed_.text;
  wrap();
  caret_ = typed_.caret;
  anchor_ = typed_.anchor;
  if (composed_ == 0) return updateDisplay(), updateCursor();
  const auto [from, to] = std::minmax({offsetOf(anchor_), offsetOf(caret_)});
  replace(from, to - from, utf8);
}

void GMyMultiEdit::update(float dt) {
  // Comes before the base's update, which may press a held key or, by ending the focus, destroy
  // the editor.
  if (getFocus() && input_.update(dt)) applyInput();
  DrawnEdit::update(dt);
}

// Keys

void GMyMultiEdit::takeEnter() {
  // Wrapped lines count too: a height of 100 with lines of 18 takes 5, and Enter then does
  // nothing.
  if (int(lines_.size()) < int(getContentSize().height / lineHeight())) insertText("\n", 1);
}

void GMyMultiEdit::press(Key key) {
  const int offset = offsetOf(caret_);
  switch (key) {
    case GEditAction::Left:
      return moveCaret(placeOf(std::max(offset - 1, 0)));
    case GEditAction::Right:
      return moveCaret(placeOf(offset + 1));
    case GEditAction::Up:
    case GEditAction::Down:
      // May name a line or column that doesn't exist; moveCaret clamps it.
      return moveCaret({caret_.line + (key == GEditAction::Up ? -1 : 1), caret_.column});
    case GEditAction::Delete:
      if (anchor_ != caret_) return doDelete();
      if (offset < text_.length()) replace(offset, 1, "");
      return;
    default:
      if (offset > 0) replace(offset - 1, 1, "");
  }
}

// Lines and places

float GMyMultiEdit::widthOf(int from, int count) const {
  if (count <= 0) return 0;
  ruler_->setString(text_.sub(from, count));
  return ruler_->getContentSize().width;
}

int GMyMultiEdit::fitting(int from, int count, float width) const {
  const auto lengths = std::views::iota(1, std::clamp(int(width), 0, count) + 1);  // none is narrower than a point
  // Finds the longest fit by halving, as width grows with length: characters 12 wide in a width of
  // 50 give 4.
  return int(std::ranges::partition_point(lengths, [&](int length) { return widthOf(from, length) <= width; }) -
             lengths.begin());
}

void GMyMultiEdit::wrap() {
  lines_.clear();
  // The bound includes the text's end, so an empty text or a final break still gets a line and
  // lines_ isn't left empty: "ab\n" gives {0, 2} and {3, 0}.
  for (int start = 0, end = 0; start <= text_.length(); start = ++end) {
    while (end < text_.length() && text_.codePoint(end) != '\n') ++end;
    do {
      // At least one character is taken, or a very narrow box would loop forever; an empty line
      // still gets 0.
      const int length = std::min(std::max(fitting(start, end - start, getContentSize().width), 1), end - start);
      lines_.push_back({start, length});
      start += length;
    } while (start < end);
  }
}

GMyMultiEdit::Place GMyMultiEdit::clamped(Place place) const {
  const int line = std::clamp(place.line, 0, int(lines_.size()) - 1);
  return {line, std::clamp(place.column, 0, lines_[size_t(line)].length)};
}

/// Where a line is wrapped, its end.
GMyMultiEdit::Place GMyMultiEdit::placeOf(int offset) const {
  const auto line = std::ranges::find_if(lines_, [=](Line one) { return offset <= one.start + one.length; });
  return line == lines_.end() ? textEnd : Place{int(line - lines_.begin()), offset - line->start};
}

GMyMultiEdit::Place GMyMultiEdit::placeAt(Vec2 point) const {
  constexpr float tolerance = 3;
  const int line = std::max(0, int((getContentSize().height - point.y) / lineHeight()));
  if (line >= int(lines_.size())) return textEnd;
  // The tolerance favours the next gap: with characters 12 wide, a click at 10 lands after the
  // first, one at 8 before it.
  return {line, fitting(lines_[size_t(line)].start, lines_[size_t(line)].length, point.x + tolerance)};
}

Vec2 GMyMultiEdit::pointOf(Place place) const {
  return {widthOf(lines_[size_t(place.line)].start, place.column),
          getContentSize().height - lineHeight() * float(place.line) - lineSpacing / 2};
}

// Drawing

void GMyMultiEdit::moveCaret(Place to, bool selects) {
  caret_ = clamped(to);
  // The anchor is the fixed end of a selection; when it equals the caret, nothing is selected.
  if (!selects) anchor_ = caret_;
  updateCursor();
}

void GMyMultiEdit::updateDisplay() {
  lineLayer_->removeAllChildren();
  for (int i = 0; const Line line : lines_) {
    const auto label = Label::create(text_.sub(line.start, line.length), ruler_->fontName(), ruler_->fontSize());
    label->setTextColor(ruler_->textColor());
    label->setAnchorPoint({0, 0.5f});
    label->setPosition(pointOf({i++, 0}) - Vec2{0, lineHeight() / 2});
    lineLayer_->addChild(label);
  }
}

void GMyMultiEdit::updateCursor() {
  cursor_->setVisible(getFocus());
  cursor_->setPosition(pointOf(caret_));
  coverLayer_->removeAllChildren();
  // The covers are already removed, so an editor without focus shows no selection.
  if (!getFocus()) return;
  if (anchor_ != caret_) cover(std::min(anchor_, caret_), std::max(anchor_, caret_), lineHeight(), selectionColor_);
  // The caret stands behind the composition, so counting back composed_ characters finds its start
  // for the underline.
  if (composed_ > 0) cover(placeOf(offsetOf(caret_) - composed_), caret_, 1, ruler_->textColor());
  const Size size = cursor_->getContentSize();
  if (isOnStage()) TextInput::showCaret(cursor_->worldTransform().bounds({0, 0, size.width, size.height}));
}

void GMyMultiEdit::cover(Place first, Place last, float height, Color4B color) {
  for (int line = first.line; line <= last.line; ++line) {
    // The first and last lines are covered in part, those between from start to end. A width of at
    // least 1 keeps an empty line visible.
    const Vec2 from = pointOf(std::max(first, Place{line, 0})),
               to = pointOf(std::min(last, clamped({line, INT32_MAX})));
    addBlock(coverLayer_, {std::max(to.x - from.x, 1.f), height}, color)
        ->setPosition(from - Vec2{0, lineHeight() - height});
  }
}

}  // namespace CE
