/*
 * Builds the tips for tapped goods and skills in a larger layout. Goods are found and written by
 * the shared tip functions, and their place is remembered so that update() can follow them. A
 * skill's page is put together here from its level and its configuration.
 */
#include "model/tip/AttrModelMobile.h"

#include "base/TextKeys.h"
#include "data/GSkillConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "model/ModelManager.h"
#include "widget/TipBuilder.h"
#include "widget/UIRoot.h"
#include "world/skills/GSkillBase.h"
#include "world/skills/GSkillMgr.h"

namespace GMODEL {

namespace {
constexpr TipSizes sizes{.width = 300,
                         .row = 20,
                         .pictureRow = 78,
                         .font = 18,
                         .nameFont = 20,
                         .pictureScale = 1.5f,
                         .weightAt = {90, 44},
                         .durationAt = {90, 20}};
}

engine::Node* AttrModelMobile::showGoodsAttr(int container, int pos, const GCORE::GGoods* goods) {
  goods = findTipGoods(container, pos, goods);
  GGAME::TipBuilder* tip = GGAME::UIRoot::getInstance()->createTipDialog();
  // Returning before the memory is touched keeps update() following the tip that is still on the
  // screen.
  if (!goods || !tip) return nullptr;
  lastContainer = container;
  lastPos = pos;
  lastGoods = {container, pos, goods};
  writeGoodsTip(*tip, sizes, container, pos, *goods);
  return tip->getNode();
}

void AttrModelMobile::update() { followGoods(sizes, lastContainer, lastPos, lastGoods); }

engine::Node* AttrModelMobile::showSkillAttr(int, const GSET::GSkillConfig* config) {
  return config ? showSkillAttr(config->id) : nullptr;
}

engine::Node* AttrModelMobile::showSkillAttr(unsigned short skillId) {
  using engine::color::white;
  const GCORE::GSkillBase* skill = GCORE::GSkillMgr::getInstance()->getSkill(skillId);
  const GSET::GSkillConfig* config = GSET::GSkillConfigMgr::getInstance()->getSkillCfg(skillId);
  GGAME::TipBuilder* tip = GGAME::UIRoot::getInstance()->createTipDialog();
  // The level comes from the skill, the name and note from its configuration, so the page needs
  // both.
  if (!skill || !config || !tip) return nullptr;

  // A negative container makes followGoods return at once; otherwise update() would close or
  // rewrite this tip on account of the goods described before.
  lastContainer = lastPos = -1;
  tip->startDialog();
  GGAME::TipPage& page = *tip->createDialogView(sizes.width);
  for (const std::string& line :
       {config->name, GSET::text(TextKey::gm_name_level) + ":" + std::to_string(skill->level)}) {
    page.createLabelAuto(page.createPanelRow({}, sizes.row), line, white, sizes.font);
  }
  page.createImageCutOffRule(page.createPanelRow({}, sizes.row));
  page.createParagraph(config->_note, white, sizes.font, sizes.row);
  tip->updateDialog();
  return tip->getNode();
}

AttrModelMobile* ModelManager::getAttrModelMobile() { return get<AttrModelMobile>(); }

}  // namespace GMODEL
