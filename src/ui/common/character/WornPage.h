// The two pages on which a figure stands between cells: its equipment, and its dress.
#pragma once

#include <span>

#include "engine/ui/imageview.h"
#include "ui/common/LaidOut.h"
#include "ui/common/goods/GoodsCells.h"
#include "ui/common/root/WindowId.h"

namespace GGAME {

enum class Whose { Own, Remote };

/// Cells that are positions of a body. Another player's goods can only be looked at.
GoodsCells::Setup bodyCells(Whose whose);

class WornPage : public LaidOut {
 public:
  WornPage(const Look& look, Whose whose) : LaidOut(look), cells(look, bodyCells(whose)), whose_(whose) {}
  void onShowAll();

  GoodsCells cells;

 protected:
  struct Place {
    const char* node;
    int position;
  };
  /// Their goods are drawn on the figure, each over those before it.
  void addLayers(std::initializer_list<Place> places);
  void addCells(const std::string& name, std::span<const int> positions, bool onBody);  // name1, name2 ..

  const Whose whose_;
};

class EquipPage : public WornPage {
 public:
  using WornPage::WornPage;
  bool init() override;

  void updateSex(int sex);
  void setGuildInfo(const std::string& text) { guild_->setString(text); }
  void setButZodiacState(bool on) { enable(zodiac_, on); }
  void setButStarState(bool on) { enable(star_, on); }

 private:
  Widget* addOpener(const std::string& path, WindowId own, WindowId remote);
  static void enable(Widget* button, bool on);

  engine::ImageView* body_ = nullptr;
  engine::Text* guild_ = nullptr;
  Widget *zodiac_ = nullptr, *star_ = nullptr;
};

class DressPage : public WornPage {
 public:
  using WornPage::WornPage;
  bool init() override;

  void showDressImgBut(bool on) { tick_->setVisible(on); }

 private:
  Widget* tick_ = nullptr;
};

}  // namespace GGAME
