// The same quads as ours, drawn by SDL's own renderer.
#pragma once

#include <SDL.h>

#include <algorithm>
#include <array>
#include <map>
#include <vector>

#include "engine/engine.h"

namespace engine {

// Holds a fixed list of quads and has SDL draw them anew each frame. The constructor converts the
// quads once, and quads with the same texture share one SDL texture. After that a frame is
// collect(), which queues the geometry, then draw(), which flushes the queue to GL; both return
// false on failure.
struct Quad {
  Texture* texture;
  Vertex corners[4];  // as a Z
};

/// Has a window of its own. Making it leaves its GL context current.
class SdlQuads {
 public:
  SdlQuads(Size size, const std::vector<Quad>& quads) {
    SDL_SetHint(SDL_HINT_RENDER_DRIVER, "opengles2");
    // SDL leaves batching off by default when a driver is named; collect() would then reach GL at
    // once and leave draw() nothing to flush.
    SDL_SetHint(SDL_HINT_RENDER_BATCHING, "1");
    window_ = SDL_CreateWindow("SDL", 0, 0, int(size.width), int(size.height), SDL_WINDOW_OPENGL);
    renderer_ = SDL_CreateRenderer(window_, -1, 0);
    if (!renderer_) return;
    for (auto& [texture, corners] : quads) {
      auto& [like, vertices] = quads_.emplace_back(textureLike(texture), std::array<SDL_Vertex, 4>());
      std::ranges::transform(corners, vertices.begin(), [&](const Vertex& corner) {
        const auto& [place, color, texel] = corner;
        // SDL counts y downwards: in a height of 600, a corner at 590 lands at 10.
        return SDL_Vertex{{place.x, size.height - place.y}, {color.r, color.g, color.b, color.a}, {texel.x, texel.y}};
      });
    }
  }
  ~SdlQuads() {
    SDL_DestroyRenderer(renderer_);  // with its textures
    SDL_DestroyWindow(window_);
  }
  SdlQuads(const SdlQuads&) = delete;

  bool collect() const {
    // With the corners as a Z, the two triangles share the diagonal from 1 to 2.
    constexpr int triangles[] = {0, 2, 1, 2, 3, 1};
    bool good = SDL_RenderClear(renderer_) == 0;
    for (auto& [texture, corners] : quads_) {
      good &= SDL_RenderGeometry(renderer_, texture, corners.data(), 4, triangles, 6) == 0;
    }
    return good;
  }
  bool draw() const { return SDL_RenderFlush(renderer_) == 0; }

 private:
  SDL_Texture* textureLike(Texture* ours) {
    // A new key starts as null, and through the reference the assignment below fills the map's
    // entry.
    SDL_Texture*& texture = textures_[ours];
    if (texture) return texture;
    const int width = int(ours->size().width), height = int(ours->size().height);
    texture = SDL_CreateTexture(renderer_, SDL_PIXELFORMAT_RGBA32, SDL_TEXTUREACCESS_STATIC, width, height);
    const std::vector<Color4B> pixels(size_t(width) * size_t(height), {90, 120, 60});
    SDL_UpdateTexture(texture, nullptr, pixels.data(), width * 4);
    SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
  }

  SDL_Window* window_;
  SDL_Renderer* renderer_;
  std::map<Texture*, SDL_Texture*> textures_;
  std::vector<std::pair<SDL_Texture*, std::array<SDL_Vertex, 4>>> quads_;
};

}  // namespace engine
