#include "ui/classic/goods/GoodsLines.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "widget/Kit.h"
#include "world/goods/GGoods.h"

using namespace GCORE;
using GASSIST::StringTool;
using GSET::text;

namespace GGAME {
namespace {

constexpr float lineY[] = {28, 14, 0};

int widthOf(const std::string& words) { return int(StringTool::stringWidth(words, 12)); }

std::string factsOf(const GSET::GGoodsConfig& row) {
  constexpr int drug = 3;
  if (row.type != drug && row.type != GoodsBook) return "";
  return (row.note.empty() ? "" : row.note + " ") +
         (row.weight ? text(TextKey::weight) + " " + std::to_string(row.weight) + " " : "") +
         (row.duration ? text(TextKey::durable) + " " + std::to_string(row.duration) : "");
}

}  // namespace

bool GoodsLines::init(int width) {
  width_ = width;
  name_ = kit::label(this, "", {{0, lineY[0]}}, {244, 242, 84, 255});
  for (size_t line = 0; line < lines_.size(); ++line) lines_[line] = kit::label(this, "", {{0, lineY[line]}});
  need_ = kit::label(this, "", {{0, lineY[2]}});
  return true;
}

void GoodsLines::write(const std::string& first, const std::string& second, const std::string& third) {
  show("", {first, second, third});
}

void GoodsLines::describe(const GGoods& goods, int position) {
  const std::string name = StringTool::getDisplayGoodsName(&goods);
  if (goods.type == GoodsEquipment) {
    show(name, {StringTool::getEquipDisplayLine1(&goods), StringTool::getEquipDisplayLine2(&goods, EquipLoc(position)),
                StringTool::getEquipDisplayLine3(&goods, EquipLoc(position))});
  } else {
    show(name, {goods.config ? factsOf(*goods.config) : ""});
  }
  StringTool::setNeedDisplay(&goods, need_);
}

void GoodsLines::show(const std::string& name, const std::array<std::string, 3>& lines) {
  name_->setString(name);
  for (size_t line = 0; line < lines.size(); ++line) {
    const int left = line == 0 ? widthOf(name) : 0;
    lines_[line]->setString(StringTool::maxStringInWidth(lines[line], 12, std::max(0, width_ - left)));
    lines_[line]->setPositionX(float(left));
  }
  need_->setString("");
  need_->setPositionX(float(widthOf(lines[2])));
}

}  // namespace GGAME
