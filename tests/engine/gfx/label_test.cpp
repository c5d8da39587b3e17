/*
 * Draws one page of labels in many sizes and styles and saves it under a name. Rows of outlined
 * and plain text run down the window, with scaled, turned and boxed labels below them. The test
 * itself compares no pixels.
 */
#include "engine/scene/label.h"

#include "engine/gfx/font.h"
#include "engine/scene/layer.h"
#include "support/Picture.h"

using namespace engine;

namespace {
struct LabelPicture : PictureTest {};
}  // namespace

TEST_F(LabelPicture, ShowsOutlinedChineseText) {
  auto layer = ColorLayer::create({60, 90, 60, 255});
  float y = 700;
  // 48 must stay last: its plain text hangs 60 below the outlined one, at 516 - 60 = 456, just
  // where a further row would begin.
  for (float size : {12.f, 14.f, 16.f, 18.f, 22.f, 30.f, 48.f}) {
    auto label = Label::create("沈青:北门已开,上来吧! Clay Soldier 520/1300 龘鬱", "", size);
    label->setAnchorPoint({0, 1});
    label->setPosition(10, y);
    label->setTextColor({255, 220, 100});
    label->enableOutline(color::black, size > 20 ? 2 : 1);
    layer->addChild(label);
    auto plain = Label::create("沈青:北门已开 Wgjpq The silent watch ▢ \U00012345", "", size);
    plain->setAnchorPoint({0, 1});
    // Plain text stands to the right of the outlined, except at 48, where it goes below.
    plain->setPosition(size > 40 ? 10 : 700, size > 40 ? y - 60 : y);
    if (size == 16) plain->setBold(true);
    if (size == 18) plain->setUnderline(true);
    if (size == 22) plain->enableShadow({0, 0, 0, 160}, {2, -2});
    layer->addChild(plain);
    y -= size + 12;
  }
  auto scaled = Label::create("青云 Ridge Boar", "", 12);
  scaled->setScale(1.5f);
  scaled->setPosition(200, 300);
  scaled->enableOutline(color::black, 1);
  layer->addChild(scaled);
  auto turned = Label::create("青云 Ridge Boar", "", 24);
  turned->setRotation(-30);
  turned->setPosition(500, 300);
  turned->enableOutline({200, 0, 0}, 3);
  layer->addChild(turned);
  // One number serves as both alignments, so the three boxes run along the diagonal of the nine
  // combinations.
  for (int align = 0; align < 3; ++align) {
    auto boxed = Label::create("十个汉字十个汉字十个 and some words that wrap, averyveryverylongwordindeed\nnew", "", 14,
                               {120, 150}, align, align);
    boxed->setPosition(float(700 + align * 150), 300);
    auto ground = ColorLayer::create({0, 0, 0, 120});
    ground->setContentSize({120, 150});
    // The ground starts half a box left of and below the label's position: 700 - 60 = 640 and 300
    // - 75 = 225. It is added first, to lie under the text.
    ground->setPosition(float(640 + align * 150), 225);
    layer->addChild(ground);
    layer->addChild(boxed);
  }
  show(layer);
  save("outlined-text");
}
