#include "ui/classic/corners/CornerPieces.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "engine/scene/ninesprite.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/GCommonUI.h"
#include "widget/picture/CoverSprite.h"
#include "widget/text/GLableOutline.h"
#include "world/GGameMgr.h"

using namespace engine;

namespace GGAME::corner {

std::string file(Str name) { return "ui/mobile/bottom/" + name + ".png"; }

Place centreOf(const Node* node) {
  const Size size = node->getContentSize();
  return {{std::trunc(size.width / 2), std::trunc(size.height / 2)}, pieces::middle};
}

Label* label(Node* parent, Str text, Place place, int fontSize, Color4B color) {
  Label* made = GCommonUI::createLabel(false, parent, text, fontSize, color);
  made->setAnchorPoint(place.anchor);
  made->setPosition(place.at);
  made->setLocalZOrder(place.z);
  return made;
}

CE::GLableOutline* outlined(Node* parent, Str text, Place place, int fontSize, Color4B color) {
  auto* made = pieces::put(parent, CE::GLableOutline::createWithSystemFont(text, fontPath, float(fontSize)), place);
  made->setTextColor(color);
  GASSIST::StringTool::rectifyLabelFont(made, GGameMgr::getInstance()->touchScale);
  return made;
}

NineSprite* stretched(Node* parent, Str picture, Place place, Size size) {
  NineSprite* made = pieces::put(parent, NineSprite::create(), place);
  made->setPicture(picture);
  made->setContentSize(size);
  return made;
}

Node* icon(Node* parent, Str name, Str picture, Place place, pieces::Act onClick, int sound) {
  const auto made = CoverSprite::create(picture);
  if (!made) return pieces::picture(parent, "", place);
  made->setName(name);
  made->onClick = [sound, onClick = std::move(onClick)] {
    UITools::playClick(sound);
    onClick();
  };
  return pieces::put(parent, made, place);
}

Node* iconOn(Node* ground, Str name, pieces::Act onClick, int sound) {
  return icon(ground, name, file(name), centreOf(ground), std::move(onClick), sound);
}

Node* largeGround(Node* parent, Place place) { return pieces::picture(parent, file("func_btn_bg"), place); }

Node* smallGround(Node* parent, Vec2 middle) {
  return pieces::picture(parent, file("func_btn_2"), {middle, pieces::middle});
}

void toggle(Panel panel) {
  if (ClassicRoot* root = ClassicRoot::running()) root->toggle(panel);
}

}  // namespace GGAME::corner
