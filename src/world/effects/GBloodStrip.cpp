/*
 * Draws a life bar above a role from three sprites laid over one another and a text label, all put
 * on the parent by create(). They live and go together in one struct, and while its pointer is
 * null the other calls return at once. create() leaves everything hidden, so a bar or a number
 * appears only once it is asked for.
 */
#include "world/effects/GBloodStrip.h"

#include <algorithm>
#include <array>

#include "base/StringTool.h"
#include "engine/scene/sprite.h"
#include "widget/text/GLableOutline.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace CE {

namespace {

constexpr int barWidth = 31, barHeight = 4;

RefPtr<Sprite> bar(const char* picture) {
  auto sprite = Sprite::create();
  sprite->setPicture(picture);
  sprite->setAnchorPoint({0, 0});
  return sprite;
}

}  // namespace

struct GBloodStrip::Nodes {
  // The parent holds the nodes too, so they must be taken off it here; otherwise destroy() or a
  // second create() would leave the old bar on the screen.
  ~Nodes() {
    for (Node* node : all()) node->removeFromParent();
  }
  std::array<Node*, 4> all() const { return {blank.get(), green.get(), red.get(), number.get()}; }

  const RefPtr<Sprite> blank = bar("publicUI/blood_blank.png");
  const RefPtr<Sprite> green = bar("publicUI/blood_green.png");
  const RefPtr<Sprite> red = bar("publicUI/blood_red.png");
  const RefPtr<GLableOutline> number = GLableOutline::createWithSystemFont("", "fonts/simsun.ttc", 12);
  float height = 0;     // above the role's feet
  int hp = 0, max = 0;  // as shown; a maximum of 0: none yet
};

GBloodStrip::GBloodStrip() = default;
GBloodStrip::~GBloodStrip() = default;

void GBloodStrip::create(Node* parent, Vec2 position, float height, int z) {
  nodes_ = std::make_unique<Nodes>();
  nodes_->height = height;
  for (Node* node : nodes_->all()) parent->addChild(node, z);
  GASSIST::StringTool::rectifyLabelFont(nodes_->number.get(), GGAME::GGameMgr::getInstance()->getRealGameSceneScale());
  hideStrip();
  setPosition(position);
}

void GBloodStrip::destroy() { nodes_ = nullptr; }

void GBloodStrip::setPosition(Vec2 position) {
  if (!nodes_) return;
  position.y += nodes_->height;
  for (Sprite* sprite : {nodes_->blank.get(), nodes_->green.get(), nodes_->red.get()})
    sprite->setPosition(position - Vec2{16, 0});
  nodes_->number->setPosition(position + Vec2{0, barHeight});
}

void GBloodStrip::setHP(int hp, int max) {
  // With at least 1 the division below is defined, and the first call never matches the initial
  // maximum of 0, so it is drawn.
  max = std::max(max, 1);
  if (!nodes_ || (hp == nodes_->hp && max == nodes_->max)) return;
  nodes_->hp = hp;
  nodes_->max = max;
  // The width runs from 1 to 31 pixels, so a sliver stays even at 0: 50 of 100 gives 50 * 30 / 100
  // + 1 = 16.
  const int64_t width = int64_t{std::clamp(hp, 0, max)} * (barWidth - 1) / max + 1;
  for (Sprite* sprite : {nodes_->green.get(), nodes_->red.get()})
    sprite->setTextureRect({0, 0, float(width), barHeight});
  nodes_->number->setString(std::to_string(hp) + '/' + std::to_string(max));
}

void GBloodStrip::showBar(bool ofEnemy) {
  if (!nodes_) return;
  nodes_->blank->setVisible(true);
  nodes_->green->setVisible(!ofEnemy);
  nodes_->red->setVisible(ofEnemy);
}

void GBloodStrip::showBloodNumber() {
  if (nodes_) nodes_->number->setVisible(true);
}

void GBloodStrip::hideStrip() {
  if (!nodes_) return;
  for (Node* node : nodes_->all()) node->setVisible(false);
}

}  // namespace CE
