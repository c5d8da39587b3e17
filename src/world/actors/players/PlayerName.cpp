/*
 * Stores the text of each line apart from its label, so texts can be set at any time and labels
 * made only when needed. The setters go through setLine(), setAutoUpdateDisplay() decides how much
 * may show, and layOut() stacks what does show. Until that decision is first made on a visible
 * plate, the setters only store text. All labels share one colour, which the marks, outside
 * callers and the cycle in update() all set; the last one wins.
 */
#include "world/actors/players/PlayerName.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "model/guild/GuildModel.h"
#include "model/settings/GControllerSettingMenu.h"
#include "world/GGameMgr.h"

using namespace engine;
using GSET::text;

namespace GCORE {

namespace {

// Eight lines of 12 fill the height of 96 exactly, so another entry in Line needs a higher plate.
constexpr Size plateSize{200, 96};
constexpr float lineHeight = 12;
constexpr Color4B kuangbaoColor{176, 26, 1}, vipColor{0, 255, 255};

// The name of a transmigrated player runs through the first of these; the higher the level, the more.
constexpr Color4B colorCycle[] = {{255, 255, 1},   {0, 255, 255}, {230, 102, 91}, {1, 255, 1},   {255, 0, 255},
                                  {116, 138, 250}, {255, 117, 0}, {247, 230, 0},  {14, 74, 224}, {205, 53, 42}};
// The index is the level. No entry may exceed the size of `colorCycle`, because update() indexes
// that table up to this count.
constexpr int colorsAtLevel[] = {0, 5, 6, 7, 8, 10};
constexpr float secondsPerColor = 2;

// Level 0 gives an empty text, which takes the line off the plate.
std::string levelLine(const char* key, int level) { return level ? text(key) + "Lv" + std::to_string(level) : ""; }
std::string inBrackets(int count) { return "(" + std::to_string(count) + ")"; }

/// The blue of allies is lost on a black edge.
void paint(CE::GLableOutline& label, Color4B ink) {
  constexpr Color4B paleEdge{225, 235, 255};
  label.setTextColor(ink);
  label.label()->enableOutline(ink == Color4B(color::blue) ? paleEdge : Color4B(color::black), 2);
}

}  // namespace

RefPtr<CE::GLableOutline> createFigureLabel(const std::string& text, Color4B color, bool shadow) {
  auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 12, {}, AlignLeft, AlignTop, shadow);
  label->setTextColor(color);
  GASSIST::StringTool::rectifyLabelFont(label, GGAME::GGameMgr::getInstance()->getRealGameSceneScale());
  return label;
}

bool PlayerName::init() {
  if (!Node::init()) return false;
  setContentSize(plateSize);
  // Written directly, as no line shows yet and there is nothing to lay out.
  texts_[Official] = text(TextKey::official_0);
  return true;
}

// The lines

void PlayerName::setTransmigration(uint8_t level) {
  // Levels above the table use its last entry: level 9 is read at index 5 and gives 10 colours.
  // Level 0 gives 0, which stops the cycle.
  colorCount_ = colorsAtLevel[std::min<size_t>(level, std::size(colorsAtLevel) - 1)];
  setLine(Transmigration, levelLine(TextKey::transmigration_level, level));
}

void PlayerName::setXiantianLv(uint8_t level) { setLine(Xiantian, levelLine(TextKey::xiantian_level, level)); }
void PlayerName::setXuelongLv(uint8_t level) { setLine(Xuelong, levelLine(TextKey::xuelong_level, level)); }

void PlayerName::setOfficial(uint8_t level) {
  setLine(Official, text(TextKey::official_level) + text("official_" + std::to_string(level)));
}

void PlayerName::setDsmAndXsm(uint8_t dashenmoLv, uint8_t xiaoshenmoLv) {
  // A level below 10 adds nothing; if both are below, the line is empty and takes no room.
  constexpr int titleLevel = 10;
  std::string line = dashenmoLv >= titleLevel ? text(TextKey::dashenmo) : "";
  if (!line.empty()) line += text(TextKey::divider_c);
  if (xiaoshenmoLv >= titleLevel) line += text(TextKey::xiaoshenmo);
  setLine(Shenmo, std::move(line));
}

void PlayerName::setKillerAndDeader(uint16_t killer, uint16_t deader) {
  setLine(Kills, text(TextKey::kill_pre) + inBrackets(killer) + text(TextKey::person) + text(TextKey::divider_c) +
                     text(TextKey::dead_pre) + inBrackets(deader) + text(TextKey::times));
}

void PlayerName::setLine(Line line, std::string text) {
  if (text == texts_[line]) return;
  // Must be read before the text is replaced. A line that vanishes has to close its gap just as a
  // new one has to open one, while a line that is hidden before and after needs no layout.
  const bool wasShown = shows(line);
  texts_[line] = std::move(text);
  if (wasShown || shows(line)) layOut();
}

// What shows

void PlayerName::setAutoUpdateDisplay(bool highlight, bool hidden, bool dead) {
  // A dead player's plate shows only while highlighted, and `hidden` overrides even that.
  setVisible(!hidden && (highlight || !dead));
  // An invisible plate keeps its old detail; the call that makes it visible goes on from here and
  // catches up.
  if (!isVisible()) return;

  const Detail detail = highlight || GGAME::isOn(EventSMType::show_name_all) ? Detail::All
                        : GGAME::isOn(EventSMType::display_name)             ? Detail::NameOnly
                                                                             : Detail::Nothing;
  // Asked anew on each call, because the owner can change while the guild's name does not. It
  // matters only where the guild line shows.
  const bool ownsCastle =
      detail == Detail::All && !texts_[Guild].empty() && GMODEL::models()->getGuildModel()->isQRNOwner(texts_[Guild]);
  if (detail == detail_ && ownsCastle == ownsCastle_) return;
  detail_ = detail;
  ownsCastle_ = ownsCastle;
  layOut();
}

bool PlayerName::shows(int line) const {
  return !texts_[line].empty() && (detail_ == Detail::All || (detail_ == Detail::NameOnly && line == Name));
}

void PlayerName::layOut() {
  float y = plateSize.height;
  for (int line = 0; line < LineCount; ++line) {
    // A reference to the pointer, so that the label made below lands in the array.
    auto*& label = labels_[line];
    if (label) label->setVisible(shows(line));
    if (!shows(line)) continue;
    if (!label) {
      const auto made = createFigureLabel("", textColor_);
      paint(*made, textColor_);
      addChild(made);
      // The plain pointer relies on addChild() keeping the label once `made` is gone.
      label = made;
    }
    label->setString(line == Guild && ownsCastle_ ? texts_[line] + text(TextKey::guild_qrn_title) : texts_[line]);
    // Only shown lines move `y` down: if just guild and name show, they stand at 84 and 72.
    label->setPosition(plateSize.width / 2, y -= lineHeight);
  }
}

// The colour

void PlayerName::setTextColor(Color4B color) {
  if (color == textColor_) return;
  textColor_ = color;
  for (auto* label : labels_)
    if (label) paint(*label, color);
}

// Off means white and not the colour of before, so a caller that wants another colour must set it
// afterwards.
void PlayerName::setIsKuangbao(bool on) { setTextColor(on ? kuangbaoColor : color::white); }
void PlayerName::setIsVip(bool on) { setTextColor(on ? vipColor : color::white); }

void PlayerName::update(float dt) {
  // The time is added last in the condition, so it stands still while the cycle is off or has no
  // colours.
  if (!cycling_ || colorCount_ == 0 || (colorAge_ += dt) < secondsPerColor) return;
  colorAge_ = 0;
  // The count may have shrunk since the last step: with `nextColor_` at 7 and now 5 colours, the
  // cycle starts again at 0.
  if (nextColor_ >= colorCount_) nextColor_ = 0;
  setTextColor(colorCycle[nextColor_++]);
}

}  // namespace GCORE
