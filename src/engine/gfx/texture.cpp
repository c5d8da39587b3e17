/*
 * Makes GL textures, caches those of files and deletes their GL names later. Each texture notes
 * the number of the context its name belongs to; once another context is current, glName() gives 0
 * and the cache treats the texture as absent, so that load() makes a new one. The last reference
 * may go on any thread, where GL can't be called, so the destructor only queues the name and
 * freeNames() deletes it with the context current.
 */
#include "engine/gfx/texture.h"

#include <GLES2/gl2.h>

#include <algorithm>
#include <mutex>
#include <unordered_map>
#include <vector>

#include "engine/base/census.h"
#include "engine/base/log.h"
#include "engine/gfx/font.h"
#include "engine/gfx/image.h"
#include "engine/gfx/renderer.h"
#include "engine/io/files.h"

namespace engine {
namespace {
int largestSide() {
  static int largest = 0, context = -1;
  // GL is asked once for each context. The -1 makes the first call differ from 0, so the limit is
  // set even without a window.
  if (context != Renderer::context()) {
    context = Renderer::context();
    largest = 16384;
    if (context) glGetIntegerv(GL_MAX_TEXTURE_SIZE, &largest);
  }
  return largest;
}

bool isPossible(int width, int height) {
  if (width <= 0 || height <= 0) return false;
  const bool fits = std::max(width, height) <= largestSide();
  if (!fits) log("texture is too large: %d x %d", width, height);
  return fits;
}

// Each context counts its names anew, so a number means something only together with its context.
struct Name {
  unsigned name;
  int context;
};
/// Names of textures that are gone, from any thread.
struct Freed {
  std::mutex lock;
  std::vector<Name> names;
};
Freed& freed() {
  // Never deleted: textures destroyed at exit still find the lock and the list.
  static auto* all = new Freed;
  return *all;
}

struct Cache {
  std::unordered_map<std::string, RefPtr<Texture>> textures;  // by full path
  std::unordered_map<std::string, std::string> paths;  // where names led: the file may be gone when it is dropped
};
Cache& cache() {
  static auto* all = new Cache;
  return *all;
}
}  // namespace

RefPtr<Texture> Texture::create(const Image* image) {
  return image ? create(image->width(), image->height(), image->pixels()) : nullptr;
}

RefPtr<Texture> Texture::create(int width, int height, const uint8_t* rgba) {
  if (!isPossible(width, height)) return nullptr;
  RefPtr<Texture> texture = make<Census::Counted<Texture, Census::textures>>(width, height);
  // Without a context the texture keeps name 0, and replace() and setNearest() do nothing. When
  // the upload fails, the texture is released here, and its destructor queues the name that was
  // already generated.
  if (Renderer::hasContext() && !texture->upload(rgba)) return nullptr;
  return texture;
}

RefPtr<Texture> Texture::solid(int width, int height, Color4B color) {
  // Checked before create() does it again, because a negative width would turn into a huge strip
  // below.
  if (!isPossible(width, height)) return nullptr;
  constexpr int stripHeight = 16;  // megabytes of fresh memory would hold up the frame
  const std::vector<Color4B> strip(size_t(width) * size_t(std::min(height, stripHeight)), color);
  auto texture = create(width, height, nullptr);
  // One strip is used again and again: a height of 40 is filled with rows 0 to 15, 16 to 31 and
  // the last 8. The cast needs Color4B to be four bytes in the order of RGBA.
  for (int y = 0; texture && y < height; y += stripHeight) {
    texture->replace(0, y, width, std::min(stripHeight, height - y), reinterpret_cast<const uint8_t*>(strip.data()));
  }
  return texture;
}

RefPtr<Texture> Texture::fromText(Str text, Str font, float size, Color4B color) {
  const auto image = Fonts::paint(text, font, size, color);
  return create(image);
}

// The pixels are undefined until something is drawn or copied into them.
RefPtr<Texture> Texture::empty(int width, int height, bool premultiplied) {
  auto texture = create(width, height, nullptr);
  if (texture) texture->premultiplied_ = premultiplied;
  return texture;
}

Texture::~Texture() {
  if (!name_) return;
  std::lock_guard guard(freed().lock);
  freed().names.push_back({name_, context_});
}

unsigned Texture::glName() const { return context_ == Renderer::context() ? name_ : 0; }

bool Texture::upload(const uint8_t* rgba) {
  // An error left by earlier calls would otherwise be taken for a failure of this upload.
  glGetError();  // of earlier calls
  // Must be set before setNearest() below, which does nothing while glName() is 0.
  context_ = Renderer::context();
  glGenTextures(1, &name_);
  glBindTexture(GL_TEXTURE_2D, name_);
  // OpenGL ES 2 samples textures whose sides are no powers of two only when they are clamped and
  // use no mipmaps. Its default filter expects mipmaps, so the call of setNearest() is needed too.
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
  setNearest(false);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width_, height_, 0, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
  if (glGetError() == GL_NO_ERROR) return true;
  log("no memory for a texture of %d x %d", width_, height_);
  return false;
}

// The rectangle must lie inside the texture, and `rgba` must hold width x height x 4 bytes without
// gaps between the rows.
void Texture::replace(int x, int y, int width, int height, const uint8_t* rgba) {
  if (!glName()) return;
  glBindTexture(GL_TEXTURE_2D, name_);
  glTexSubImage2D(GL_TEXTURE_2D, 0, x, y, width, height, GL_RGBA, GL_UNSIGNED_BYTE, rgba);
}

void Texture::setNearest(bool nearest) {
  if (!glName()) return;
  const GLint filter = nearest ? GL_NEAREST : GL_LINEAR;
  glBindTexture(GL_TEXTURE_2D, name_);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
}

namespace Textures {

namespace {
RefPtr<Texture> find(Str path) {
  const auto found = cache().textures.find(path);
  if (found == cache().textures.end()) return nullptr;
  // Without a context the size is all that counts, so any cached texture will do.
  const bool isStale = Renderer::hasContext() && !found->second->glName();
  return isStale ? nullptr : found->second;
}
}  // namespace

/// Whoever replaces a picture may have no finer one.
std::string source(Str file) {
  const std::string plain = prefersFine && file.ends_with(".png") ? Files::fullPath(file) : "";
  if (plain.empty()) return file;
  const std::string fine = plain.substr(0, plain.size() - 4) + "@2x.png";
  return Files::exists(fine) ? fine : file;
}

RefPtr<Texture> load(Str file) {
  // The key is the path of the plain file, even when the pixels come from the finer one.
  if (auto texture = find(Files::fullPath(file))) return texture;
  const auto image = Image::create(source(file));
  return add(file, image);
}

RefPtr<Texture> add(Str file, const Image* decoded) {
  const std::string path = Files::fullPath(file);
  // A texture cached in the meantime wins, and `decoded` is then left unused.
  if (auto texture = find(path)) return texture;
  auto texture = Texture::create(decoded);
  if (!texture) return nullptr;
  // A picture of 200 x 100 pixels then counts as 100 x 50 points in size().
  if (source(file) != file) texture->fineness = 2;
  cache().paths[file] = path;
  return cache().textures[path] = texture;
}

void drop(Str file) {
  // The name may lead elsewhere now than when it was loaded, so both the present path and the
  // remembered one are dropped.
  cache().textures.erase(Files::fullPath(file));
  const auto known = cache().paths.find(file);
  if (known == cache().paths.end()) return;
  cache().textures.erase(known->second);
  cache().paths.erase(known);
}

void purge() {
  std::erase_if(cache().textures, [](const auto& entry) { return entry.second->refCount() == 1; });
}

void freeNames() {
  std::vector<Name> names;
  {
    std::lock_guard guard(freed().lock);
    // The lock is held only for the swap, so destructors on other threads don't wait for GL.
    names.swap(freed().names);
  }
  for (const auto& [name, context] : names) {
    // Names of an older context are skipped: the same number may now belong to a living texture.
    if (context == Renderer::context()) glDeleteTextures(1, &name);
  }
}

}  // namespace Textures
}  // namespace engine
