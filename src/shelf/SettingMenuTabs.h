// Not in the program: the pages of the simple window of settings. Each hangs down from its place.
#pragma once

#include <span>

#include "engine/ui/listview.h"
#include "shelf/SettingCheckItem.h"

namespace GGAME {

class CustomScrollBar;

class SettingMenuTabBase : public engine::Layout, public SettingCheckDelegate {
 public:
  bool init() override;
  void onCheckChanged(SettingCheckType, bool) override {}  // no option depends on these boxes

 protected:
  struct Item {
    int tag;
    const char* key;
  };
  struct Column {
    const char* titleKey;
    std::vector<Item> items;
  };

  Layout* addSheet();  // fills the list; the next three draw on it
  static void addHeading(Node* sheet, const char* key, engine::Vec2 at, float lineWidth);
  void addItems(Node* sheet, std::span<const Item> items, engine::Vec2 first, float width);
  void addColumns(Node* sheet, const std::vector<Column>& columns);

  engine::ListView* itemList_ = nullptr;
  CustomScrollBar* listBar_ = nullptr;
};

struct SettingMenuTabBasic : SettingMenuTabBase {
  bool init() override;
};

struct SettingMenuTabProtect : SettingMenuTabBase {
  bool init() override;
};

struct SettingMenuTabSkill : SettingMenuTabBase {
  bool init() override;
};

struct SettingMenuTabGoods : SettingMenuTabBase {
  bool init() override;
};

}  // namespace GGAME
