/*
 * Lets the user edit a line or a paragraph of text. EditBox is the widget and hands nearly
 * everything to its Editor, which holds the text, the caret and the selection and is also what the
 * input method talks to. Keys and typed text change the Editor's state, and arrange() then derives
 * from it the shown string, the scrolling and the rectangles that draw() paints. So whatever
 * changes that state has to end in arrange(). The delegate is told after that, and the box is held
 * meanwhile because the delegate may let go of it.
 */
#include "engine/ui/editbox.h"

#include <algorithm>
#include <cmath>

#include "engine/base/clock.h"
#include "engine/base/utf8.h"
#include "engine/gfx/font.h"
#include "engine/gfx/renderer.h"
#include "engine/ui/text.h"

namespace engine {

namespace {
constexpr float inset = 2, caretWidth = 2;
constexpr int64_t blink = 500;
constexpr Color4B edgeColor{29, 22, 19}, selectionColor{61, 120, 173, 160};

// Takes a rectangle in the node's own coordinates. Each corner is transformed by itself, so the
// box turns and scales with the node. Of the node's colour only the alpha counts.
void drawBox(const Node& node, Renderer& renderer, Rect own, Color4B color) {
  const Affine& world = node.worldTransform();
  color.a = multiplied(color.a, node.shownColor().a);
  const auto corner = [&](float x, float y) {
    const Vec2 at = world.apply({own.x + x * own.width, own.y + y * own.height});
    return Vertex{{at.x, at.y, 0}, color, {}};
  };
  renderer.drawQuad(nullptr, nullptr, blendNormal, {corner(0, 1), corner(1, 1), corner(0, 0), corner(1, 0)});
}
}  // namespace

/// The text and what happens to it. Places in it are counted in characters.
struct EditBox::Editor : IMEDelegate {
  explicit Editor(EditBox& owner) : box(owner) {}

  bool isOpen() const { return TextInput::attached() == this; }
  bool isSingleLine() const {
    // With a line height of 20, a box 39 high has one line and one 40 high has several. A new size
    // or font size can therefore switch between the two.
    return mode != InputAny || box.getContentSize().height < 2 * float(Fonts::lineHeight(label->fontSize()));
  }

  // Where things are

  /// As it is shown: masked, in one line, and with what the input method is still composing.
  std::string shownText() const {
    // The composition stands at the caret without being part of the text: "ab" with the caret at 1
    // and "x" being composed shows "axb".
    std::string shown = text.sub(0, caret) + composition + text.sub(caret);
    // One star for each character, and below one space for each line break, keep the count, so
    // that places in the text also fit the shown string.
    if (password) return std::string(size_t(Utf8Text(shown).length()), '*');
    if (isSingleLine()) std::replace(shown.begin(), shown.end(), '\n', ' ');
    return shown;
  }

  struct Place {
    size_t line;
    float x;  // from the left of the text
  };
  /// Of a character of the shown text.
  Place placeOf(int character) const {
    // The lines belong to the string last set in the label, so arrange() sets that before it asks
    // for places. There must be at least one line. If lines start at bytes 0 and 6, byte 6 is the
    // start of the second and byte 5 still belongs to the first.
    const Utf8Text shown(label->getString());
    const size_t byte = shown.sub(0, character).size();
    auto& lines = label->lines();
    size_t line = lines.size() - 1;
    while (line > 0 && lines[line].from > byte) --line;
    const std::string before = shown.str().substr(lines[line].from, byte - lines[line].from);
    return {line, float(Fonts::textWidth(label->fontName(), label->fontSize(), before))};
  }
  int characterAt(Place place) const {
    const std::string shown = label->getString();
    // A line beyond the end counts as the last one, so callers need not check how far down they
    // are.
    const auto& line = label->lines()[std::min(place.line, label->lines().size() - 1)];
    size_t byte = line.from;
    for (float x = 0; byte < line.to;) {
      size_t next = byte;
      const float width = float(Fonts::charWidth(label->fontName(), label->fontSize(), nextCodePoint(shown, next)));
      // The nearer side of a character wins. With characters 10 wide, x = 14 gives place 1 and x =
      // 16 gives place 2.
      if (x + width / 2 > place.x) break;
      x += width;
      byte = next;
    }
    return Utf8Text(shown.substr(0, byte)).length();
  }
  Rect boxOf(Place place, float width) const {
    const float height = float(Fonts::lineHeight(label->fontSize()));
    const Vec2 corner = label->position();
    const float top = corner.y + label->getContentSize().height;
    return {corner.x + place.x, top - float(place.line + 1) * height, width, height};
  }
  // While composing, the caret is shown behind the composition, though the text's own caret stays
  // in front of it.
  int caretShown() const { return caret + Utf8Text(composition).length(); }

  /// Shows the text as it is now, moved so that the caret is in view.
  void arrange() {
    const Size size = box.getContentSize();
    const bool oneLine = isSingleLine();
    const float width = std::max(0.f, size.width - 2 * inset);
    // Width 0 is kept for the single line; a box of several lines passes at least 1, however
    // narrow it is.
    label->setArea({oneLine ? 0 : std::max(width, 1.f), 0});
    label->setString(shownText());
    holder->setVisible(label->getString().empty());
    const float lineHeight = float(Fonts::lineHeight(label->fontSize()));
    const Size whole = label->getContentSize();
    const Place at = placeOf(caretShown());
    if (oneLine) {
      const float most = std::max(0.f, whole.width + caretWidth - width);
      // Scrolls no further than the caret needs. With a width of 100, a text of 200 and the caret
      // at 150, a scroll of 0 becomes 52, which puts the caret at the right edge. The inner max
      // keeps the bounds in order when the box is narrower than the caret, as std::clamp demands.
      scrolled.x = std::clamp(scrolled.x, at.x + caretWidth - width, std::max(at.x, at.x + caretWidth - width));
      scrolled = {std::clamp(scrolled.x, 0.f, most), 0};
      label->setPosition(inset - scrolled.x, std::floor((size.height - lineHeight) / 2));
    } else {
      // Seeing at least one line keeps the lower bound of the next clamp from passing the upper
      // one.
      const float top = float(at.line) * lineHeight, seen = std::max(size.height - 2 * inset, lineHeight);
      scrolled.y = std::clamp(scrolled.y, top + lineHeight - seen, top);
      scrolled = {0, std::clamp(scrolled.y, 0.f, std::max(0.f, whole.height - seen))};
      label->setPosition(inset, size.height - inset - whole.height + scrolled.y);
    }
    const float holderHeight = holder->getContentSize().height;
    holder->setPosition(inset,
                        oneLine ? std::floor((size.height - holderHeight) / 2) : size.height - inset - holderHeight);
    // Restarts the blinking, so the caret is visible right after each change or move.
    edited = Clock::now();
    // Comes after the label is placed, because the rectangles are reckoned from its position.
    mark(at);
    if (isOpen() && box.isOnStage()) TextInput::showCaret(box.worldTransform().bounds(caretBox));
  }

  /// Where the caret, the selection and the line under a composition are.
  void mark(Place caretPlace) {
    caretBox = boxOf(caretPlace, caretWidth);
    const auto [from, to] = std::minmax(caret, anchor);
    const Place first = placeOf(from), last = placeOf(to);
    selection.clear();
    // One rectangle for each line touched: the first starts at the selection, the last ends with
    // it, and those between span their whole line. An empty selection leaves the list empty.
    for (size_t line = first.line; from != to && line <= last.line; ++line) {
      const float left = line == first.line ? first.x : 0;
      const float right = line == last.line ? last.x : label->lines()[line].width;
      selection.push_back(boxOf({line, left}, right - left));
    }
    const Place start = placeOf(caret);
    // If the composition began on an earlier line, only its part on the caret's line is
    // underlined, from the left edge.
    const float left = start.line == caretPlace.line ? start.x : 0;
    underline = boxOf({caretPlace.line, left}, composition.empty() ? 0 : caretPlace.x - left);
    underline.height = 1;
  }

  void draw(Renderer& renderer) const {
    // The selection lies under the letters, and the underline and caret are painted over them. All
    // three show only while the box has the input.
    if (isOpen()) {
      for (const Rect part : selection) drawBox(box, renderer, part, selectionColor);
    }
    holder->visit(renderer);
    label->visit(renderer);
    if (!isOpen()) return;
    drawBox(box, renderer, underline, label->textColor());
    // Shown from 0 to 499 after the last change, hidden from 500 to 999, and so on.
    if ((Clock::now() - edited) / blink % 2 == 0) drawBox(box, renderer, caretBox, label->textColor());
  }

  // Editing

  void moveTo(int character, bool selecting) {
    isProposal = false;
    // Callers may pass places just outside the text, such as caret - 1 at the start. While
    // selecting, the anchor stays behind and the caret moves away from it.
    caret = std::clamp(character, 0, text.length());
    if (!selecting) anchor = caret;
    arrange();
  }

  void selectAll() {
    anchor = 0;
    moveTo(text.length(), true);
  }

  std::string selected() const {
    const auto [from, to] = std::minmax(caret, anchor);
    return text.sub(from, to - from);
  }

  bool eraseSelected() {
    // The caret may lie on either side of the anchor. Nothing is reported from here; callers do
    // that through changed().
    const auto [from, to] = std::minmax(caret, anchor);
    text.erase(from, to - from);
    const bool any = from != to;
    caret = anchor = from;
    return any;
  }

  /// What the box takes of a text that is to stand at the caret.
  std::string accepted(Str typed) const {
    const Utf8Text all(typed);
    // Nothing may be typed in front of a leading minus sign.
    const bool behindSign = mode == InputNumeric && caret == 0 && text.codePoint(0) == '-';
    // A text already beyond the limit gives a negative room, and the loop then takes nothing.
    const int room = limit > 0 ? limit - text.length() : all.length();
    std::string taken;
    // Refused characters use up no room, as only taken ones are counted. At the start of a numeric
    // "5", typing "-1a2" yields "-12".
    for (int i = 0, count = 0; i < all.length() && count < room; ++i) {
      const char32_t character = all.codePoint(i);
      const bool isSign = character == '-' && caret == 0 && taken.empty();
      const bool isDigit = character >= '0' && character <= '9';
      if (mode == InputNumeric && (behindSign || (!isDigit && !isSign))) continue;
      if (character < ' ' && (character != '\n' || isSingleLine())) continue;
      taken += all.at(i);
      ++count;
    }
    return taken;
  }

  void insert(Str typed) {
    // The selection goes first, so that its room is free again: with a limit of 5 and two of five
    // characters selected, two new ones fit. The change is reported even if nothing typed was
    // accepted.
    const bool erased = eraseSelected();
    const std::string taken = accepted(typed);
    text.insert(caret, taken);
    caret = anchor = caret + Utf8Text(taken).length();
    if (erased || !taken.empty()) changed();
  }

  void erase(int from) {
    // A selection is erased in place of the character. Otherwise Backspace at the start and Delete
    // at the end arrive here with a place outside the text and change nothing.
    if (!eraseSelected()) {
      if (from < 0 || from >= text.length()) return;
      text.erase(from);
      caret = anchor = from;
    }
    changed();
  }

  void changed() {
    isProposal = false;
    arrange();
    const RefPtr<EditBox> held(&box);
    if (delegate && !leaving) delegate->editBoxChanged(&box, text.str());
  }

  void shortcut(int key) {
    if (key == key::Character + 'A') return selectAll();
    if (key == key::Character + 'V') return insert(TextInput::clipboard());
    if (password || caret == anchor) return;  // nobody reads a password out of the clipboard
    TextInput::setClipboard(selected());
    // There is a selection at this point, so erase() removes that and the place given does not
    // matter.
    if (key == key::Character + 'X') erase(caret);
  }

  // Of the input

  void didAttachWithIME() override {
    arrange();
    if (delegate) delegate->editBoxBegan(&box);
  }
  void didDetachWithIME() override {
    // An unfinished composition is dropped, not inserted. The selection collapses to the caret
    // unless it is a proposal, which has to survive until the next tap.
    composition.clear();
    if (!isProposal) anchor = caret;
    arrange();
    const RefPtr<EditBox> held(&box);
    if (delegate && !leaving) delegate->editBoxReturn(&box);
  }
  std::string getContentText() override { return text.str(); }
  void insertText(const char* utf8, size_t bytes) override { insert(std::string(utf8, bytes)); }
  void composing(Str utf8) override {
    // The same composition again must not restart the blinking.
    if (composition == utf8) return;
    composition = utf8;
    arrange();
  }
  const Node* place() const override { return &box; }
  bool isAsleep() const override { return TextInput::isHidden(box); }
  bool ownsTouch(Vec2 world) const override { return box.isMouseMove(world); }
  bool ownsShortcut(int key) const override {
    return key == key::Character + 'A' || key == key::Character + 'C' || key == key::Character + 'V' ||
           key == key::Character + 'X';
  }
  void keyTyped(int key, bool repeated, bool ctrl, bool shift) override {
    // Typing may call the delegate, which may release the box.
    const RefPtr<EditBox> held(&box);
    if (ctrl && ownsShortcut(key)) return shortcut(key);
    const Place at = placeOf(caret);
    const auto& line = label->lines()[at.line];
    switch (key) {
      case key::Enter:
      case key::KpEnter:
        if (!isSingleLine()) return insert("\n");
        [[fallthrough]];
      case key::Escape:
        // A key kept down does not close the box, only a fresh press. In a single line Enter ends
        // up here too.
        if (!repeated) detachWithIME();
        return;
      case key::Backspace:
        return erase(caret - 1);
      case key::Delete:
        return erase(caret);
      case key::Left:
        return moveTo(caret - 1, shift);
      case key::Right:
        return moveTo(caret + 1, shift);
      case key::Up:
        // Keeps the horizontal position from line to line; from the first line it goes to the
        // start of the text.
        return moveTo(at.line > 0 ? characterAt({at.line - 1, at.x}) : 0, shift);
      case key::Down: {
        const bool isLast = at.line + 1 == label->lines().size();
        return moveTo(isLast ? text.length() : characterAt({at.line + 1, at.x}), shift);
      }
      case key::Home:
      case key::KpHome:
        return moveTo(characterAt({at.line, 0}), shift);
      case key::End:
        // A place beyond the line's width makes characterAt() run to the end of the line.
        return moveTo(characterAt({at.line, line.width + caretWidth}), shift);
    }
  }

  EditBox& box;
  TextLabel *label = nullptr, *holder = nullptr;
  EditBoxDelegate* delegate = nullptr;
  Utf8Text text;
  int caret = 0, anchor = 0;  // between them lies what is selected
  std::string composition;
  int mode = InputAny, limit = 0;
  bool isProposal = false;  // the first tap leaves it selected
  // leaving is set while the box goes off the stage and silences the delegate's change and return
  // calls.
  bool password = false, leaving = false, holderHasOwnSize = false;
  Vec2 scrolled;
  // In the box's own coordinates, renewed by mark().
  Rect caretBox, underline;
  std::vector<Rect> selection;
  int64_t edited = 0;  // the caret blinks from here
};

RefPtr<EditBox> EditBox::create() { return engine::create<EditBox>(); }

EditBox::EditBox() : editor_(std::make_unique<Editor>(*this)) {
  for (auto* part : {&editor_->holder, &editor_->label}) {
    auto label = make<TextLabel>();
    // boxOf() and tapped() take the label's position as its lower left corner, which needs this
    // anchor.
    label->setAnchorPoint({0, 0});
    *part = label;
    addPart(label);
  }
  editor_->holder->setTextColor(color::gray);
  setFontColor(color::white);
  setTouchEnabled(true);
}

EditBox::~EditBox() = default;

bool EditBox::init(Size size) {
  if (!Widget::init()) return false;
  setContentSize(size);
  return true;
}

bool EditBox::init(Size size, RefPtr<NineSprite> background) {
  background_ = std::move(background);
  if (background_) addPart(background_);
  // The qualified call stays in this class, even if a derived one overrides init.
  return EditBox::init(size);
}

bool EditBox::init(Size size, Str background, int pictureKind) {
  auto picture = NineSprite::create();
  picture->setSpriteFrame(WidgetPicture::find(background, pictureKind));
  return EditBox::init(size, picture);
}

RefPtr<Node> EditBox::makeSame() const { return create(); }

void EditBox::copyFrom(const Node& original) {
  Widget::copyFrom(original);
  auto& from = static_cast<const EditBox&>(original);
  editor_->label->copy(*from.editor_->label);
  editor_->holder->copy(*from.editor_->holder);
  editor_->holderHasOwnSize = from.editor_->holderHasOwnSize;
  editor_->mode = from.editor_->mode;
  editor_->limit = from.editor_->limit;
  editor_->password = from.editor_->password;
  if (from.background_) {
    const auto copy = from.background_->clone();
    background_ = static_cast<NineSprite*>(copy.get());
    addPart(background_);
  }
  // setString() returns early if the text is equal, as with an empty original, so boxChanged()
  // follows to arrange the box in any case. The delegate is not taken over.
  setString(from.getString());
  boxChanged();
}

void EditBox::setString(Str text) {
  // An equal text leaves caret and selection alone. A new one is taken as it is, without the limit
  // or the numeric filter, and is not reported to the delegate.
  if (text == getString()) return;
  editor_->text = Utf8Text(text);
  editor_->moveTo(editor_->text.length(), false);
}

std::string EditBox::getString() const { return editor_->text.str(); }

void EditBox::selectAll() {
  editor_->selectAll();
  // Has to come last, because the move inside selectAll() clears it.
  editor_->isProposal = true;
}

void EditBox::setPlaceHolder(Str text) {
  editor_->holder->setString(text);
  editor_->arrange();
}

void EditBox::setFontSize(float size) {
  editor_->label->setFontSize(size);
  if (!editor_->holderHasOwnSize) editor_->holder->setFontSize(size);
  editor_->arrange();
}

float EditBox::fontSize() const { return editor_->label->fontSize(); }

void EditBox::setPlaceHolderFontSize(float size) {
  editor_->holderHasOwnSize = true;
  editor_->holder->setFontSize(size);
  editor_->arrange();
}

/// Bright letters get a thin dark edge, so that they can be read on anything.
void EditBox::setFontColor(Color4B color) {
  Label& label = *editor_->label;
  label.setTextColor(color);
  // The three parts must add up to more than 384: (200, 200, 0) is bright, (255, 100, 0) is not.
  const bool isBright = color.r + color.g + color.b > 3 * 128;
  isBright ? label.enableOutline(edgeColor, 1) : label.disableOutline();
}

Color4B EditBox::fontColor() const { return editor_->label->textColor(); }

// Applies to what is inserted from now on; a longer text is not cut.
void EditBox::setMaxLength(int characters) { editor_->limit = characters; }

void EditBox::setInputMode(int mode) {
  editor_->mode = mode;
  editor_->arrange();
}

void EditBox::setPassword(bool password) {
  editor_->password = password;
  editor_->arrange();
}

bool EditBox::isPassword() const { return editor_->password; }

void EditBox::setDelegate(EditBoxDelegate* delegate) { editor_->delegate = delegate; }

void EditBox::openKeyboard() {
  const RefPtr<EditBox> held(this);
  // Off the stage the wish is only noted, and onEnter() fulfils it.
  opensOnStage_ = !isOnStage();
  if (!opensOnStage_) editor_->attachWithIME();
}

void EditBox::enter() {
  if (isKeyboardOpen()) return;
  const RefPtr<EditBox> held(this);
  openKeyboard();
  editor_->selectAll();
}

void EditBox::closeKeyboard() {
  const RefPtr<EditBox> held(this);
  // Also takes back an opening that still waits for the stage.
  opensOnStage_ = false;
  editor_->detachWithIME();
}

bool EditBox::isKeyboardOpen() const { return editor_->isOpen(); }

void EditBox::tapped() {
  const Vec2 tap = toLocal(touchPosition()), corner = editor_->label->position();
  const float height = float(Fonts::lineHeight(fontSize()));
  const float down = (corner.y + editor_->label->getContentSize().height - tap.y) / height;
  // Worked out before the caret moves, since that may scroll the label away from under the tap.
  const int character = editor_->characterAt({size_t(std::max(down, 0.f)), tap.x - corner.x});
  // The first tap after a proposal keeps everything selected; the next one places the caret.
  std::exchange(editor_->isProposal, false) ? editor_->selectAll() : editor_->moveTo(character, false);
  openKeyboard();
}

void EditBox::onEnter() {
  Widget::onEnter();
  if (std::exchange(opensOnStage_, false)) openKeyboard();
}

void EditBox::onExit() {
  Widget::onExit();
  editor_->leaving = true;
  closeKeyboard();
  editor_->leaving = false;
}

void EditBox::boxChanged() {
  Widget::boxChanged();
  const Size size = getContentSize();
  if (background_) {
    background_->setAnchorPoint({0, 0});
    background_->setPosition(0, 0);
    background_->setContentSize(size);
  }
  // Wrapping, scrolling and even the choice of a single line depend on the size.
  editor_->arrange();
}

void EditBox::programChanged() {
  Widget::programChanged();
  if (background_) background_->setProgramState(shownProgram());
}

void EditBox::draw(Renderer& renderer) {
  if (background_) background_->visit(renderer);
  const Size size = getContentSize();
  // The background is drawn before the clip and the text within it. Each pushClip needs its
  // popClip.
  renderer.pushClip(worldTransform().bounds({0, 0, size.width, size.height}));
  editor_->draw(renderer);
  renderer.popClip();
}

}  // namespace engine
