/*
 * Makes the icons and grounds that the corners are built from, writes upright captions, and hands
 * panel toggles to the running root. A bare name becomes a path through file; icon expects a whole
 * path, while iconOn uses one name for both the node and its picture.
 */
#include "ui/classic/corners/CornerPieces.h"

#include <algorithm>

#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"
#include "ui/classic/root/ClassicRoot.h"
#include "widget/picture/CoverSprite.h"
#include "widget/text/GLableOutline.h"

using namespace engine;

namespace GGAME::corner {

std::string file(Str name) { return "ui/mobile/bottom/" + name + ".png"; }

Node* icon(Node* parent, Str name, Str picture, kit::Place place, kit::Act onClick, int sound) {
  const auto made = CoverSprite::create(picture);
  // If the picture cannot be made, the caller gets a plain one instead, without the name or the
  // click.
  if (!made) return kit::picture(parent, "", place);
  made->setName(name);
  made->onClick = kit::Click{std::move(onClick), sound};
  return kit::put(parent, made, place);
}

Node* iconOn(Node* ground, Str name, kit::Act onClick, int sound) {
  return icon(ground, name, file(name), kit::centreOf(ground), std::move(onClick), sound);
}

Node* largeGround(Node* parent, kit::Place place) { return kit::picture(parent, file("func_btn_bg"), place); }

Node* smallGround(Node* parent, Vec2 middle) { return kit::picture(parent, file("func_btn_2"), {middle, kit::middle}); }

void uprightCaption(Node* tab, const char* upperKey, const char* lowerKey) {
  const auto add = [tab](const std::string& text, Vec2 at, Vec2 anchor) {
    const auto label = CE::GLableOutline::createWithSystemFont(text, fontPath, 20);
    label->setTextColor({225, 190, 139});
    label->setAnchorPoint(anchor);
    label->setPosition(at);
    tab->addChild(label);
    return label;
  };
  const std::string upper = GSET::text(upperKey), lower = GSET::text(lowerKey), word = upper + lower;
  // In UTF-8 each byte of a character outside ASCII is 0x80 or more, so one such character selects
  // the stacked halves. The byte is taken as unsigned, since as a signed char it would be negative
  // and pass the test.
  if (std::ranges::all_of(word, [](unsigned char c) { return c < 0x80; })) {
    const Size size = tab->getContentSize();
    add(word, {size.width / 2, size.height / 2}, {0.5f, 0.5f})->setRotation(90);
  } else {
    add(upper, {8, 44}, {0, 0});
    add(lower, {8, 20}, {0, 0});
  }
}

void toggle(Panel panel) {
  // Does nothing while no root is running.
  if (ClassicRoot* root = ClassicRoot::running()) root->toggle(panel);
}

}  // namespace GGAME::corner
