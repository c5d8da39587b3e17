/*
 * Lays out the window common to both stalls from top to bottom: the name input on its frame, then
 * the grid of goods, with the buttons added later by the derived class.
 */
#include "ui/classic/stall/StallBase.h"

#include "ui/classic/stall/StallPieces.h"
#include "widget/Palette.h"

using namespace engine;

namespace GGAME {
namespace {

constexpr GridShape::Column columns[] = {{2, 32}, {4, 32}, {5, 32}, {3, 32}, {4, 32}};
// The columns fill the width exactly: five times 32 is 160, the gaps 2 + 4 + 5 + 3 + 4 make 18,
// together 178.
constexpr GridShape shape{.size = {178, 68}, .rows = 2, .columns = columns};
constexpr int longestName = 14;

}  // namespace

bool StallBase::initStall(Str name, Role role) {
  if (!initWindow(name, stall::pictureOf("bg"), {0, 0}, {60, 230})) return false;
  setCloseSpot(231, 190);
  const float top = getContentSize().height;
  const Node* nameFrame = kit::picture(this, stall::pictureOf("name"), {{27, top - 40}, {0, 1}});
  nameInput_ = stall::addInput(this, "name", {30, top - 41}, 174, longestName);

  const float goodsTop = top - 40 - nameFrame->getContentSize().height;
  // Set here for both stalls, whatever the caller's role says.
  role.showsPrice = true;
  serve(this, role);
  addGrid(kit::picture(this, stall::pictureOf("goods"), {{27, goodsTop}, {0, 1}}), shape, {1, -2});
  return true;
}

void StallBase::addButton(const char* textKey, float x, kit::Act onClick) {
  stall::addButton(this, "btn", textKey, {x, getContentSize().height - 186}, palette::paper, std::move(onClick));
}

}  // namespace GGAME
