/*
 * Lists texts as touchable rows on a black panel as wide as the widest of them needs. A pick goes
 * through onItemClick to itemCallback with the row's index and leaves the menu open, while a touch
 * beside the panel takes it from its parent.
 */
#include "widget/menu/GListPopMenuMobile.h"

#include <algorithm>

#include "engine/base/utf8.h"
#include "widget/GSpriteTool.h"
#include "widget/menu/MenuRows.h"

using namespace engine;
using GASSIST::GSpriteTool;

namespace GGAME {

namespace {
// Characters count here, not bytes: five Chinese characters take 15 bytes in UTF-8 and still get
// the larger size.
float fontSizeOf(Str text) { return Utf8Text(text).length() < 6 ? 18 : 14; }
}  // namespace

bool GListPopMenuMobile::init() {
  if (!Layout::init()) return false;
  setBackgroundSolid(true);
  setBackgroundColor(color::black);
  setContentSize({110, 150});
  setTouchEnabled(true);
  return true;
}

void GListPopMenuMobile::addItems(const std::vector<std::string>& texts) {
  if (texts.empty()) return;
  float width = 0;
  for (auto& text : texts) width = std::max(width, MenuRows::menuWidth(text, fontSizeOf(text)));
  const int count = int(texts.size());
  setContentSize({width, float(count) * MenuRows::pitch + MenuRows::margin});
  for (int i = 0; i < count; ++i) {
    const std::string& text = texts[size_t(i)];
    // The first text is on top: of three rows, row 0 lies two pitches above the margin and row 2
    // directly on it.
    MenuRows::add(this, text, fontSizeOf(text), i, float(count - 1 - i) * MenuRows::pitch + MenuRows::margin,
                  [this](Widget* row) { onItemClick(row); });
  }
}

void GListPopMenuMobile::onItemClick(Widget* sender) {
  const auto callback = itemCallback;
  if (callback) callback(sender->tag());
}

bool GListPopMenuMobile::onTouchBegan(Touch* touch, Event* event) {
  if (!GSpriteTool::isVisible(this, 10)) return false;
  event->stop();
  if (GSpriteTool::touchInObjectSprite(this, touch)) return true;
  // This may destroy the menu, so no member may be used after it.
  removeFromParent();
  return false;
}

}  // namespace GGAME
