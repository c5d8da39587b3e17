/*
 * Gives scripts numbers for the nodes they create, change, query and remove, and routes what NPCs
 * say to the pages of the interface. Nodes come into windows_ through addUi, which also reports
 * the number to the scripts; the window calls then look it up with findTarget. A number that isn't
 * known makes changes do nothing and questions answer -1 or false. The NPC calls bypass these
 * numbers and go to UIRoot or the task model.
 */
#include "scripting/GUI.h"

#include <cstdlib>

#include "base/StringTool.h"
#include "model/ModelManager.h"
#include "model/task/TaskModel.h"
#include "scene/ClassicListener.h"
#include "scripting/GScript.h"
#include "widget/UIRoot.h"
#include "widget/button/SensitiveSprite.h"

using namespace engine;
using GGAME::NpcSlot;
using GGAME::UIRoot;

namespace {

/// NPCs that stand nowhere on the map.
enum VirtualNpc : unsigned short {
  PopPanel = 10050,
  TreasurePanel = 10101,
  TreasureGoods = 10102,  // rolls the goods of the open panel
  Compass = 10555,        // turns the one of the open panel
  TaskText1 = 18888,
  TaskText2 = 18889
};

NpcSlot slotOf(unsigned short npc) {
  // Both treasure numbers share a slot, so empty content for 10102 closes the page that 10101
  // opened. The compass and numbers not listed use the main slot.
  if (npc == TreasurePanel || npc == TreasureGoods) return NpcSlot::Treasure;
  return npc == PopPanel ? NpcSlot::PopUp : NpcSlot::Main;
}

bool isBelow(const Node* node, const Node* ancestor) {
  while (node && node != ancestor) node = node->parent();
  // Null, and so false, once the climb has passed the root. A node counts as below itself.
  return node;
}

}  // namespace

long GUI::addUi(Str name, long number, Node* node) {
  if (!node) return -1;
  node->setTag(static_cast<int>(number));
  windows_.emplace(number, node);
  GScript::getInstance()->callVoidFunc("on_set_global_data", name.c_str(), number);
  return number;
}

// Skips numbers that the other overload has taken: with 5 and 6 in use and 5 next, the node gets
// 7, and 8 comes next.
long GUI::addUi(Str name, Node* node) {
  while (windows_.contains(nextNumber_)) ++nextNumber_;
  return addUi(name, nextNumber_++, node);
}

Node* GUI::findTarget(long number) const {
  const auto found = windows_.find(number);
  return found == windows_.end() ? nullptr : found->second.get();
}

int GUI::makeRGBA(int r, int g, int b, int a) { return GASSIST::StringTool::makeRGBA(r, g, b, a); }

long GUI::createWindow(long parent, Str name, Str image, int x, int y) {
  auto window = make<SensitiveSprite>(image);
  window->init();
  window->setAnchorPoint({0, 0});
  return place(parent, name, window, x, y);
}

long GUI::createImage(long parent, Str name, Str file, int x, int y) {
  auto image = Sprite::create();
  if (!file.empty()) image->setPicture(file);
  return place(parent, name, image, x, y);
}

long GUI::place(long parent, Str name, RefPtr<Node> node, int x, int y) {
  node->setPosition(static_cast<float>(x), static_cast<float>(y));
  // With an unknown parent the node is still numbered, but is attached to nothing here.
  if (auto* window = findTarget(parent)) window->addChild(node);
  return addUi(name, node);
}

void GUI::windowRemove(long number) {
  // This reference keeps the node alive until removeFromParent, as its own entry is erased first.
  const RefPtr<Node> window = findTarget(number);
  if (!window) return;
  // Removing a panel also drops the entries of the buttons inside it, so their numbers find
  // nothing afterwards.
  std::erase_if(windows_, [&](auto& entry) { return isBelow(entry.second, window); });
  window->removeFromParent();
}

// What scripts change

void GUI::windowSetVisible(long number, bool visible) {
  if (auto* window = findTarget(number)) window->setVisible(visible);
}

void GUI::windowSetPos(long number, int x, int y) {
  if (auto* window = findTarget(number)) window->setPosition(static_cast<float>(x), static_cast<float>(y));
}

void GUI::windowSetAnchorPos(long number, int x, int y) {
  if (auto* window = findTarget(number)) window->setAnchorPoint({static_cast<float>(x), static_cast<float>(y)});
}

void GUI::windowSetSize(long number, int width, int height) {
  if (auto* window = findTarget(number))
    window->setContentSize({static_cast<float>(width), static_cast<float>(height)});
}

void GUI::windowSetZOrder(long number, int z) {
  if (auto* window = findTarget(number)) window->setLocalZOrder(z);
}

void GUI::windowSetCloseable(long number, bool closeable) {
  // The cast gives null for plain images and unknown numbers alike, and both are ignored.
  if (auto* window = dynamic_cast<SensitiveSprite*>(findTarget(number))) window->setCloseEnabled(closeable);
}

void GUI::windowSetCloseOffset(long number, int x, int y) {
  if (auto* window = dynamic_cast<SensitiveSprite*>(findTarget(number))) window->setCloseOffset(x, y);
}

void GUI::windowSetImage(long number, Str file) {
  auto* node = findTarget(number);
  if (auto* window = dynamic_cast<SensitiveSprite*>(node))
    window->updateFile(file);
  else if (auto* image = dynamic_cast<Sprite*>(node))
    image->setPicture(file);
}

// What they ask

long GUI::ask(long number, auto question) const {
  const auto* window = findTarget(number);
  // Fractions are cut off: 12.7 is answered as 12. A true position of -1 looks the same as an
  // unknown number.
  return window ? static_cast<long>(question(*window)) : -1;
}

bool GUI::windowIsVisible(long number) {
  // Compared with 1, since the -1 for an unknown number would otherwise count as true.
  return ask(number, [](auto& window) { return window.isVisible(); }) == 1;
}

long GUI::windowGetParent(long number) {
  // The parent is told by its tag, which addUi sets to the number; without a parent the answer is
  // -1.
  return ask(number, [](auto& window) { return window.parent() ? window.parent()->tag() : -1; });
}
long GUI::windowGetChildCount(long number) {
  return ask(number, [](auto& window) { return window.childCount(); });
}
long GUI::windowGetPosX(long number) {
  return ask(number, [](auto& window) { return window.position().x; });
}
long GUI::windowGetPosY(long number) {
  return ask(number, [](auto& window) { return window.position().y; });
}
long GUI::windowGetSizeWidth(long number) {
  return ask(number, [](auto& window) { return window.getContentSize().width; });
}
long GUI::windowGetSizeHeight(long number) {
  return ask(number, [](auto& window) { return window.getContentSize().height; });
}

// The windows of NPCs

void GUI::createNPCWnd(long, Str, Str title, unsigned short npc, Str content) {
  if (!UIRoot::exists()) return;
  // Returns before the test for empty content, so an empty task text closes no page here.
  if (npc == TaskText1 || npc == TaskText2) return GMODEL::ModelManager::getInstance()->getTaskModel()->onTask(content);

  auto* root = UIRoot::getInstance();
  // Only the goods and the compass use this value; text without leading digits gives 0. Empty
  // content is tested before either, so it closes the page instead of starting them with 0.
  const int value = static_cast<int>(std::strtol(content.c_str(), nullptr, 10));
  if (content.empty())
    root->closeNpcPage(slotOf(npc));
  else if (npc == TreasureGoods)
    root->startTreasureGoods(value);
  else if (npc == Compass)
    root->startCompass(value);
  else
    root->openNpcPage(slotOf(npc), title, npc, content);
}

bool GUI::readsMarkup() { return GGAME::ClassicListener::exists(); }

void GUI::createNPCInputWnd(short npc, Str title, Str command, Str prompt) {
  UIRoot::getInstance()->askNpcInput(npc, title, command, prompt);
}
