// The choice of a server: groups on one side, the areas of the marked group on the other.
#pragma once

#include "engine/ui/scrollview.h"
#include "engine/ui/text.h"
#include "model/entry/AreaNotify.h"
#include "ui/common/Look.h"

namespace GGAME {

class AreaChooser : public engine::Widget, public GMODEL::AreaNotify {
 public:
  explicit AreaChooser(const Look& look) : look_(look) {}
  bool init() override;

  void updateGroupData(const std::vector<std::string>& groupNames, int groupIndex) override;
  void updateAreaData(const std::vector<std::string>& areaNames, int areaIndex, int groupIndex) override;
  void updateHistoryName(const std::string& name) override { last_.show(name); }
  int getIndexPanel() override { return groups_.marked; }
  int getIndexArea() override { return areas_.marked; }
  void closeView() override { setVisible(false); }

 private:
  /// A column of items made from a hidden template. An item's tag is its number, -1 when it is spare.
  struct List {
    engine::ScrollView* view = nullptr;
    engine::Widget* sample = nullptr;
    const char* markName = nullptr;  // the child that shows on the marked item
    float topMargin = 0, spacing = 0;
    int marked = 0;

    bool find(engine::Node* panel, const char* viewName, const char* sampleName);
    void fill(const std::vector<std::string>& names);
    void place();  // the items, from the top down
    void scrollToMarked();
    std::string mark(int tag);  // the item's text; "" when there is no such item
  };

  /// A text that stays centred on its place in the layout.
  struct CentredText {
    engine::Text* text = nullptr;
    int centre = 0;
    bool find(engine::Node* panel, const char* name);
    void show(const std::string& string);
  };

  bool initUI();
  void listenerGroup(int tag);
  void listenerArea(int tag);
  void showNewSign(bool shown);

  const Look& look_;
  List groups_{.markName = "img2", .topMargin = 20, .spacing = 20};
  List areas_{.markName = "img", .topMargin = 10};
  CentredText last_, local_;  // the area of the last time, and the marked one
};

}  // namespace GGAME
