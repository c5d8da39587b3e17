/*
 * Builds fragment programs from a common beginning and one of the endings below, and gives them
 * out in two ways. Plain effects are bare programs, made on first use and kept in members. Effects
 * with uniforms are program states: their program is registered once by name, and each state
 * carries its own values. Only the black shadow states are kept, one for each size.
 */
#include "res/GShadowMgr.h"

namespace GRES {

namespace {

// Each is the end of a fragment program that begins with this.
const char* const plain_frag = R"(
uniform sampler2D uTexture;
varying vec4 vColor;
varying vec2 vTexCoord;
vec4 at(vec2 offset) { return vColor * texture2D(uTexture, vTexCoord + offset); }
float brightness(vec3 color) { return dot(color, vec3(0.299, 0.587, 0.114)); }
)";

const char* const custom_frag = R"(
void main() { gl_FragColor = at(vec2(0.0)); }
)";

// The added light is scaled by alpha: an opaque pixel gains 0.3, a half clear one 0.15, an empty
// one nothing.
const char* const hl_frag = R"(
void main() {
  vec4 p = at(vec2(0.0));
  gl_FragColor = vec4(min(p.rgb + 0.3 * p.a, 1.0), p.a);  // added as light, clear pixels would show as a box
}
)";

// Tests the colour after tinting and for exact zero, so the faintest grey stays, and a black tint
// clears everything.
const char* const test_frag = R"(
void main() {
  vec4 p = at(vec2(0.0));
  gl_FragColor = p.rgb == vec3(0.0) ? vec4(0.0) : p;
}
)";

// Brightness replaces the alpha of the texture and the tint: white stays opaque, pure red gets
// 0.299, black vanishes.
const char* const test_frag_fade = R"(
void main() {
  vec4 p = at(vec2(0.0));
  gl_FragColor = vec4(p.rgb, brightness(p.rgb));
}
)";

// Dark means that no channel is above 0.1, yet not all are zero. A black pixel gets alpha 0.1 for
// each dark neighbour, at most 0.2; with none beside it, those two pixels away count 0.05 each,
// and without these it is clear. A dark pixel that touches black fades likewise, by its black
// neighbours; others stay as drawn.
const char* const special_black_frag = R"(
uniform vec2 resolution;
float black(vec3 color) { return color == vec3(0.0) ? 1.0 : 0.0; }
float dark(vec3 color) { return all(lessThanEqual(color, vec3(0.1))) ? 1.0 - black(color) : 0.0; }
float darkAround(float distance) {
  vec2 x = vec2(distance / resolution.x, 0.0), y = vec2(0.0, distance / resolution.y);
  return dark(at(-x).rgb) + dark(at(x).rgb) + dark(at(-y).rgb) + dark(at(y).rgb);
}
float blackAround() {
  vec2 x = vec2(1.0 / resolution.x, 0.0), y = vec2(0.0, 1.0 / resolution.y);
  return black(at(-x).rgb) + black(at(x).rgb) + black(at(-y).rgb) + black(at(y).rgb);
}
void main() {
  vec4 p = at(vec2(0.0));
  if (black(p.rgb) > 0.0) {
    float near = min(darkAround(1.0), 2.0);
    p = vec4(0.0, 0.0, 0.0, near > 0.0 ? 0.1 * near : 0.05 * min(darkAround(2.0), 2.0));
  } else if (dark(p.rgb) > 0.0) {
    float near = min(blackAround(), 2.0);
    if (near > 0.0) p = vec4(0.0, 0.0, 0.0, 0.1 * near);
  }
  gl_FragColor = p;
}
)";

// Each channel moves towards white by its share of mixColor: 0.2 with a share of 0.5 becomes 0.6,
// and a share of 0 changes nothing. Near-black pixels are cleared by the brightness they had
// before the mixing.
const char* const skill_frag = R"(
uniform vec3 mixColor;
void main() {
  vec4 p = at(vec2(0.0));
  gl_FragColor = vec4(mix(p.rgb, vec3(1.0), mixColor), brightness(p.rgb) <= 0.001 ? 0.0 : p.a);
}
)";

// Reads the texture without the tint, which is applied once at the end, so fading a picture
// doesn't shift the 0.5 limits. Only four neighbours are tested, outlineSize pixels away: 2 in a
// texture 100 wide is an offset of 0.02.
const char* const fStroke1 = R"(
uniform float outlineSize;
uniform vec3 outlineColor;
uniform vec2 textureSize;
float alpha(float x, float y) {
  return texture2D(uTexture, vTexCoord + outlineSize * vec2(x, y) / textureSize).a;
}
void main() {
  vec4 t = texture2D(uTexture, vTexCoord);
  float around = max(max(alpha(1.0, 0.0), alpha(0.0, 1.0)), max(alpha(-1.0, 0.0), alpha(0.0, -1.0)));
  if (t.a < 0.5 && around >= 0.5) t = vec4(outlineColor, 1.0);
  gl_FragColor = vColor * t;
}
)";

engine::RefPtr<engine::Program> create(const char* fragment) {
  return engine::Program::create(engine::Program::standardVertexSource(), std::string(plain_frag) + fragment);
}

engine::Program* once(engine::RefPtr<engine::Program>& program, const char* fragment) {
  if (!program) program = create(fragment);
  return program;
}

// The fragment matters only the first time a name is used; later calls get the registered program,
// so a name must stay with one fragment.
engine::RefPtr<engine::ProgramState> stateOf(const char* name, const char* fragment) {
  if (!engine::Program::find(name)) engine::Program::add(name, create(fragment));
  return engine::ProgramState::create(engine::Program::find(name));
}

}  // namespace

engine::Program* GShadowMgr::getShadow_Custom() { return once(custom_, custom_frag); }
engine::Program* GShadowMgr::getShadow_Hightlight() { return once(highlight_, hl_frag); }
engine::Program* GShadowMgr::getShadow_BlackToTransparent() { return once(blackToTransparent_, test_frag); }
engine::Program* GShadowMgr::getShadow_BlackFadeTransparent() { return once(blackFadeTransparent_, test_frag_fade); }

// Users of one size hold the same state, so a uniform changed by one shows in all. The entry is
// made empty by the lookup and filled on first use.
engine::RefPtr<engine::ProgramState> GShadowMgr::getBlackShadowProgramState(engine::Size size) {
  auto& state = blackShadows_[{size.width, size.height}];
  if (state) return state;
  state = stateOf("black_shadow", special_black_frag);
  state->set("resolution", engine::Vec2{size.width, size.height});
  return state;
}

engine::RefPtr<engine::ProgramState> GShadowMgr::getShadow_Skill(engine::Color3B color) {
  auto state = stateOf("skill_shader", skill_frag);
  state->set("mixColor", engine::Vec3{color.r / 255.f, color.g / 255.f, color.b / 255.f});
  return state;
}

engine::RefPtr<engine::ProgramState> GShadowMgr::getStrokeProgramState(float outlineSize, engine::Size textureSize,
                                                                       engine::Color3B /*color*/) {
  auto state = stateOf("stroke_shader", fStroke1);
  state->set("outlineSize", outlineSize);
  state->set("outlineColor", engine::Vec3{});
  state->set("textureSize", engine::Vec2{textureSize.width, textureSize.height});
  return state;
}

}  // namespace GRES
