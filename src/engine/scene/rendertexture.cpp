/*
 * Lets a Renderer take in what nodes draw and then sends it into a texture. begin(), draw() and
 * end() belong in that order: draw() does nothing outside the pair, and the texture is attached to
 * a frame buffer only inside end(). end() and pixel() both build a KeptState first and a Target
 * second, so that the Target is destroyed first and the caller's frame buffer is bound again last.
 */
#include "engine/scene/rendertexture.h"

#include <GLES2/gl2.h>

#include <iterator>
#include <vector>

#include "engine/gfx/texture.h"

namespace engine {
namespace {
/// Puts back what drawing elsewhere changes, so that it may happen in the middle of anything.
class KeptState {
 public:
  KeptState() {
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &frameBuffer_);
    glGetIntegerv(GL_VIEWPORT, viewport_);
    glGetIntegerv(GL_SCISSOR_BOX, scissor_);
    glGetIntegerv(GL_CURRENT_PROGRAM, &program_);
    for (size_t i = 0; i < std::size(factors_); ++i) glGetIntegerv(factors_[i], &blend_[i]);
    for (size_t i = 0; i < std::size(switches_); ++i) on_[i] = glIsEnabled(switches_[i]);
  }
  ~KeptState() {
    glBindFramebuffer(GL_FRAMEBUFFER, GLuint(frameBuffer_));
    glViewport(viewport_[0], viewport_[1], viewport_[2], viewport_[3]);
    glScissor(scissor_[0], scissor_[1], scissor_[2], scissor_[3]);
    glUseProgram(GLuint(program_));
    glBlendFuncSeparate(GLenum(blend_[0]), GLenum(blend_[1]), GLenum(blend_[2]), GLenum(blend_[3]));
    for (size_t i = 0; i < std::size(switches_); ++i) on_[i] ? glEnable(switches_[i]) : glDisable(switches_[i]);
  }
  KeptState(const KeptState&) = delete;
  KeptState& operator=(const KeptState&) = delete;

 private:
  // In the order in which glBlendFuncSeparate() takes them, which the destructor relies on.
  static constexpr GLenum factors_[] = {GL_BLEND_SRC_RGB, GL_BLEND_DST_RGB, GL_BLEND_SRC_ALPHA, GL_BLEND_DST_ALPHA};
  static constexpr GLenum switches_[] = {GL_BLEND, GL_SCISSOR_TEST, GL_STENCIL_TEST, GL_DEPTH_TEST, GL_CULL_FACE};
  GLint frameBuffer_ = 0, viewport_[4] = {}, scissor_[4] = {}, program_ = 0, blend_[4] = {};
  GLboolean on_[std::size(switches_)] = {};
};

/// A frame buffer that draws into a texture. Its GL objects serve one texture after the other.
class Target {
 public:
  Target(const Texture& texture, bool needsStencil) {
    if (!spare().empty()) {
      names_ = spare().back();
      spare().pop_back();
    }
    // Frame buffer objects belong to the context that made them, so spare names from another one
    // are of no use.
    if (names_.context != Renderer::context()) {
      names_ = {Renderer::context()};
      glGenFramebuffers(1, &names_.frameBuffer);
      glGenRenderbuffers(1, &names_.stencil);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, names_.frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture.glName(), 0);
    // Storage is made anew only when the size differs from the last one: two textures of 256 by
    // 256 in a row share it.
    if (needsStencil && names_.stencilSize != texture.size()) {
      names_.stencilSize = texture.size();
      glBindRenderbuffer(GL_RENDERBUFFER, names_.stencil);
      glRenderbufferStorage(GL_RENDERBUFFER, GL_STENCIL_INDEX8, GLsizei(texture.size().width),
                            GLsizei(texture.size().height));
    }
    // Without masks the stencil is detached: one left from a texture of another size would make
    // the frame buffer incomplete in OpenGL ES 2.
    const GLuint stencil = needsStencil ? names_.stencil : 0;
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, stencil);
  }
  ~Target() {
    // Detaching works on whichever frame buffer is bound, and another one may have been bound
    // since the constructor.
    glBindFramebuffer(GL_FRAMEBUFFER, names_.frameBuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, 0, 0);  // it may be let go of now
    spare().push_back(names_);
  }
  Target(const Target&) = delete;
  Target& operator=(const Target&) = delete;

  GLuint frameBuffer() const { return names_.frameBuffer; }

 private:
  struct Names {
    int context = 0;
    GLuint frameBuffer = 0, stencil = 0;
    Size stencilSize;
  };
  static std::vector<Names>& spare() {
    // Never destroyed, so it can still be used while the program's statics are torn down.
    static auto* all = new std::vector<Names>;
    return *all;
  }
  Names names_;
};
}  // namespace

RefPtr<RenderTexture> RenderTexture::create(int width, int height) {
  auto texture = Texture::empty(width, height, true);
  return texture ? make<RenderTexture>(texture) : nullptr;
}

void RenderTexture::begin(Color4B clear) {
  renderer_ = std::make_unique<Renderer>();
  renderer_->begin(texture_->size(), clear);
}

void RenderTexture::draw(Node* node) {
  if (node && renderer_) node->visitIn(*renderer_, {});
}

void RenderTexture::end() {
  if (renderer_ && texture_->glName()) {
    const KeptState before;
    // Whether a stencil is needed can be asked only now, after the nodes have been visited.
    const Target target(*texture_, renderer_->usesMasks());
    renderer_->finish(target.frameBuffer());
  }
  renderer_ = nullptr;
}

Color4B RenderTexture::pixel(int x, int y) const {
  Color4B color{0, 0, 0, 0};
  if (x < 0 || y < 0 || x >= int(texture_->size().width) || y >= int(texture_->size().height)) return color;
  if (!texture_->glName()) return color;
  const KeptState before;
  const Target target(*texture_, false);
  // This waits until the GPU has finished drawing, so reading many pixels one by one is slow.
  glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &color);
  return color;
}

}  // namespace engine
