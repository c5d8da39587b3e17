#include "ui/classic/entry/EntryPieces.h"

#include <algorithm>
#include <cmath>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "engine/scene/director.h"
#include "engine/scene/ninesprite.h"
#include "widget/GCommonUI.h"
#include "widget/UITools.h"
#include "widget/button/DoubleTap.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr float textSize = 12, titleSize = 18, boxHeight = 14;
constexpr Color3B paper{239, 227, 200}, dimPaper{181, 165, 138}, gold{240, 215, 160};

void addFaceText(Widget* button, const char* textKey, float scale) {
  if (!*textKey) return;
  const Size size = button->getContentSize();
  EntryPieces{button, scale}.text(GSET::text(textKey), {size.width / 2, size.height / 2}, {0.5f, 0.5f});
}

}  // namespace

void playClick(Click click) {
  if (click != Click::Silent) UITools::playClick(click == Click::Big ? UITools::SoundBig : UITools::SoundSmall);
}

Sprite* addScenery(Node* scene, Str backdrop, Str mainPicture) {
  const auto main = Sprite::create(mainPicture);
  if (!main) return nullptr;
  const Size screen = Director::visibleSize(), size = main->getContentSize();
  scene->addChild(main, 1);
  for (Sprite* picture : {main.get(), GCommonUI::createSprite(scene, backdrop)}) {
    picture->setPosition(screen.width / 2, screen.height / 2);
    picture->setScale(std::min(screen.width / size.width, screen.height / size.height));
  }
  return main;
}

Label* EntryPieces::text(Str text, Vec2 place, Vec2 anchor) const {
  const auto label = Label::create(text, fontPath, std::round(textSize * scale));
  label->setScale(1 / scale);
  label->setTextColor(paper);
  label->setAnchorPoint(anchor);
  label->setPosition(place);
  parent->addChild(label, 2);
  return label;
}

Label* EntryPieces::caption(const char* textKey, Vec2 place, Vec2 anchor) const {
  Label* label = text(GSET::text(textKey), place, anchor);
  label->setTextColor(dimPaper);
  return label;
}

void EntryPieces::title(const char* textKey, float y) const {
  Label* label = text(GSET::text(textKey), {parent->getContentSize().width / 2, y}, {0.5f, 0.5f});
  label->setFontName("fonts/title.ttf");
  label->setFontSize(std::round(titleSize * scale));
  label->setTextColor(gold);
}

void EntryPieces::ground(Str picture, Rect box) const {
  const auto sprite = NineSprite::create(picture);
  if (!sprite) return;
  sprite->setAnchorPoint({0, 0});
  sprite->setPosition(box.x, box.y);
  sprite->setContentSize({box.width, box.height});
  parent->addChild(sprite);
}

CE::GMyInputBox* EntryPieces::box(Vec2 place, float width, int maxLength, bool password) const {
  ground("ui/board.png", {place.x - 4, place.y - boxHeight / 2 - 2, width + 6, boxHeight + 4});
  const auto box = CE::GMyInputBox::create("", fontPath, textSize, width, boxHeight, color::black, color::blue,
                                           color::white, password, scale);
  box->setAnchorPoint({0, 0.5f});
  box->setBoxMaxLength(maxLength);
  box->setPosition(place);
  parent->addChild(box);
  return box;
}

Widget* EntryPieces::button(Str name, Vec2 middle, const char* textKey, std::function<void()> act) const {
  const std::string picture = "ui/" + name + ".png";
  Button* button = GCommonUI::createButton(parent, picture, picture, "");
  button->setName(name);
  button->setLocalZOrder(3);
  button->setPosition(middle);
  button->setClickListener(deliberately(std::move(act)));
  addFaceText(button, textKey, scale);
  return button;
}

Widget* EntryPieces::key(const Key& key, std::function<void()> act) const {
  const std::string picture = std::string("ui/") + key.name;
  const auto texture = Textures::load(picture + ".png");
  const Size size = texture ? texture->size() : Size{};
  Widget* button =
      GCommonUI::createSingleButton(parent, {size.width + 2 * key.margin.width, size.height + 2 * key.margin.height},
                                    deliberately([click = key.click, act = std::move(act)] {
                                      playClick(click);
                                      act();
                                    }),
                                    picture + "_normal.png", picture + ".png");
  button->setName(key.name);
  button->setLocalZOrder(1);
  button->setPosition(key.corner + Vec2{size.width / 2, size.height / 2});
  addFaceText(button, key.textKey, scale);
  return button;
}

}  // namespace GGAME
