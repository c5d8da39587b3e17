/*
 * Writes one page of a goods tip from top to bottom: name, picture with weight and wear, need,
 * attributes, suit, origin and note. Rows appear in the order of the calls in write(), and a
 * section with nothing to say returns before it has drawn its dividing rule. The Writer lives for
 * one call of writeTo and holds only references, so subject, page and sizes must last that long.
 * The goods must have their config, which is read without a test.
 */
#include "model/tip/GoodsPage.h"

#include <ranges>

#include "base/AttrCategory.h"
#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "data/SuitConfigMgr.h"
#include "engine/scene/sprite.h"
#include "engine/ui/imageview.h"
#include "res/GResMgr.h"
#include "res/GShadowMgr.h"
#include "widget/TipBuilder.h"
#include "world/goods/GGoods.h"
#include "world/goods/GoodsNeed.h"

using namespace engine::color;
using engine::Color3B;
using GASSIST::AttrCategory;
using GASSIST::StringTool;
using GSET::text;
using std::to_string;

namespace GMODEL {
namespace {

constexpr Color3B heading{74, 207, 213}, paleBlue{165, 206, 247}, mint{62, 236, 204}, pink{255, 192, 203};
constexpr Color3B suitText{210, 216, 209}, suitOn{22, 242, 13}, suitOff{128, 129, 126};
constexpr Color3B qualityColors[] = {white, green, paleBlue, orange, red, yellow, gray, black};
constexpr Color3B noteColors[] = {white, gray, red, magenta, blue, green, yellow, orange, pink};
constexpr Color3B attributeColors[] = {white, paleBlue, mint};

// Numbers from the data may lie outside a table and then give white. qualityColors has eight
// entries, so 7 is black and 8 is white; a negative number becomes a huge index and is white too.
Color3B pick(std::span<const Color3B> colors, size_t index) { return index < colors.size() ? colors[index] : white; }

/// Equipment wears out in thousandths; an amulet counts its uses, unless they are very many.
bool wearsInThousands(const GCORE::GGoods& goods) {
  constexpr int mostUses = 10000;
  // An amulet with exactly 10000 uses is still counted plainly; from 10001 on it is shown in
  // thousandths like other equipment.
  return goods.type == GCORE::GoodsEquipment &&
         (!goods.hasEquipLoc(GCORE::LocAmulet) || goods.getDuration() > mostUses);
}

class Writer {
 public:
  Writer(const GoodsPage& subject, GGAME::TipPage& page, const TipSizes& sizes)
      : subject_(subject), goods_(*subject.goods), config_(*goods_.config), page_(page), sizes_(sizes) {}

  void write() {
    header();
    page_.createLabelAuto(row(), goods_.dispname, pick(qualityColors, config_.quality), sizes_.nameFont);
    picture();
    need();
    attributes();
    suit();
    origin();
    note();
  }

 private:
  using Row = GGAME::TipPage::Row;

  Row* row() { return page_.createPanelRow({}, sizes_.row); }
  // Hands the row back, so that more words in another colour can follow on it.
  Row* append(Row* to, const std::string& words, Color3B color) {
    page_.createLabelAuto(to, words, color, sizes_.font);
    return to;
  }
  Row* line(const std::string& words, Color3B color) { return append(row(), words, color); }
  void paragraph(const std::string& words, Color3B color) {
    page_.createParagraph(words, color, sizes_.font, sizes_.row);
  }
  void rule() { page_.createImageCutOffRule(row()); }

  void header() {
    // The empty row matches the heading that the counterpart gets below, so the two pages stand
    // level beside each other.
    if (subject_.mode == GoodsPage::Compared) row();
    if (subject_.mode != GoodsPage::Counterpart) return;
    std::string words = "(" + text(TextKey::equip_body) + ")";
    // Odd slots are on the right: 3 and 5 say right, 4 and 6 left. With -1 no side is named.
    if (subject_.slot >= 0) words += " (" + text(subject_.slot % 2 ? TextKey::right : TextKey::left) + ")";
    page_.createLabelAnchorMiddle(row(), words, sizes_.width / 2, green, sizes_.font);
  }

  void picture() {
    Row* to = page_.createPanelRow({}, sizes_.pictureRow);
    engine::ImageView* frame = page_.createImageEquipIcon(to);
    // Without a picture the frame stays empty, and the labels beside it are written all the same.
    if (auto* look = GRES::GResMgr::getInstance()->getGoodsSpriteBig(config_.modal)) {
      const auto icon = engine::Sprite::create();
      icon->setSpriteFrame(look);
      icon->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());
      icon->setAnchorPoint({0.5f, 0.5f});
      // The centre of the picture moves with its scale: 24 at scale 1, 36 at 1.5.
      icon->setPosition(24 * sizes_.pictureScale, 24 * sizes_.pictureScale);
      icon->setScale(sizes_.pictureScale);
      frame->addChild(icon);
    }
    const auto beside = [&](engine::Vec2 at, const char* key, const std::string& value) {
      // The label is made with a horizontal place only; setPosition then gives it its height in
      // the picture row as well.
      page_.createLabelConstant(to, text(key) + " " + value, int(at.x), white, sizes_.font)->setPosition(at);
    };
    if (config_.weight) beside(sizes_.weightAt, TextKey::weight, to_string(config_.weight));
    if (goods_.isStacking() || !goods_.getDuration()) return;
    const std::string collector = text(TextKey::exp_goods_title);
    // Goods whose name contains the collector's title show their number as gathered, not as wear.
    // The test for empty matters, because find would meet an empty title in every name.
    const bool collects = !collector.empty() && goods_.dispname.find(collector) != std::string::npos;
    beside(sizes_.durationAt, collects ? TextKey::accumulate : TextKey::durable,
           StringTool::getDurationDisplay(goods_, wearsInThousands(goods_)));
  }

  void need() {
    const auto need = GCORE::GoodsNeed::firstOf(&goods_);
    if (!need) return;
    rule();
    line(text(TextKey::basic_attr), heading);
    const std::string unit = need->kind == GCORE::GoodsNeed::Rebirths ? text(TextKey::turn) : "";
    // The line turns red while the player does not meet the need; the unit is added for rebirths
    // alone.
    line(text(need->textKey()) + " " + to_string(need->value) + unit, need->isMet() ? white : red);
  }

  void attributes() {
    std::vector<AttrCategory> list;
    StringTool::getAttrList(&goods_, list);
    bool amongSpecials = false;
    for (const AttrCategory& entry : list) {
      // exchange gives back the old flag while setting it, so the heading comes once, before the
      // first special entry. The && keeps other entries from setting it. The list is written in
      // its own order, so it is the list that must keep the specials together.
      if (entry.category == AttrCategory::Special && !std::exchange(amongSpecials, true)) {
        row();
        line(text(TextKey::element_attr), heading);
      }
      Row* to = line(entry.text, pick(attributeColors, size_t(entry.category)));
      if (!entry.addition.empty()) append(to, entry.addition, green);
    }
  }

  /// Only of a piece that is a suit by itself.
  void suit() {
    const GSET::SuitGroup* suit = GSET::SuitConfigMgr::getInstance()->getSuit(goods_.dispname);
    // The lookup goes by the displayed name. The size test also makes the fixed "/1" below true.
    if (!suit || suit->goodsNames.size() != 1) return;
    const Color3B state = subject_.worn ? suitOn : suitOff;
    rule();
    Row* to = line(text(TextKey::suit_condition) + " (", suitText);
    append(to, subject_.worn ? "1" : "0", suitOn);
    append(to, "/1)", suitText);
    line(suit->goodsNames.front(), state);
    line(text(TextKey::suit_effect), suitText);

    std::vector<GSET::AttrValue> values;
    suit->getAttrValueGroup(values);
    // Two values share a row: an even index starts one, an odd index goes to the middle of the
    // same row. Five values thus take three rows, and "to" has to outlive each turn of the loop.
    for (size_t i = 0; i < values.size(); ++i) {
      const std::string words = values[i].name + " +" + to_string(values[i].value) + (values[i].percent ? "%" : "");
      if (i % 2 == 0) {
        to = line(words, state);
      } else {
        page_.createLabelConstant(to, words, sizes_.width / 2, state, sizes_.font);
      }
    }
  }

  void origin() {
    const auto& origin = goods_.origin;
    // The monster's name tells whether an origin is known at all; without it map, role and time
    // are left out too.
    if (origin.monster.empty()) return;
    rule();
    line(text(TextKey::origin_title), heading);
    paragraph(text(TextKey::origin_map) + origin.map, yellow);
    paragraph(text(TextKey::origin_type) + (origin.monster == "NPC" ? text(TextKey::origin_npc_make) : origin.monster),
              yellow);
    paragraph(text(TextKey::origin_role) + origin.role, yellow);
    paragraph(text(TextKey::origin_time) + origin.time, yellow);
  }

  void note() {
    if (config_.note.empty()) return;
    rule();
    // Each part between bars becomes a paragraph, and empty parts are skipped: "a||b" gives two
    // paragraphs, not three.
    for (const auto piece : std::views::split(config_.note, '|')) {
      if (!piece.empty()) paragraph({piece.begin(), piece.end()}, pick(noteColors, config_.noteColor));
    }
  }

  const GoodsPage& subject_;
  // Members are initialised in the order of declaration, and config_ is read through goods_, so
  // goods_ must stay before it.
  const GCORE::GGoods& goods_;
  const GSET::GGoodsConfig& config_;
  GGAME::TipPage& page_;
  const TipSizes& sizes_;
};

}  // namespace

void GoodsPage::writeTo(GGAME::TipPage& page, const TipSizes& sizes) const { Writer(*this, page, sizes).write(); }

}  // namespace GMODEL
