// The list that drops down from a box of the settings.
#pragma once

#include "engine/ui/layout.h"
#include "engine/ui/text.h"

namespace GGAME {

class GScrollViewExtend;

class GInterfaceSettingMenu {
 public:
  virtual void onListenerSelect(int index) = 0;

 protected:
  ~GInterfaceSettingMenu() = default;
};

class GSettingSelectLayout : public engine::Layout {
 public:
  static engine::RefPtr<GSettingSelectLayout> create(GInterfaceSettingMenu* listener) {
    return engine::create<GSettingSelectLayout>(listener);
  }
  using Layout::init;
  bool init(GInterfaceSettingMenu* listener);

  void setLayoutWidth(float width) { layoutWidth_ = width; }  // for the next data
  void setData(const std::vector<std::string>& names);
  void setOpen() { setVisible(true); }
  void locationSelectIndex(int index);  // scrolls there, and marks it

 private:
  void addRow();
  void listenerChoose(const Widget* row);

  GInterfaceSettingMenu* listener_ = nullptr;
  float layoutWidth_ = 75, listHeight_ = 0;
  GScrollViewExtend* scrollView_ = nullptr;
  Node* highlight_ = nullptr;
  std::vector<Widget*> rows_;  // those beyond the names are hidden
};

}  // namespace GGAME
