/*
 * Fits a name and up to three lines of text into a given width, letting what overflows one line
 * run on into the next. Both write() and describe() go through show(), which joins the rest of one
 * line to the text of the next and divides it with takeFitting(). The labels are made in init(),
 * so that has to run first.
 */
#include "ui/classic/goods/GoodsLines.h"

#include <cctype>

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

/// A number stays with its name.
bool mayBreakAt(const std::string& words, size_t at) {
  // "Attack +5 Speed 3" may break at 10, before "Speed", and at its end, 17, but not before "+5"
  // or "3". Callers pass at > 0, since the character before it is read.
  return at == words.size() || (words[at - 1] == ' ' && words[at] != '+' && !std::isdigit(uint8_t(words[at])));
}

/// Takes away what fits. A single word that is too long is cut only if it may be.
std::string takeFitting(std::string& words, int width, bool mayCut) {
  const size_t most = StringTool::maxStringInWidth(words, 12, std::max(0, width)).size();
  size_t end = most;
  while (end > 0 && !mayBreakAt(words, end)) --end;
  if (end == 0 && mayCut) end = most;
  const std::string taken = words.substr(0, end);
  words.erase(0, end);
  return taken;
}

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
  // Has to follow show(), which empties this label and moves it behind the third line.
  StringTool::setNeedDisplay(&goods, need_);
}

void GoodsLines::show(const std::string& name, const std::array<std::string, 3>& lines) {
  name_->setString(name);
  std::string words;
  for (size_t line = 0; line < lines.size(); ++line) {
    // The first line starts behind the name: a width of 200 and a name of 60 leave 140. Beside a
    // name no word is cut, as the next line offers the full width.
    const int left = line == 0 ? widthOf(name) : 0;
    if (!words.empty() && !words.ends_with(' ')) words += ' ';
    words += lines[line];
    lines_[line]->setString(takeFitting(words, width_ - left, left == 0));
    lines_[line]->setPositionX(float(left));
  }
  // Whatever is still in words after the third line is dropped.
  need_->setString("");
  need_->setPositionX(float(widthOf(lines_[2]->getString())));
}

}  // namespace GGAME
