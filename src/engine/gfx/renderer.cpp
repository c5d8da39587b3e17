/*
 * Collects what is drawn between `begin` and `finish` and hands it to GL in one go. Drawing calls
 * append vertices and indices and extend the last batch if it draws alike, else they start a new
 * one, so the order is kept. `finish` uploads everything and runs the batches, setting the GL
 * state that differs from the batch before. Clips and masks are stacks that act on what is added
 * later: `beginMask`, the mask's shapes, `endMask`, the content, `popMask`. `endMask` also pushes
 * a clip, which `popMask` takes away, so the pairs must nest.
 */
#include "engine/gfx/renderer.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <limits>

#include "engine/gfx/program.h"
#include "engine/gfx/viewport.h"

namespace engine {
namespace {
constexpr size_t mostVertices = 65536;  // that 16-bit indices reach

int currentContext = 0, contextsMade = 0;
int callsOfFrame = 0, callsSoFar = 0;

struct Bounds {
  float left = 0, bottom = 0, right = 0, top = 0;
  bool operator==(const Bounds&) const = default;

  // Written as a negation so that reversed edges count as empty too.
  bool isEmpty() const { return !(left < right && bottom < top); }
  // Sharing an edge is not enough, and a shape without area touches nothing.
  bool touches(const Bounds& other) const {
    return std::max(left, other.left) < std::min(right, other.right) &&
           std::max(bottom, other.bottom) < std::min(top, other.top);
  }
  bool holds(const Bounds& other) const {
    return left <= other.left && other.right <= right && bottom <= other.bottom && other.top <= top;
  }
  // Bounds that lie apart give reversed edges, which count as empty.
  Bounds cutBy(const Bounds& other) const {
    return {std::max(left, other.left), std::max(bottom, other.bottom), std::min(right, other.right),
            std::min(top, other.top)};
  }
  Bounds with(const Bounds& other) const {
    // Otherwise the fresh bounds at 0, 0 would pull the origin in.
    if (isEmpty()) return other;
    return {std::min(left, other.left), std::min(bottom, other.bottom), std::max(right, other.right),
            std::max(top, other.top)};
  }
};

Bounds boundsOf(std::span<const Vertex> vertices) {
  constexpr float far = std::numeric_limits<float>::infinity();
  // Reversed at first, so any vertex replaces them. Without vertices they stay so and `wants`
  // turns the shape down.
  Bounds bounds{far, far, -far, -far};
  for (const auto& [p, color, texCoord] : vertices) {
    bounds = {std::min(bounds.left, p.x), std::min(bounds.bottom, p.y), std::max(bounds.right, p.x),
              std::max(bounds.top, p.y)};
  }
  return bounds;
}

Color4B premultiplied(Color4B color) {
  // Adding 127 rounds to the nearest: 255 at alpha 128 gives 32767 / 255 = 128.
  const auto shade = [&](int part) { return (part * color.a + 127) / 255; };
  return {shade(color.r), shade(color.g), shade(color.b), color.a};
}

/// Pixels count where all `needed` bits of the stencil are set. A `marked` bit is drawn there in place of colour.
struct Stencil {
  uint8_t needed = 0, marked = 0;
  bool operator==(const Stencil&) const = default;
};

/// Neighbours in the drawing order that GL can draw in one call, or one of the steps between them.
struct Batch {
  enum Kind { Shapes, Unmark, Command } kind = Shapes;
  Bounds clip;
  Stencil stencil;
  RefPtr<Texture> texture;
  RefPtr<Program> program;
  size_t firstUniform = 0, uniformCount = 0;
  Blend blend = blendNormal;
  size_t firstVertex = 0, firstIndex = 0, indexCount = 0;  // indices count from the first vertex
  RefPtr<DrawCommand> command;
};

struct Mask {
  // What held before `beginMask`, put back when the mask ends, so masks can nest.
  Stencil outside;
  RefPtr<ProgramState> outsideState;
  uint8_t bit;   // 0 when too many lie inside each other: then only the bounds clip
  Bounds inked;  // what was drawn as the mask
};

// Discarded pixels do not reach the stencil, so the mask has the form of what is more opaque than
// the threshold. States for the same threshold are equal and share batches.
RefPtr<ProgramState> maskState(float alphaThreshold) {
  static const auto* program = new RefPtr<Program>(Program::create(
      Program::standardVertexSource(),
      "uniform sampler2D uTexture; uniform float uThreshold; varying vec4 vColor; varying vec2 vTexCoord;\n"
      "void main() {\n"
      "  if (vColor.a * texture2D(uTexture, vTexCoord).a <= uThreshold) discard;\n"
      "  gl_FragColor = vec4(1.0);\n"
      "}"));
  auto state = ProgramState::create(*program);
  state->set("uThreshold", alphaThreshold);
  return state;
}

/// For shapes without a texture.
GLuint whiteTexture() {
  // A texture is lost with its context, so it is made again when that changes. White leaves the
  // vertex colour as it is, so shapes without a texture can use the same programs.
  static RefPtr<Texture>* white = new RefPtr<Texture>;
  static int madeIn = 0;
  if (madeIn != currentContext) *white = Texture::solid(1, 1, color::white);
  madeIn = currentContext;
  return (*white)->glName();
}

void enable(GLenum what, bool on) { on ? glEnable(what) : glDisable(what); }
}  // namespace

struct Renderer::Impl {
  Size target;
  Vec2 pixels;
  unsigned frameBuffer = 0;
  Color4B background;

  std::vector<Vertex> vertices;
  std::vector<uint16_t> indices;
  std::vector<Uniform> uniforms;
  std::vector<Batch> batches;
  std::vector<Bounds> clips;  // the first is the whole target
  std::vector<Mask> masks;
  Stencil stencil;
  RefPtr<ProgramState> markState;  // while a mask is drawn: takes the place of all states
  bool usesMasks = false;

  GLuint buffers[2] = {};
  int context = 0;  // that of the buffers

  /// Those of renderers that are gone, with all their memory, for the next ones.
  static std::vector<std::unique_ptr<Impl>>& spare() {
    static auto* all = new std::vector<std::unique_ptr<Impl>>;
    return *all;
  }

  std::span<const Uniform> uniformsOf(const Batch& batch) const {
    return std::span(uniforms).subspan(batch.firstUniform, batch.uniformCount);
  }

  // Clearing keeps the memory of the vectors but lets go of textures, programs and commands. The
  // first clip comes from `target`, which has to be set before.
  void reset() {
    vertices.clear();
    indices.clear();
    uniforms.clear();
    batches.clear();
    clips.assign(1, {0, 0, target.width, target.height});
    masks.clear();
    stencil = {};
    markState = nullptr;
    usesMasks = false;
  }

  /// Notes what is drawn of a mask. Does the shape count at all?
  bool wants(const Bounds& shape) {
    if (!clips.back().touches(shape)) return false;
    if (!markState) return true;
    for (auto& mask : masks) {
      // The parts outside the clip do not show, so they do not widen the mask.
      if (mask.bit == stencil.marked) mask.inked = mask.inked.with(shape.cutBy(clips.back()));
    }
    // A mask without a bit notes its bounds but draws nothing.
    return stencil.marked != 0;
  }

  bool fits(const Batch& batch, const Texture* texture, const ProgramState* state, Blend blend, const Bounds& shape,
            size_t vertexCount) const {
    const Bounds& clip = clips.back();
    // A shape that its clip holds entirely looks the same without it, so it may join a batch that
    // covers the whole target. With a clip from 0 to 100, a shape from 10 to 50 joins one; a shape
    // from 90 to 110 does not.
    return batch.kind == Batch::Shapes && batch.texture.get() == texture &&
           batch.program.get() == (state ? state->program() : nullptr) && batch.blend == blend &&
           batch.stencil == stencil && (batch.clip == clip || (batch.clip == clips[0] && clip.holds(shape))) &&
           vertices.size() - batch.firstVertex + vertexCount <= mostVertices &&
           std::ranges::equal(uniformsOf(batch), state ? state->values() : std::span<const Uniform>());
  }

  /// The last batch if it draws alike, else a new one.
  Batch& batchFor(Texture* texture, const ProgramState* state, Blend blend, const Bounds& shape, size_t vertexCount) {
    if (markState) state = markState;
    // A mask writes no colour, so its blend does not matter. For the premultiplied blend
    // `setBlend` finds the factor from the texture, so treating it as normal lets both share a
    // batch.
    if (markState || blend == blendPremultiplied) blend = blendNormal;
    if (!batches.empty() && fits(batches.back(), texture, state, blend, shape, vertexCount)) return batches.back();

    Batch batch;
    batch.clip = clips.back().holds(shape) ? clips[0] : clips.back();
    batch.stencil = stencil;
    batch.texture = texture;
    batch.blend = blend;
    batch.firstUniform = uniforms.size();
    if (state) {
      batch.program = state->program();
      const auto values = state->values();
      batch.uniformCount = values.size();
      uniforms.insert(uniforms.end(), values.begin(), values.end());
    }
    // Batches share their first vertex while the indices reach, which saves setting the attributes
    // again. With 65534 vertices in use since then, a quad would make 65538, so it starts a new
    // range.
    batch.firstVertex = batches.empty() ? 0 : batches.back().firstVertex;
    if (vertices.size() - batch.firstVertex + vertexCount > mostVertices) batch.firstVertex = vertices.size();
    batch.firstIndex = indices.size();
    return batches.emplace_back(std::move(batch));
  }

  void addVertices(std::span<const Vertex> added, const Texture* texture) {
    const size_t first = vertices.size();
    vertices.insert(vertices.end(), added.begin(), added.end());
    // The shader multiplies the vertex colour with the texture. If the texture's colours contain
    // their alpha, the vertex colour has to contain its own as well, or fading would leave the
    // colour too bright.
    if (!texture || !texture->isPremultiplied()) return;
    for (size_t i = first; i < vertices.size(); ++i) vertices[i].color = premultiplied(vertices[i].color);
  }

  /// A step that is no shape, at this place of the order.
  Batch& addStep(Batch::Kind kind, const Bounds& clip) {
    // Read before the step is added, as the step is the last batch afterwards. Passing it on lets
    // the next shapes continue the same range.
    const size_t firstVertex = batches.empty() ? 0 : batches.back().firstVertex;
    Batch& step = batches.emplace_back();
    step.kind = kind;
    step.clip = clip;
    step.stencil = stencil;
    step.firstVertex = firstVertex;
    return step;
  }

  // The GL side
  void upload();
  Bounds pixelsOf(const Bounds& world) const;
  void bindTarget() const;
  void place(const Batch& batch) const;
  void run(const Batch& batch, const Batch* before);
  void drawAll();
};

void Renderer::Impl::upload() {
  // Buffers go with their context. Otherwise they are kept, even when another renderer takes over
  // this memory.
  if (context != currentContext) {
    context = currentContext;
    glGenBuffers(2, buffers);
  }
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(vertices.size() * sizeof(Vertex)), vertices.data(), GL_STREAM_DRAW);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(indices.size() * sizeof(uint16_t)), indices.data(), GL_STREAM_DRAW);
}

Bounds Renderer::Impl::pixelsOf(const Bounds& world) const {
  // Off screen, a unit is a pixel. For the window the corners are mapped and rounded one by one,
  // so areas that share an edge in the world also share it in pixels.
  if (frameBuffer != 0) return world;
  const Vec2 low = Viewport::toWindow({world.left, world.bottom}, target);
  const Vec2 high = Viewport::toWindow({world.right, world.top}, target);
  return {std::round(low.x), std::round(low.y), std::round(high.x), std::round(high.y)};
}

/// Everything that holds for the whole target. Client's commands may have changed it.
void Renderer::Impl::bindTarget() const {
  glBindFramebuffer(GL_FRAMEBUFFER, frameBuffer);
  const auto [left, bottom, right, top] = pixelsOf(clips[0]);
  glViewport(GLint(left), GLint(bottom), GLsizei(right - left), GLsizei(top - bottom));
  glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
  for (GLuint i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  glActiveTexture(GL_TEXTURE0);
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_BLEND);
  glBlendEquation(GL_FUNC_ADD);
  glClearStencil(0);
}

/// Where a batch shows: clip and stencil.
void Renderer::Impl::place(const Batch& batch) const {
  const Bounds clip = pixelsOf(batch.clip);
  // Clips equal to the whole target need no scissor.
  enable(GL_SCISSOR_TEST, batch.clip != clips[0]);
  glScissor(GLint(clip.left), GLint(clip.bottom), std::max(0, GLsizei(clip.right - clip.left)),
            std::max(0, GLsizei(clip.top - clip.bottom)));

  const auto [needed, marked] = batch.stencil;
  enable(GL_STENCIL_TEST, needed || marked);
  // The mask of the comparison is `needed`, that of writing is `marked`. With needed 1 and marked
  // 2 the reference is 3: pixels pass where bit 1 is set, and just bit 2 is written there.
  glStencilFunc(GL_EQUAL, needed | marked, needed);
  glStencilOp(GL_KEEP, GL_KEEP, marked ? GL_REPLACE : GL_KEEP);
  glStencilMask(marked);
  // While a mask is drawn, the colours of the target stay untouched.
  const GLboolean colored = !marked;
  glColorMask(colored, colored, colored, colored);
}

namespace {
void setBlend(Blend blend, bool premultipliedTexture) {
  if (blend == blendNormal) {
    // Alpha has factors of its own, so that it adds up rightly in the target: 0.5 drawn on an
    // empty one gives 0.5, where the source alpha as factor would give 0.25. The target thus holds
    // premultiplied colours.
    glBlendFuncSeparate(premultipliedTexture ? GL_ONE : GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE,
                        GL_ONE_MINUS_SRC_ALPHA);
  } else {
    glBlendFunc(blend.source, blend.destination);
  }
}

// GLES 2 cannot add an offset to indices, so the attributes start at the batch's first vertex
// instead. They refer to the array buffer bound at this moment.
void pointAttributesAt(size_t firstVertex) {
  const auto at = [&](size_t member) { return reinterpret_cast<const void*>(firstVertex * sizeof(Vertex) + member); };
  glVertexAttribPointer(0, 3, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, position)));
  glVertexAttribPointer(1, 4, GL_UNSIGNED_BYTE, GL_TRUE, sizeof(Vertex), at(offsetof(Vertex, color)));
  glVertexAttribPointer(2, 2, GL_FLOAT, GL_FALSE, sizeof(Vertex), at(offsetof(Vertex, texCoord)));
}
}  // namespace

/// `before` is the shapes batch whose state GL still has, null when it may have any.
void Renderer::Impl::run(const Batch& batch, const Batch* before) {
  // This comes first for steps as well: a clear keeps to the scissor and the stencil mask, and a
  // command finds the clip and masks of its place in the order.
  if (!before || before->clip != batch.clip || before->stencil != batch.stencil) place(batch);
  if (batch.kind == Batch::Unmark) {
    glClear(GL_STENCIL_BUFFER_BIT);  // only the marked bit
    return;
  }
  if (batch.kind == Batch::Command) {
    if (batch.command->run) batch.command->run();
    return;
  }

  if (!before || before->texture.get() != batch.texture.get()) {
    glBindTexture(GL_TEXTURE_2D, batch.texture ? batch.texture->glName() : whiteTexture());
  }
  const auto isPremultiplied = [](const Batch& each) { return each.texture && each.texture->isPremultiplied(); };
  // The factors depend on the kind of texture too, so the same blend may still need setting.
  if (!before || before->blend != batch.blend || isPremultiplied(*before) != isPremultiplied(batch)) {
    setBlend(batch.blend, isPremultiplied(batch));
  }
  if (!before || before->firstVertex != batch.firstVertex) pointAttributesAt(batch.firstVertex);

  // Column by column. It takes 0 to width and 0 to height to -1 to 1: at a width of 800, x = 600
  // becomes 0.5. The depth is dropped.
  const Program::Matrix projection{2 / target.width, 0, 0, 0, 0, 2 / target.height, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1};
  (batch.program ? *batch.program : Program::standard())
      .use(projection, uniformsOf(batch), before && before->program.get() == batch.program.get());
  // The offset is in bytes from the start of the bound index buffer.
  glDrawElements(GL_TRIANGLES, GLsizei(batch.indexCount), GL_UNSIGNED_SHORT,
                 reinterpret_cast<const void*>(batch.firstIndex * sizeof(uint16_t)));
  ++callsSoFar;
}

void Renderer::Impl::drawAll() {
  upload();
  bindTarget();
  // Clearing obeys the scissor and the colour mask, which may be left from elsewhere. This call
  // also forbids writing to the stencil, so the mask has to be opened after it.
  place({.clip = clips[0]});
  const Color4B color = premultiplied(background);
  glClearColor(color.r / 255.f, color.g / 255.f, color.b / 255.f, color.a / 255.f);
  glStencilMask(0xff);
  glClear(GL_COLOR_BUFFER_BIT | (usesMasks ? GL_STENCIL_BUFFER_BIT : 0));

  const Batch* before = nullptr;
  for (const auto& batch : batches) {
    run(batch, before);
    // After a step nothing is assumed, and the next shapes set their whole state again.
    before = batch.kind == Batch::Shapes ? &batch : nullptr;
    if (batch.kind == Batch::Command) bindTarget();
  }
  // Leaves no scissor, stencil test or closed colour mask behind.
  place({.clip = clips[0]});
}

// Takes over the memory of a renderer that is gone, if there is one, so that its vectors need not
// grow again. The list has no lock.
Renderer::Renderer() {
  auto& spare = Impl::spare();
  if (spare.empty()) spare.push_back(std::make_unique<Impl>());
  impl_ = std::move(spare.back());
  spare.pop_back();
}

Renderer::~Renderer() {
  // Done before it goes to the list, so that spare memory holds no textures or commands.
  impl_->reset();
  Impl::spare().push_back(std::move(impl_));
}

int Renderer::drawCalls() { return callsOfFrame; }
bool Renderer::hasContext() { return currentContext != 0; }
int Renderer::context() { return currentContext; }
// Numbers are not used twice, so programs and buffers can tell that theirs came from an earlier
// context, even if one follows directly on another. 0 means there is none.
void Renderer::setContext(bool made) { currentContext = made ? ++contextsMade : 0; }

void Renderer::add(RefPtr<DrawCommand> command) {
  // The command runs in `finish`, after the shapes added before it, and is held until then.
  if (command) impl_->addStep(Batch::Command, impl_->clips.back()).command = std::move(command);
}

void Renderer::drawQuad(Texture* texture, ProgramState* state, Blend blend, const Vertex (&corners)[4]) {
  // The corners go in a zigzag: 1 and 2 are the ends of the diagonal that both triangles share.
  static constexpr uint16_t triangles[] = {0, 2, 1, 2, 3, 1};
  drawTriangles(texture, state, blend, corners, triangles);
}

void Renderer::drawTriangles(Texture* texture, ProgramState* state, Blend blend, std::span<const Vertex> vertices,
                             std::span<const uint16_t> indices) {
  if (texture && !texture->glName()) return;  // made before there was a window
  const Bounds shape = boundsOf(vertices);
  if (!impl_->wants(shape)) return;
  Batch& batch = impl_->batchFor(texture, state, blend, shape, vertices.size());
  // Taken before the vertices are added. With 8 vertices in the batch's range, the triangle 0, 2,
  // 1 becomes 8, 10, 9. The sum fits in 16 bits because `batchFor` limits the range.
  const size_t first = impl_->vertices.size() - batch.firstVertex;
  const auto added = impl_->indices.insert(impl_->indices.end(), indices.begin(), indices.end());
  for (uint16_t& index : std::span(added, indices.size())) index = uint16_t(first + index);
  batch.indexCount += indices.size();
  impl_->addVertices(vertices, texture);
}

Vec2 Renderer::pixels() const { return impl_->pixels; }

bool Renderer::sees(Rect world) const {
  return impl_->clips.back().touches({world.x, world.y, world.x + world.width, world.y + world.height});
}

void Renderer::pushClip(Rect world) {
  const auto whole = [](float edge) { return std::floor(edge + 0.5f); };  // a pixel counts if its centre lies inside
  const Bounds clip{whole(world.x), whole(world.y), whole(world.x + world.width), whole(world.y + world.height)};
  // Cut by the clip around it, so an inner clip can narrow the area but not widen it. Edges at
  // 10.4 and 20.6 become 10 and 21.
  impl_->clips.push_back(impl_->clips.back().cutBy(clip));
}

// Needs a `pushClip` of its own: the first entry is the whole target and has to stay.
void Renderer::popClip() { impl_->clips.pop_back(); }

void Renderer::beginMask(float alphaThreshold) {
  uint8_t taken = 0;
  for (const auto& mask : impl_->masks) taken |= mask.bit;
  // With 3 taken this gives 4. With all eight bits taken it gives 256, which the cast turns into
  // 0.
  const auto bit = uint8_t(~taken & (taken + 1));  // the lowest free one, 0 when there is none
  impl_->masks.push_back({impl_->stencil, impl_->markState, bit, {}});
  // `needed` stays as it was, so a mask inside another one is marked just where the outer one
  // shows.
  impl_->stencil.marked = bit;
  impl_->markState = maskState(alphaThreshold);
  impl_->usesMasks = true;
}

void Renderer::endMask() {
  const Mask& mask = impl_->masks.back();
  const auto& [left, bottom, right, top] = mask.inked;
  // Rounded outwards so that no marked pixel is cut off. If nothing was drawn as the mask, this
  // clip is empty and the content is dropped.
  impl_->clips.push_back({std::floor(left), std::floor(bottom), std::ceil(right), std::ceil(top)});
  // The content needs the bits of all masks around it: 1 outside and 2 here make 3.
  impl_->stencil = {uint8_t(mask.outside.needed | mask.bit), mask.outside.marked};
  impl_->markState = mask.outsideState;
}

void Renderer::popMask() {
  const Mask mask = std::move(impl_->masks.back());
  impl_->masks.pop_back();
  // The step takes its stencil from here, and `marked` limits the clear to this mask's bit. The
  // bit is free again afterwards, so marks left in it would show up in the next mask that gets it.
  impl_->stencil.marked = mask.bit;
  if (mask.bit && !impl_->clips.back().isEmpty()) impl_->addStep(Batch::Unmark, impl_->clips.back());
  // The clip that `endMask` pushed. It goes after the step, which clears within it.
  impl_->clips.pop_back();
  impl_->stencil = mask.outside;
}

void Renderer::begin(Size target, Color4B clear, Vec2 pixels) {
  impl_->target = target;
  impl_->pixels = pixels;
  impl_->background = clear;
  // Comes after the target is set, as the first clip is made from it.
  impl_->reset();
}

void Renderer::finish(unsigned frameBuffer) {
  impl_->frameBuffer = frameBuffer;
  // Without a context the drawing is dropped, but the lists are still emptied below.
  if (hasContext()) impl_->drawAll();
  // Frame buffer 0 is the window, and finishing it ends the count. With 3 calls off screen and
  // then 20 for the window, `drawCalls` gives 23.
  if (frameBuffer == 0) callsOfFrame = std::exchange(callsSoFar, 0);
  impl_->reset();
}

bool Renderer::usesMasks() const { return impl_->usesMasks; }

}  // namespace engine
