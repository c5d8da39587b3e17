// Not in the program: the rows of the simple window of settings.
#pragma once

#include "engine/ui/checkbox.h"
#include "engine/ui/layout.h"
#include "engine/ui/text.h"

namespace GGAME {

enum SettingCheckType : int { FirstSettingCheck = 1, LastSettingCheck = 27 };  // the tags of the items

class SettingCheckDelegate {
 public:
  virtual void onCheckChanged(SettingCheckType type, bool selected) = 0;

 protected:
  ~SettingCheckDelegate() = default;
};

/// A box with its title; a click on either turns it over.
class SettingCheckItem : public engine::Layout {
 public:
  static engine::RefPtr<SettingCheckItem> create(engine::Str background, engine::Str cross) {
    return engine::create<SettingCheckItem>(background, cross);
  }
  using Layout::init;
  bool init(engine::Str background, engine::Str cross);
  void setTitle(engine::Str title);  // for the width that it has by then

  SettingCheckDelegate* checkDelegate = nullptr;

 private:
  void report();

  engine::CheckBox* checkBox_ = nullptr;
  engine::Label* titleText_ = nullptr;
};

/// The name of goods, and a box each for picking them up and for showing it.
class GoodsItem : public engine::Layout {
 public:
  static engine::RefPtr<GoodsItem> create(engine::Str name) { return engine::create<GoodsItem>(name); }
  using Layout::init;
  bool init(engine::Str name);
};

engine::Label* createGreyText(engine::Node* parent, engine::Str text,
                              engine::Vec2 left);  // the middle of its left edge

}  // namespace GGAME
