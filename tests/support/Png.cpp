#include "support/Png.h"

#include <SDL_image.h>

std::string png(int width, int height, std::vector<uint8_t> pixels) {
  std::string file(pixels.size() * 2 + 1024, '\0');
  SDL_RWops* out = SDL_RWFromMem(file.data(), int(file.size()));
  auto* surface =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
  IMG_SavePNG_RW(surface, out, false);
  file.resize(size_t(SDL_RWtell(out)));
  SDL_FreeSurface(surface);
  SDL_RWclose(out);
  return file;
}
