/*
 * Builds the chat corner of the main bar and passes typed lines from the input to the message
 * list, which sends them. The input calls back into send and recall, which share a history and a
 * cursor into it, while a timer repeats the line left in the input as long as the model's auto-say
 * is on. The switches flip states held in the model; the last one opens a menu whose rows begin a
 * line with a channel prefix or a ready text. addSwitches has to run before addCommandMenu, which
 * ends by dimming the switch that the former stored.
 */
#include "ui/classic/hud/BarChat.h"

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "ui/classic/hud/BarPictures.h"
#include "ui/classic/hud/BarTips.h"
#include "ui/common/chat/ChatInput.h"
#include "ui/common/chat/MessageList.h"
#include "widget/GSpriteTool.h"
#include "widget/Kit.h"
#include "widget/Palette.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {
namespace {

constexpr float left = 208, switchX = 186;

/// In the order of the model's switches; the last one opens the menu.
constexpr struct {
  const char* name;
  // tipRise is added to y to place the tip: the first one stands at 125 - 40 = 85, the last at 25
  // + 5 = 30.
  float y, tipRise;
  const char* tip;
} switches[] = {
    {"acc_pub_info", 125, -40, TextKey::main_tip_acc_public_info},
    {"ref_pro_info", 105, -40, TextKey::main_tip_ref_pro_info},
    {"ref_private_info", 85, -40, TextKey::main_tip_ref_private_info},
    {"ref_guild_info", 65, -40, TextKey::main_tip_ref_guild_info},
    {"auto_pro_info", 45, 5, TextKey::main_tip_auto_pro_info},
    {"game_instruct", 25, 5, TextKey::main_tip_game_instruct_info},
};

constexpr struct {
  const char* title;
  const char* prefix;  // null: the text of `key`
  const char* key;
} commands[] = {
    {TextKey::main_tip_instruct_yellow_call, ChatPrefix::shout},
    {TextKey::main_tip_instruct_guild_chat, ChatPrefix::guild},
    {TextKey::main_tip_instruct_team_chat, ChatPrefix::team},
    {TextKey::main_tip_instruct_thousands_call, nullptr, TextKey::main_tip_instruct_query_master},
};
constexpr float menuWidth = 104, commandStep = 15;

auto* model() { return GMODEL::models()->getMessageModel(); }
// Relies on the child "img" that addSwitches lays over each button; it is the pressed look, shown
// or hidden as a whole.
void light(Node* button, bool on) { button->childByName("img")->setVisible(on); }

}  // namespace

bool BarChat::init(BarTips& tips) {
  addLines();
  addInput();
  addSwitches(tips);
  addCommandMenu();
  listen(MouseHandlers{.down = [this](MouseEvent* event) { onMouseOverMenu(event); },
                       .up = [this](MouseEvent* event) { onMouseUp(event); },
                       .move = [this](MouseEvent* event) { onMouseOverMenu(event); }});
  return true;
}

void BarChat::addLines() {
  // Rounded down to whole units: a visible width of 1024.5 gives 609, not 609.5.
  const Size size{std::floor(Director::visibleSize().width - 415), 107};
  lines_ = kit::put(this, MessageList::create(size), {.at = {left, 23}, .z = 1});
  model()->addNotify(lines_);
}

// The line to type

void BarChat::addInput() {
  const Size size{Director::visibleSize().width - 413, 14};
  Sprite* backdrop = kit::picture(this, "", {{left, 7}});
  backdrop->setTextureRect({0, 0, size.width, size.height});
  backdrop->setColor({192, 192, 192});
  backdrop->setVisible(false);

  Node* place = kit::put(this, Node::create(), {{left + 2, 7}});
  place->setName("chatInput");
  place->setContentSize(size);
  // Opening the input puts the cursor one past the newest line, so the first step back lands on
  // the newest: with three lines, 3 - 1 = 2.
  input_ = ChatInput::addTo(place, backdrop,
                            {.send = [this](const std::string& line) { return send(line); },
                             .earlier = [this] { return recall(-1); },
                             .later = [this] { return recall(+1); },
                             .opened = [this] { historyCursor_ = int(history_.size()); }});
  input_->setFontSize(12);
  schedule("repeat", model()->autoSayPeriod, [this](float) { repeatTypedLine(); });
}

// An empty line counts as done and leaves the history alone. Otherwise the result is that of the
// message list.
bool BarChat::send(const std::string& line) {
  if (line.empty()) return true;
  const auto recalled = history_.begin() + historyCursor_;
  // A recalled line that is sent unchanged moves to the end instead of standing there twice. An
  // edited one is added and the old one stays. The cursor may equal the size, hence the test
  // against end() before it is read.
  if (recalled != history_.end() && *recalled == line) history_.erase(recalled);
  history_.push_back(line);
  lines_->scrollView->showNewest();
  return lines_->sendMessage(line);
}

// Steps through the history and stops at both ends: at index 0 a further step back gives the
// oldest line again. Without a box keyboard or a history it gives an empty string and leaves the
// cursor where it is.
std::string BarChat::recall(int step) {
  if (!input_->isBoxKeyboard() || history_.empty()) return "";
  historyCursor_ = std::clamp(historyCursor_ + step, 0, int(history_.size()) - 1);
  return history_[size_t(historyCursor_)];
}

// Holds back while the box keyboard is up, so that a half-typed line is not sent. It goes straight
// to the message list, so repeats don't fill the history.
void BarChat::repeatTypedLine() {
  if (input_->isBoxKeyboard()) return;
  if (const std::string line = input_->getString(); model()->isAutoSay() && !line.empty()) lines_->sendMessage(line);
}

void BarChat::privateChat(const std::string& name) {
  if (!name.empty()) input_->begin(ChatPrefix::privateLine + name + " ");
}

// Switches and commands

void BarChat::addSwitches(BarTips& tips) {
  for (int index = 0; const auto& [name, y, tipRise, tip] : switches) {
    const std::string picture = std::string("btn_") + name;
    Button* button = kit::button(this, barPicture(picture + "_normal"), "", {{switchX, y}, kit::middle}, {});
    button->setName(name);
    kit::picture(button, barPicture(picture + "_pressed"), {})->setName("img");
    tips.add(this, button->boundingBox(), {switchX + 3, y + tipRise}, BarTips::of(tip));
    // The index in the table is also the index of the state in the model, so the order of the rows
    // must match the model's. A row past SwitchCount becomes the menu switch.
    if (index < model()->SwitchCount) {
      light(button, model()->getMessageState(index));
      // The model flips the state and returns the new one, which the light then follows.
      button->setClickListener([index](Widget* self) { light(self, model()->clickMessageState(index)); });
    } else {
      menuSwitch_ = button;
      button->setClickListener([this](Widget*) { showCommandMenu(!menu_->isVisible()); });
    }
    ++index;
  }
}

void BarChat::addCommandMenu() {
  // Rows are laid from the top down: four steps of 15 make the menu 60 high, and the rows, 14
  // high, start at 46, 31, 16 and 1, with a gap of 1 between them.
  float top = commandStep * std::size(commands);
  menu_ = kit::ground(this, {170 - menuWidth, 35, menuWidth, top}, {0, 0, 0, 175});
  for (const auto& command : commands) {
    Layout* row = kit::ground(menu_, {2, top - 14, menuWidth - 4, 14}, palette::darkJade);
    row->setBackgroundOpacity(0);
    const std::string hint = command.prefix ? std::string("(") + command.prefix + ")" : "";
    kit::label(row, GSET::text(command.title) + hint, {{8, 7}, {0, 0.5f}}, {255, 255, 0, 255});
    row->setTouchEnabled(true);
    // The reference to the command outlives this function because the table is a constant of the
    // file.
    row->setClickListener([this, &command](Widget*) {
      showCommandMenu(false);
      input_->begin(command.prefix ? command.prefix : GSET::text(command.key));
    });
    top -= commandStep;
  }
  showCommandMenu(false);
}

void BarChat::showCommandMenu(bool shown) {
  menu_->setVisible(shown);
  light(menuSwitch_, shown);
}

// Also runs on a press, so a row lights up even if the mouse has not moved since the menu opened.
void BarChat::onMouseOverMenu(MouseEvent* event) {
  if (!menu_->isVisible()) return;
  for (int i = 0; i < menu_->childCount(); ++i) {
    auto* row = static_cast<Layout*>(menu_->childAt(i));
    row->setBackgroundOpacity(GSpriteTool::mouseInObjectSprite(row, event) ? 255 : 0);
  }
}

// A release anywhere else closes the menu. The switch is left out because its own click toggles
// the menu, and closing it here as well would upset that.
void BarChat::onMouseUp(MouseEvent* event) {
  if (!GSpriteTool::mouseInObjectSprite(menu_, event) && !GSpriteTool::mouseInObjectSprite(menuSwitch_, event))
    showCommandMenu(false);
}

}  // namespace GGAME
