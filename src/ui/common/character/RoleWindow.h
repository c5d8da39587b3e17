// The player's own character: equipment, dress, state, attributes, and skills where there are keys for them.
#pragma once

#include "model/character/PropertyNotify.h"
#include "ui/common/character/RoleFrame.h"
#include "ui/common/character/SkillPage.h"
#include "ui/common/character/TextPages.h"

namespace GGAME {

// A view of the property model and a target for drags at once. Each call from the model is handed
// to the page that shows the data, so none may arrive before init has created the pages.
class RoleWindow : public RoleFrame<GMODEL::PropertyNotify>, public DragInterface {
 public:
  using RoleFrame::RoleFrame;
  bool init() override;
  void setVisible(bool visible) override;
  DropCode captureDragItem(engine::Vec2 point) override;

  void updateAttrBasic(const Lines& lines) override { attributes_->updateBasicAttr(lines); }
  void updateAttrSpecial(const Lines& lines) override { attributes_->updateSpecialAttr(lines); }
  void updateState(const Lines& labels, const Lines& values) override { state_->updateState(labels, values); }
  // Tells the model how many skills make up one page, so that its lists match the six rows on
  // screen.
  int pageOfSkill() override { return SkillPage::rowCount; }
  void updateSkill(const std::vector<GCORE::GSkillBase*>& skills, const std::string& pageText) override;
  void onGoodsChanged(int position, GCORE::GGoods* goods) override { updateEquip(position, goods); }
  void deleteGoods(int position) override { deleteEquip(position); }
  void notifyGoodsVisible(int position, bool visible) override;
  void showAllGoods() override;
  void onFashionChanged(bool on) override { dress_->showDressImgBut(on); }
  void setRoleName(const std::string& name) override { name_->setString(name); }
  void setGuildInfo(const std::string& text) override { equip_->setGuildInfo(text); }

 private:
  // Pulls sex, guild, attributes, state and skills from the model at each showing, so the pages
  // need not have been kept current while hidden.
  void onShown() override;

  StatePage* state_ = nullptr;
  AttributePage* attributes_ = nullptr;
  // Null where the look has no keys, so check it before use; the other pages exist after a
  // successful init.
  SkillPage* skills_ = nullptr;
};

}  // namespace GGAME
