/*
 * Builds and drives the sprites and the name label of one monster on the layer it is given. The
 * constructor sets blends and programs and adds them to the layer, and the destructor takes them
 * off again. showBody feeds one frame to the body, the overlay and the gleam, so that these stay
 * in step. The name shows only when the flags set by setVisible and showName are both true.
 */
#include "world/actors/monsters/MonsterFigure.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "res/GShadowMgr.h"
#include "world/Depth.h"
#include "world/GGameMgr.h"

namespace GCORE {
namespace {

namespace color = engine::color;

/// By the table's number
constexpr engine::Color3B nameColors[] = {color::white, color::green,  {165, 206, 247}, color::orange,
                                          color::red,   color::yellow, color::magenta};

/// The gleam's blend ignores alpha, and the clear pixels of a sheet have colours too: they would light up as a box.
engine::Program* onlyWhatIsDrawn() {
  using engine::Program;
  constexpr const char* fragment = R"(
uniform sampler2D uTexture;
varying vec4 vColor;
varying vec2 vTexCoord;
void main() {
  vec4 p = vColor * texture2D(uTexture, vTexCoord);
  gl_FragColor = vec4(p.rgb * p.a, p.a);
}
)";
  // Built on the first call and then found by its name, so later highlights share one program.
  if (!Program::find("gleam")) Program::add("gleam", Program::create(Program::standardVertexSource(), fragment));
  return Program::find("gleam");
}

}  // namespace

engine::Color3B MonsterFigure::nameColorOf(int number) {
  // Numbers past the table fall back to white: 6 gives magenta, 7 gives white.
  return number < std::ssize(nameColors) ? nameColors[number] : color::white;
}

MonsterFigure::MonsterFigure(engine::Node& layer, const std::string& name)
    : nameLabel(CE::GLableOutline::createWithSystemFont(name, fontPath, 12)) {
  GASSIST::StringTool::rectifyLabelFont(nameLabel, GGAME::GGameMgr::getInstance()->getRealGameSceneScale());
  nameLabel->setVisible(false);
  // About half transparent, and hidden until setHighlight shows it.
  overlay->setOpacity(128);
  overlay->setVisible(false);
  effect->setBlend(engine::blendScreen);
  followEffect->setBlend(engine::blendScreen);
  damage->setProgram(GRES::GShadowMgr::getInstance()->getShadow_BlackToTransparent());

  layer.addChild(body);
  layer.addChild(damage);
  layer.addChild(overlay, depth::monsterOverlay);
  layer.addChild(effect, depth::effect);
  layer.addChild(followEffect, depth::effect);
  layer.addChild(nameLabel, depth::name);
}

MonsterFigure::~MonsterFigure() {
  for (const Sprite* sprite : {&body, &overlay, &effect, &followEffect, &damage}) (*sprite)->removeFromParent();
  nameLabel->removeFromParent();
}

void MonsterFigure::showBody(engine::SpriteFrame* frame, bool glowing) {
  // Asked before the new frame is set; afterwards both textures would match and the shadow state
  // below would not be renewed.
  const bool newSheet = frame->texture() != body->texture();
  for (engine::Sprite* sprite : {body.get(), overlay.get(), gleam_}) {
    if (sprite) sprite->setSpriteFrame(frame);
  }
  body->setBlend(glowing ? engine::blendScreen : engine::blendNormal);
  if (gleam_) gleam_->setAnchorPoint({0, 0});
  // The shadow state depends on the sheet's size, so frames of the same sheet keep it, and without
  // a texture there is no size to ask for.
  if (!newSheet || !frame->texture()) return;
  const auto shadow = GRES::GShadowMgr::getInstance()->getBlackShadowProgramState(frame->texture()->size());
  body->setProgramState(shadow);
  overlay->setProgramState(shadow);
}

void MonsterFigure::setVisible(bool visible) {
  visible_ = visible;
  for (const Sprite* sprite : {&body, &effect, &followEffect, &damage}) (*sprite)->setVisible(visible);
  // Hiding takes the overlay along, but showing doesn't bring it back: that is left to
  // setHighlight.
  if (!visible) overlay->setVisible(false);
  showName(named_);
}

void MonsterFigure::showName(bool shown) {
  named_ = shown;
  nameLabel->setVisible(named_ && visible_);
}

void MonsterFigure::setHighlight(bool on) {
  overlay->setVisible(on);
  // gleam_ doubles as the record of whether the highlight is on, so a repeated call neither stacks
  // a second gleam nor removes one twice.
  if (on == (gleam_ != nullptr)) return;
  // gleam_ is a plain pointer, so it is cleared in the same step that takes the sprite off the
  // body.
  if (!on) return std::exchange(gleam_, nullptr)->removeFromParent();
  const auto gleam = engine::Sprite::createWithFrame(body->spriteFrame());
  gleam->setColor({128, 128, 128});
  gleam->setBlend(engine::blendBright);
  gleam->setProgram(onlyWhatIsDrawn());
  gleam->setAnchorPoint({0, 0});
  body->addChild(gleam, 100);
  gleam_ = gleam;
}

// The gleam keeps its own grey, whatever the tint.
void MonsterFigure::setTint(engine::Color3B tint) {
  body->setColor(tint);
  overlay->setColor(tint);
}

}  // namespace GCORE
