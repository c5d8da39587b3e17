/*
 * Builds the game master's window from two tables and sends what is entered in it. Each entry of
 * rows is joined by its key to a command from gmCommands(): the command says what its fields are,
 * the entry where they go and how the log line reads. The fields become GMInputs, which the row's
 * button hands to send(). All choice fields share one pick list. The mode row works apart from
 * this: its buttons ask for a mode, and setMode() moves the mark.
 */
#include "ui/classic/gm/GDlgGM.h"

#include <algorithm>

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "widget/GCommonUI.h"
#include "widget/Kit.h"
#include "widget/Palette.h"

using namespace engine;

namespace GGAME {

struct GMFieldPlace {
  // TakesLetters lifts the restriction to digits from a number field; AllSkills replaces the
  // field's own choices with the names of all skills.
  enum Twist { None, TakesLetters, AllSkills };
  float x, width;
  Twist twist = None;
};

// The fields are matched by index with those of the command, so a command may have at most three,
// in the same order. Places left over stay zero and aren't read.
struct GMRow {
  std::string_view key;  // of the command
  float y;
  std::array<GMFieldPlace, 3> fields;
  std::string_view logLine;  // filled with the fields in their order
};

namespace {

using namespace TextKey;
using enum GMFieldPlace::Twist;

constexpr Size usualSize{254, 374};
constexpr Vec2 contentCorner{10, 8};
constexpr float captionRoom = 27, widestCaption = 120, fieldHeight = 20, listWidth = 150;
constexpr int amountDigits = 5;

constexpr GMFieldPlace first{29, 70}, second{103, 74};
// Each key must occur in gmCommands(), since the lookup is dereferenced unchecked. Each log line
// needs a two-character placeholder for every field of its command.
constexpr GMRow rows[] = {
    {gm_subpoena_player, 304, {first}, "传唤玩家  玩家名字 = %s\n"},
    {gm_tailafter_player, 279, {first}, "跟踪玩家  玩家名字 = %s\n"},
    {gm_change_coin_num, 255, {first, second}, "修改金币数量  玩家名字 = %s, 数量 = %d \n"},
    {gm_change_ingot_num, 230, {first, second}, "修改元宝数量  玩家名字 = %s, 数量 = %d \n"},
    {gm_creater_monster, 205, {first, second}, "刷怪物  怪物名字 = %s, 数量 = %d \n"},
    {gm_change_level, 181, {first, second}, "修改等级  玩家名字 = %s, 数量 = %d \n"},
    {gm_make_goods, 156, {first, {103, 74, TakesLetters}}, "制造物品  物品名字 = %s, 数量 = %d \n"},
    {gm_make_goods2, 136, {first, {103, 74, TakesLetters}}, "制造物品  物品名字 = %s, 数量 = %d \n"},
    {gm_transfer_map, 112, {first, {103, 35}, {151, 35}}, "传送地图  地图名字 = %s x 坐标 = %d,y 坐标 = %d\n"},
    {gm_change_skill,
     87,
     {first, {100, 50, AllSkills}, {151, 35, TakesLetters}},
     "修改技能  玩家名字 = %s,技能名字 = %s, 等级 = %d \n"},
    {gm_change_property, 62, {first, {100, 50}, {151, 35}}, "修改属性  玩家名字 = %s,属性名字 = %s, 数值 = %d \n"},
    {gm_change_del_skill, 38, {{{39, 70}, {125, 60, AllSkills}}}, "删除技能  玩家名字 = %s,技能名字 = %s\n"},
    {gm_clear_bag, 13, {}, "清理背包\n"}};

constexpr struct {
  GNET::PlayMode mode;
  const char *key, *logLine;
  float x;
} modes[] = {{GNET::PlayMode::Normal, gm_gm_mode, "正常模式\n", 30},
             {GNET::PlayMode::Cloaking, gm_cloaking_mode, "隐身模式\n", 100},
             {GNET::PlayMode::Invincible, gm_invincible_mode, "无敌模式\n", 170}};

// The widest caption, held between 27 and 120, less the 27 that the usual window has room for. A
// widest caption of 60 gives 33, one of 200 gives 93, and short ones give 0.
float captionOverflow() {
  float widest = captionRoom;
  for (const GMRow& row : rows)
    widest = std::max(widest, float(GASSIST::StringTool::stringWidth(GSET::text(std::string(row.key)), 12)));
  return std::min(widest, widestCaption) - captionRoom;
}

/// The window is never scaled, so its texts are sharp as they are.
Text* createLabel(Node* parent, Str text, Vec2 at, float anchorX, Color4B color) {
  Text* label = kit::put(parent, Text::create(text, fontPath), {at, {anchorX, 0.5f}});
  label->setTextColor(color);
  return label;
}

Layout* createButton(Node* row, float x, float width, Str picture, Rect insets) {
  Layout* button = UITools::createLayout(row);
  button->setBackgroundPicture(picture);
  button->setBackgroundCapInsets(insets);
  UIGeometry::_updateNodeUIPointAnchorSize(button, x, 0, 0, 0.5f, width, fieldHeight);
  return button;
}

/// Its mark shows while it is the chosen one.
Node* createImageButtonSure(Node* row, const char* key, float x, float width, std::function<void()> act) {
  Layout* button = createButton(row, x, width, "publicUI/s_btn_normal.png", {8, 8, 48, 6});
  kit::onTap(button, std::move(act));
  button->setName(key);
  Node* mark = kit::chosenMark(button, 0);
  createLabel(button, GSET::text(key), {width / 2, fieldHeight / 2}, 0.5f, palette::paper);
  return mark;
}

void send(const GMCommand& command, const std::vector<GMInput>& inputs, std::string_view logLine) {
  const auto given = gmAnswersOf(inputs);
  if (!given) return;
  std::string line(logLine);
  // The search goes on behind the inserted value, so a percent sign typed by the user isn't taken
  // for the next placeholder. Both %s and %d are replaced by text. With fewer placeholders than
  // inputs, find() would return npos and replace() would throw.
  for (size_t at = 0; const GMInput& input : inputs) {
    // An empty field is logged as the name in given->self.
    const std::string value = input.text().empty() ? given->self : input.text();
    at = line.find('%', at);
    line.replace(at, 2, value);
    at += value.size();
  }
  // The line goes through "%s", because it may contain percent signs from the input.
  log("%s", line.c_str());
  command.send(*given);
}

}  // namespace

bool GDlgGM::init() {
  if (!PlainWindow::init("ui/game_main/friend/bg_main.png")) return false;
  setName("gm");
  setNinePatch(true);
  // Needed before any row is made, as createRow() shifts the rows by it. With 33 the window is 287
  // wide, a row starts at 43 and its caption at 10, so the fields keep their distance from the
  // right edge.
  captionOverflow_ = captionOverflow();
  const Size size{usualSize.width + captionOverflow_, usualSize.height};
  setContentSize(size);
  setAnchorPoint({0.5f, 0.5f});
  placeInCorner();
  createLabel(this, "GM Tool", {size.width / 2, 356}, 0.5f, color::white);
  addCloseButton({size.width - 11, 360});
  createModeRow();
  for (const GMRow& row : rows) createCommandRow(row);

  // Added after the rows and with a higher order, so it covers them when open. Its right edge lies
  // on that of the window.
  const auto list = GMPickList::create({listWidth, size.height - 5});
  addChild(list, 2);
  pickList_ = list;
  UIGeometry::_updateNodeUIPointAnchorSize(list, size.width, 0, 1, 0)->setName("list");
  return true;
}

void GDlgGM::placeInCorner() {
  // The anchor is the middle, so half the size is taken off to reach the upper right corner. On a
  // screen of 1000 by 600, a window of 254 by 374 gets its middle at 873, 413.
  const Size screen = Director::visibleSize(), size = getContentSize();
  setPosition(screen.width - size.width / 2, screen.height - size.height / 2);
}

void GDlgGM::openGM() {
  toggle();
  // Each opening computes the corner afresh from the present screen size.
  if (isVisible()) placeInCorner();
}

void GDlgGM::setVisible(bool visible) {
  PlainWindow::setVisible(visible);
  // pickList_ is null until the end of init(), and a call before then must stop here. Hiding the
  // window also hides the list and closes any keyboard that a box has open.
  if (visible || !pickList_) return;
  pickList_->setVisible(false);
  for (auto* box : boxes_)
    if (box->isBoxKeyboard()) box->closeBoxKeyboard();
}

void GDlgGM::setMode(int mode) {
  // The marks are in the order of modes, so 1 shows the second. A number outside 0 to 2 hides all
  // three.
  for (int at = 0; Node * mark : modeMarks_) mark->setVisible(at++ == mode);
}

Node* GDlgGM::createRow(const char* key, float y) {
  const auto row = Node::create();
  addChild(row);
  row->setName(key);
  row->setPosition(contentCorner + Vec2{captionOverflow_, y});
  Text* caption = createLabel(row, "", {-captionOverflow_, 0}, 0, GMPickList::nameColor);
  kit::fit(caption, GSET::text(key), captionRoom + captionOverflow_);
  return row;
}

void GDlgGM::createModeRow() {
  Node* row = createRow(gm_mode, 329);
  for (const auto& entry : modes) {
    // The reference stays valid because modes is static. The mark isn't moved here; that waits for
    // setMode().
    modeMarks_.push_back(createImageButtonSure(row, entry.key, entry.x, 60, [&entry] {
      log("%s", entry.logLine);
      askForGMMode(entry.mode);
    }));
  }
}

void GDlgGM::createCommandRow(const GMRow& row) {
  // The button's handler keeps this reference, so the command must outlive the window.
  const GMCommand& command = *std::ranges::find(gmCommands(), row.key, &GMCommand::key);
  Node* node = createRow(command.key, row.y);
  std::vector<GMInput> inputs;
  for (const GMField& field : command.fields) {
    // The field isn't in inputs yet, so the size is its index.
    const GMFieldPlace& place = row.fields[inputs.size()];
    const GMInput input =
        field.kind == GMField::Choice ? createButtonTwo(node, field, place) : createInputBox(node, field, place);
    // Added before it is named, so the names start at field1. For a choice the name goes to the
    // button around the label.
    inputs.push_back(input);
    (input.box ? input.box : input.choice->parent())->setName("field" + std::to_string(inputs.size()));
  }
  createImageButtonSure(node, gm_name_sure, 190, 40, [&command, &row, inputs] { send(command, inputs, row.logLine); });
}

GMInput GDlgGM::createInputBox(Node* row, const GMField& field, const GMFieldPlace& place) {
  // The twist matters for the goods rows and the skill level, where letters are let through to a
  // number field. An Amount is cut to five characters whichever mode the box has.
  const bool digitsOnly = field.isNumber() && place.twist != TakesLetters;
  auto* box = GCommonUI::createEditBox(false, row, GSET::text(field.hint), 0, place.x, 0,
                                       digitsOnly ? CE::GMyInputBox::ModeNumeric : CE::GMyInputBox::ModeSingleLine,
                                       field.kind == GMField::Amount ? amountDigits : field.maxLength,
                                       {place.width, fieldHeight - 2});
  return {.field = &field, .box = boxes_.emplace_back(box)};
}

GMInput GDlgGM::createButtonTwo(Node* row, const GMField& field, const GMFieldPlace& place) {
  // The tap handler keeps a reference to this element. A std::list leaves its elements in place as
  // it grows; a vector could move them and break the earlier buttons.
  auto& choices = choices_.emplace_back(
      GMPickList::Choices{place.twist == AllSkills ? GSET::GSkillConfigMgr::getInstance()->names() : field.choices()});
  Layout* button = createButton(row, place.x, place.width, GMPickList::fieldPicture, GMPickList::fieldInsets);
  button->setClipping(true);
  Text* label = createLabel(button, "", {3, fieldHeight / 2}, 0, GMPickList::nameColor);
  const auto show = [label, room = place.width - 4](const std::string& name) { kit::fit(label, name, room); };
  // An index past the end falls back to the last name: 5 among three names shows names[2]. Without
  // names the label stays empty.
  if (!choices.names.empty()) show(choices.names[std::min(field.shownAtFirst, choices.names.size() - 1)]);
  // pickList_ is read at the tap, through this, since it is still null while the rows are made.
  kit::onTap(button, [this, &choices, show] { pickList_->open(choices, show); });
  return {.field = &field, .choice = label};
}

}  // namespace GGAME
