// The zodiac and the asterism: a ring of cells for one range of a body's positions.
#pragma once

#include "model/character/PropertyNotify.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/character/WornPage.h"

namespace GGAME {

enum class Signs { Zodiac, Asterism };

/// It is fit to be the view of either model, and registers with the one whose goods it shows.
class SignsWindow : public WindowFrame,
                    public GMODEL::WornNotify,
                    public GMODEL::RemoteWornNotify,
                    public DragInterface {
 public:
  SignsWindow(const Look& look, Signs signs, Whose whose)
      : WindowFrame(look), signs_(signs), whose_(whose), cells_(look, bodyCells(whose)) {}
  bool init() override;
  void update(float dt) override;
  void openView() override;
  DropCode captureDragItem(engine::Vec2 point) override { return cells_.capture(point); }

  void onGoodsChanged(int position, GCORE::GGoods* goods) override { cells_.setGoods(position, goods); }
  void deleteGoods(int position) override { cells_.deleteGoods(position); }
  void notifyGoodsVisible(int position, bool visible) override { cells_.setGoodsVisible(position, visible); }
  void onGoodsAdd(int position, GCORE::GGoods* goods) override { onGoodsChanged(position, goods); }
  void onGoodsDelete(int position) override { deleteGoods(position); }
  void closeRemote() override { closeView(); }
  void setChooseState(int position, bool on) override { cells_.setChosen(position, on && look.goodsByDrag); }
  bool isChooseState(int position) override { return cells_.isChosen(position); }
  void clearChooseState() override { cells_.clearChosen(); }

 private:
  void onShown() override;
  void onClosed() override { clearChooseState(); }

  const Signs signs_;
  const Whose whose_;
  GoodsCells cells_;
  engine::ImageView* flash_ = nullptr;  // may be absent
  float flashTime_ = 0;
  int flashPicture_ = 0;
};

template <Signs signs, Whose whose>
struct SignsOf : SignsWindow {
  explicit SignsOf(const Look& look) : SignsWindow(look, signs, whose) {}
};

}  // namespace GGAME
