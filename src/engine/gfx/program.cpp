/*
 * Compiles shader programs when they are first used and remembers what GL holds for each, so that
 * repeated values are not sent again. `use` compiles if the context is new, sends the projection
 * and then the uniforms through `hand`. A program that fails to build hands the drawing over to
 * the standard one. `ProgramState` keeps its values sorted by the shared text of their names, so
 * two states with the same values compare equal element by element, which is how the renderer
 * joins them in one batch.
 */
#include "engine/gfx/program.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <unordered_map>
#include <unordered_set>

#include "engine/base/log.h"
#include "engine/gfx/renderer.h"

namespace engine {
namespace {
// Texts in the set neither move nor leave, so the pointer stays valid and comparing pointers
// compares names.
const std::string* shared(Str name) {
  static auto* names = new std::unordered_set<std::string>;
  return &*names->insert(name).first;
}

std::unordered_map<std::string, RefPtr<Program>>& programs() {
  static auto* all = new std::unordered_map<std::string, RefPtr<Program>>;
  return *all;
}

GLuint compileShader(GLenum kind, Str source) {
  const GLuint shader = glCreateShader(kind);
  // Fragment shaders have no default precision for floats in GLES 2, and the sources here state
  // none.
  const char* texts[] = {"precision highp float;\n", source.c_str()};
  glShaderSource(shader, 2, texts, nullptr);
  glCompileShader(shader);
  GLint compiled = 0;
  glGetShaderiv(shader, GL_COMPILE_STATUS, &compiled);
  if (compiled) return shader;
  char message[1024] = "";
  glGetShaderInfoLog(shader, sizeof message, nullptr, message);
  log("%s program does not compile: %s", kind == GL_VERTEX_SHADER ? "vertex" : "fragment", message);
  glDeleteShader(shader);
  return 0;
}

/// Links both and lets go of them. 0 when anything fails.
GLuint link(GLuint vertex, GLuint fragment) {
  GLuint program = vertex && fragment ? glCreateProgram() : 0;
  if (program) {
    const char* attributes[] = {"aPosition", "aColor", "aTexCoord"};
    // The renderer sets its attributes at 0, 1 and 2 for whatever program is in use. Places bound
    // after linking would have no effect until the next link.
    for (GLuint i = 0; i < 3; ++i) glBindAttribLocation(program, i, attributes[i]);
    glAttachShader(program, vertex);
    glAttachShader(program, fragment);
    glLinkProgram(program);
    GLint linked = 0;
    glGetProgramiv(program, GL_LINK_STATUS, &linked);
    if (!linked) {
      char message[1024] = "";
      glGetProgramInfoLog(program, sizeof message, nullptr, message);
      log("program does not link: %s", message);
      glDeleteProgram(program);
      program = 0;
    }
  }
  // GL keeps a shader that is attached until its program goes.
  glDeleteShader(vertex);  // 0 is ignored
  glDeleteShader(fragment);
  return program;
}
}  // namespace

RefPtr<Program> Program::create(Str vertexSource, Str fragmentSource) {
  return make<Program>(vertexSource, fragmentSource);
}

Str Program::standardVertexSource() {
  static const auto* source = new std::string(
      "attribute vec4 aPosition, aColor; attribute vec2 aTexCoord; uniform mat4 uProjection;\n"
      "varying vec4 vColor; varying vec2 vTexCoord;\n"
      "void main() { gl_Position = uProjection * aPosition; vColor = aColor; vTexCoord = aTexCoord; }");
  return *source;
}

Program& Program::standard() {
  static const auto* program =
      new RefPtr<Program>(create(standardVertexSource(),
                                 "uniform sampler2D uTexture; varying vec4 vColor; varying vec2 vTexCoord;\n"
                                 "void main() { gl_FragColor = vColor * texture2D(uTexture, vTexCoord); }"));
  return **program;
}

// The pointer is borrowed: adding another program under the same name gives up the map's hold on
// this one.
Program* Program::find(Str name) {
  auto found = programs().find(name);
  return found == programs().end() ? nullptr : found->second.get();
}

void Program::add(Str name, RefPtr<Program> program) { programs()[name] = std::move(program); }

Program::~Program() {
  // In another context the same number may belong to a different program.
  if (name_ && context_ == Renderer::context()) glDeleteProgram(name_);
}

bool Program::compile() {
  if (context_ != Renderer::context()) {  // not tried yet, or the window is another one
    context_ = Renderer::context();
    // Locations and values belong to the program that is gone. A newly linked one starts with all
    // uniforms at 0, which the empty projection below matches.
    known_.clear();
    name_ = link(compileShader(GL_VERTEX_SHADER, vertexSource_), compileShader(GL_FRAGMENT_SHADER, fragmentSource_));
    projection_ = {};
  }
  return name_ != 0;
}

void Program::use(const Matrix& projection, std::span<const Uniform> values, bool isCurrent) {
  if (!compile()) {
    // The test ends the recursion when the standard program itself fails. `isCurrent` can be
    // passed on, because a batch before with the same program fell back in the same way.
    if (this != &standard()) standard().use(projection, {}, isCurrent);
    return;
  }
  if (!isCurrent) glUseProgram(name_);
  // Uniforms go to the program in use, so this has to follow `glUseProgram`.
  if (projection_ != projection) {
    projection_ = projection;
    glUniformMatrix4fv(glGetUniformLocation(name_, "uProjection"), 1, GL_FALSE, projection.data());
  }
  // What an earlier state has set and this one does not goes back to 0. These names are known
  // already, so `hand` adds none and the loop over `known_` stays valid.
  for (const auto& known : known_) {
    const auto has = [&](const Uniform& value) { return value.name == known.uniform.name; };
    if (std::ranges::none_of(values, has)) hand({known.uniform.name, known.uniform.count, {}});
  }
  for (const auto& value : values) hand(value);
}

void Program::hand(const Uniform& uniform) {
  auto known = std::ranges::find(known_, uniform.name, [](const Known& each) { return each.uniform.name; });
  if (known == known_.end()) {
    // A count of 0 equals no real value, so the first one is sent even if it is 0. A name the
    // program lacks gets location -1, which GL ignores.
    known_.push_back({{uniform.name, 0, {}}, glGetUniformLocation(name_, uniform.name->c_str())});
    known = known_.end() - 1;
  }
  if (known->uniform == uniform) return;
  known->uniform = uniform;
  const float* values = uniform.values.data();
  if (uniform.count == 1) glUniform1fv(known->location, 1, values);
  if (uniform.count == 2) glUniform2fv(known->location, 1, values);
  if (uniform.count == 3) glUniform3fv(known->location, 1, values);
}

RefPtr<ProgramState> ProgramState::create(RefPtr<Program> program) { return make<ProgramState>(std::move(program)); }

void ProgramState::setValue(Str uniform, int count, std::array<float, 3> values) {
  // NaN is not equal to itself: it would be sent each time and keep batches apart. The former
  // value stays.
  if (!areFinite(values[0], values[1], values[2])) return;
  const std::string* name = shared(uniform);
  // Sorted by the address of the shared name, so setting a and b or b and a gives the same list.
  auto place = std::ranges::lower_bound(values_, name, {}, &Uniform::name);
  if (place == values_.end() || place->name != name) place = values_.insert(place, {name, count, values});
  *place = {name, count, values};
}

}  // namespace engine
