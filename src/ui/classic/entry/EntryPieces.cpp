/*
 * Makes the labels, boxes, buttons and scenery of the entry scenes with the calls of kit. Places
 * are those of the parent, while the scale is handed on with the texts. Labels and button captions
 * pass through whole once kit has made them.
 */
#include "ui/classic/entry/EntryPieces.h"

#include <algorithm>
#include <cmath>

#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "widget/GCommonUI.h"
#include "widget/Kit.h"
#include "widget/Palette.h"
#include "widget/button/Meant.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr int textSize = 12, titleSize = 18;
constexpr float boxHeight = 14;

/// Letters of a whole size are sharper.
Label* whole(Label* label) {
  label->setFontSize(std::round(label->fontSize()));
  return label;
}

}  // namespace

Sprite* addScenery(Node* scene, Str backdrop, Str mainPicture) {
  const auto main = Sprite::create(mainPicture);
  // Nothing has been added to the scene yet, so the caller can simply give up.
  if (!main) return nullptr;
  const Size screen = Director::visibleSize(), size = main->getContentSize();
  scene->addChild(main, 1);
  for (Sprite* picture : {main.get(), kit::picture(scene, backdrop, {.anchor = kit::middle})}) {
    picture->setPosition(screen.width / 2, screen.height / 2);
    // Both pictures take the scale of the main one, and the smaller ratio keeps it wholly in the
    // window: 800 x 600 in 1280 x 720 gives min(1.6, 1.2) = 1.2, thus 960 x 720.
    picture->setScale(std::min(screen.width / size.width, screen.height / size.height));
  }
  return main;
}

Label* EntryPieces::text(Str text, Vec2 place, Vec2 anchor) const {
  return whole(kit::label(parent, text, {place, anchor, 2}, palette::paper, textSize, scale));
}

Label* EntryPieces::caption(const char* textKey, Vec2 place, Vec2 anchor) const {
  Label* label = text(GSET::text(textKey), place, anchor);
  label->setTextColor(palette::dimPaper);
  return label;
}

void EntryPieces::title(const char* textKey, float y) const {
  const kit::Place place{{parent->getContentSize().width / 2, y}, kit::middle, 2};
  whole(kit::label(parent, GSET::text(textKey), place, palette::lightGold, titleSize, scale))
      ->setFontName("fonts/title.ttf");
}

void EntryPieces::ground(Str picture, Rect box) const {
  kit::stretched(parent, picture, {{box.x, box.y}}, {box.width, box.height});
}

CE::GMyInputBox* EntryPieces::box(Vec2 place, float width, int maxLength, bool password) const {
  // The recess reaches 4 beyond the box on the left and 2 on the other sides: a box 135 wide at
  // (242, 174) gets one of 141 x 18 from (238, 165).
  ground("ui/board.png", {place.x - 4, place.y - boxHeight / 2 - 2, width + 6, boxHeight + 4});
  auto* box = kit::input(parent, "", {place, {0, 0.5f}}, {width, boxHeight}, maxLength, textSize, scale);
  box->setPassword(password);
  return box;
}

Widget* EntryPieces::button(Str name, Vec2 middle, const char* textKey, std::function<void()> act) const {
  const std::string picture = "ui/" + name + ".png";
  // It makes no sound of its own, since the actions given to it play the click themselves.
  Button* button = kit::button(parent, picture, picture, {middle, kit::middle, 3}, std::move(act), UITools::SoundNone);
  button->setName(name);
  whole(kit::caption(button, GSET::text(textKey), palette::paper, textSize, scale));
  return button;
}

Widget* EntryPieces::key(const Key& key, std::function<void()> act) const {
  const std::string picture = std::string("ui/") + key.name;
  // Loaded here for its size, from which the hit area and the position follow; without it just the
  // margins count.
  const auto texture = Textures::load(picture + ".png");
  const Size size = texture ? texture->size() : Size{};
  Widget* button = GCommonUI::createSingleButton(
      parent, {size.width + 2 * key.margin.width, size.height + 2 * key.margin.height},
      deliberately(kit::Click{std::move(act), key.sound}), picture + "_normal.png", picture + ".png");
  button->setName(key.name);
  button->setLocalZOrder(1);
  // The margin is left out, so a wider hit area does not need another corner.
  button->setPosition(key.corner + Vec2{size.width / 2, size.height / 2});
  whole(kit::caption(button, GSET::text(key.textKey), palette::paper, textSize, scale));
  return button;
}

}  // namespace GGAME
