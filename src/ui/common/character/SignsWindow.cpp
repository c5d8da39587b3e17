/*
 * Lays out the cells of either the zodiac or the asterism and registers with the model of the body
 * it shows, own or remote. The model then feeds the cells by position, while update runs the cells
 * and a looping flash picture.
 */
#include "ui/common/character/SignsWindow.h"

#include "engine/scene/director.h"
#include "model/ModelManager.h"
#include "model/character/PropertyModel.h"
#include "model/character/RemotePropertyModel.h"

namespace GGAME {

bool SignsWindow::init() {
  const bool isZodiac = signs_ == Signs::Zodiac;
  if (!build({.layout = isZodiac ? "game/gameMenu/ZodiacView.csb" : "game/gameMenu/AsterismLayer.csb",
              .escape = isZodiac}))
    return false;
  setName(isZodiac ? "zodiac" : "asterism");
  flash_ = layout()->child<engine::ImageView>("panel/flash");
  const auto [first, count] = isZodiac ? GMODEL::zodiacPositions : GMODEL::starPositions;
  // Positions count from first, nodes from one: if first were 40, i = 2 would put position 42 into
  // panel3.
  for (int i = 0; i < count; ++i) cells_.add(first + i, need("panel/panel" + std::to_string(i + 1)));
  if (!isComplete()) return false;

  // Generic because the two models are different types; the sign decides which of the model's two
  // notify fields is set.
  const auto join = [&](auto* model) { (isZodiac ? model->zodiacNotify : model->starNotify) = this; };
  if (whose_ == Whose::Remote) {
    join(GMODEL::models()->getRemotePropertyModel());
  } else {
    join(GMODEL::models()->getPropertyModel());
    for (int i = 0; i < count; ++i) GMODEL::models()->getPropertyModel()->setGoods(first + i);
  }
  return true;
}

void SignsWindow::openView() {
  const bool staysOpen = look.keys && signs_ == Signs::Asterism && whose_ == Whose::Remote;
  staysOpen ? showView() : WindowFrame::openView();
}

void SignsWindow::onShown() {
  const engine::Size screen = engine::Director::visibleSize();
  placeAt({std::trunc(screen.width * 0.6f), screen.height - 100});
}

// The timer restarts at zero instead of keeping the remainder, so a frame of 0.25 s still advances
// one picture, not two. After picture 9 comes 0.
void SignsWindow::update(float dt) {
  constexpr float pictureTime = 0.1f;
  constexpr int pictures = 10;
  cells_.update(dt);
  if (!flash_ || (flashTime_ += dt) <= pictureTime) return;
  flashTime_ = 0;
  flashPicture_ = (flashPicture_ + 1) % pictures;
  flash_->setPicture(look.file("game/gameMenu/asterism/ani" + std::to_string(flashPicture_) + ".png"));
}

}  // namespace GGAME
