/*
 * Loads pictures in two stages: a worker thread lists and decodes them, and the main thread turns
 * each into a texture. The two share the Textures object, whose counter keeps the worker from
 * running far ahead. Destroying the owner stops and joins the thread, and posts that run after
 * that find nothing to add to.
 */
#include "scene/PicturesAhead.h"

#include <algorithm>
#include <atomic>
#include <filesystem>

#include "engine/base/ref.h"
#include "engine/gfx/image.h"
#include "engine/gfx/texture.h"
#include "engine/io/files.h"
#include "engine/ui/layoutpictures.h"

namespace GGAME {
namespace {

std::vector<std::string> picturesIn(const std::string& folder) {
  namespace fs = std::filesystem;
  const fs::path package = engine::Files::packagePath();
  std::vector<std::string> names;
  std::error_code missing;
  // With the error code, a folder that can't be opened gives an empty list instead of an
  // exception.
  for (const auto& entry : fs::recursive_directory_iterator(package / folder, missing))
    if (entry.path().extension() == ".png" && !entry.path().stem().string().ends_with("@2x"))
      names.push_back(entry.path().lexically_relative(package));
  return names;
}

// A picture named by several sources is kept once, at its first place, so it is decoded only once.
std::vector<std::string> picturesOf(const std::vector<std::string>& sources) {
  std::vector<std::string> names;
  for (const auto& source : sources) {
    for (auto& name : source.ends_with(".json") ? engine::LayoutFile::pictures(source) : picturesIn(source))
      if (std::ranges::find(names, name) == names.end()) names.push_back(std::move(name));
  }
  return names;
}

}  // namespace

struct PicturesAhead::Textures {
  std::vector<engine::RefPtr<engine::Texture>> made;
  std::atomic<int> waiting = 0;  // decoded pictures

  void make(const std::string& name, const engine::Image* picture) {
    made.push_back(engine::Textures::add(name, picture));
    --waiting;
  }
};

PicturesAhead::PicturesAhead(std::vector<std::string> sources)
    : textures_(std::make_shared<Textures>()),
      thread_([this, sources = std::move(sources)](const std::stop_token& stop) { decode(sources, stop); }) {}

void PicturesAhead::decode(const std::vector<std::string>& sources, const std::stop_token& stop) const {
  constexpr int mostInAFrame = 4;
  for (const auto& name : picturesOf(sources)) {
    const auto picture = engine::Image::create(engine::Textures::source(name));
    // At most four posted pictures wait for the main thread, with a fifth decoded in hand. A stop
    // request must end this wait too: a main thread that is joining this one runs no posts, so the
    // counter would never fall.
    while (textures_->waiting >= mostInAFrame && !stop.stop_requested())
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
    if (stop.stop_requested()) return;
    ++textures_->waiting;
    engine::postToMain([name, picture, target = std::weak_ptr(textures_)] {
      if (const auto textures = target.lock()) textures->make(name, picture);
    });
  }
}

}  // namespace GGAME
