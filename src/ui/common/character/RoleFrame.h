// What the windows of the own character and of another's share: a name, tabs, equipment and dress.
#pragma once

#include "engine/scene/director.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/character/WornPage.h"

namespace GGAME {

/// `Notify` is the interface of its model.
template <class Notify>
class RoleFrame : public WindowFrame, public Notify {
 public:
  using WindowFrame::WindowFrame;

  void update(float dt) override {
    onBoth([=](GoodsCells& cells) { cells.update(dt); });
  }
  // Shows the page with this index, lights its tab's mark and hides the others. The index is
  // raised only in the second comparison, so a page and its mark are tested against the same
  // number.
  void updateTitle(int page) override {
    for (int index = 0; const Tab& tab : tabs_) {
      tab.page->setVisible(index == page);
      tab.mark->setVisible(index++ == page);
    }
  }

  // Where goods are not moved by dragging, even a request to choose clears the mark.
  void setChooseState(int position, bool on) override {
    onBoth([&](GoodsCells& cells) { cells.setChosen(position, on && look.goodsByDrag); });
  }
  bool isChooseState(int position) override {
    return equip_->cells.isChosen(position) || dress_->cells.isChosen(position);
  }
  void clearChooseState() override {
    onBoth([](GoodsCells& cells) { cells.clearChosen(); });
  }

 protected:
  // Must succeed before anything else here is called, since it sets the pointers the other methods
  // use. Equipment becomes tab 0 and dress tab 1, so pages a derived window adds start at 2.
  bool buildFrame(const std::string& layoutName, Whose whose) {
    if (!build({.layout = layoutName, .anchor = {1, 1}})) return false;
    setScale(look.scale() * look.pairScale);
    const engine::Size screen = engine::Director::visibleSize();
    placeAt({screen.width - look.pairGap(), screen.height - (whose == Whose::Own ? look.roleTop : 100)});
    name_ = need<engine::Text>("panel/roleName/name");
    return addPage(equip_, whose) && addPage(dress_, whose);
  }

  /// Behind the next tab.
  template <class Page, class... Arguments>
  bool addPage(Page*& kept, Arguments... arguments) {
    const auto page = engine::make<Page>(look, arguments...);
    if (!page->init()) return false;
    look.sharpen(page);
    need("panel/pages")->addChild(page);
    // Taken before the push, so it is the new page's own index. Layout nodes count from one: the
    // first page has index 0 and opens from panel1.
    const int index = int(tabs_.size());
    const std::string tab = "panel/panelList/panel" + std::to_string(index + 1);
    onClick(tab, [this, index] { updateTitle(index); });
    tabs_.push_back({kept = page, need(tab + "/img4")});
    return true;
  }

  void updateEquip(int position, GCORE::GGoods* goods) {
    (position == GCORE::LocFashion ? dress_->cells : equip_->cells).setBodyGoods(position, goods);
  }
  // Both pages are cleared, so the caller need not know which of them shows the position.
  void deleteEquip(int position) {
    onBoth([=](GoodsCells& cells) { cells.setBodyGoods(position, nullptr); });
  }
  void onBoth(auto act) {
    act(equip_->cells);
    act(dress_->cells);
  }
  // Otherwise a chosen cell would still be marked when the window opens again.
  void onClosed() override { clearChooseState(); }

  engine::Text* name_ = nullptr;
  EquipPage* equip_ = nullptr;
  DressPage* dress_ = nullptr;

 private:
  struct Tab {
    Node *page, *mark;
  };
  std::vector<Tab> tabs_;
};

}  // namespace GGAME
