/*
 * Tests that texts get a font enlarged by the given factor, 12 * 2 = 24, and that a label is
 * scaled by 1 / 2 in turn, so that it keeps its size.
 */
#include <gtest/gtest.h>

#include "base/StringTool.h"
#include "engine/scene/label.h"
#include "engine/ui/text.h"
#include "widget/text/GLableOutline.h"

using GASSIST::StringTool;

TEST(StringTool, KeepsTextsSharpOnLargeScreens) {
  auto label = engine::Label::create("a", "", 12);
  StringTool::rectifyLabelFont(label, 2);
  EXPECT_EQ(label->scale(), 0.5f);
  EXPECT_EQ(label->fontSize(), 24);
  auto text = engine::Text::create("a", "", 12);
  StringTool::rectifyTextFont(text, 2);
  EXPECT_EQ(text->fontSize(), 24);
  auto outlined = CE::GLableOutline::createWithSystemFont("a", "", 12);
  StringTool::rectifyLabelFont(outlined, 2);
  EXPECT_EQ(outlined->label()->fontSize(), 24);
  // The cast picks the overload; a null label has to be put up with.
  StringTool::rectifyLabelFont(static_cast<engine::Label*>(nullptr), 2);
}
