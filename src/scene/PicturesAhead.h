// Has a thread decode the pictures of a scene while the one before still runs.
#pragma once

#include <memory>
#include <string>
#include <thread>
#include <vector>

namespace GGAME {

/// The textures stay loaded as long as this lives.
class PicturesAhead {
 public:
  /// A source is a layout file, for the pictures that it shows, or a folder of the package, for all that lie in it.
  explicit PicturesAhead(std::vector<std::string> sources);

 private:
  struct Textures;
  void decode(const std::vector<std::string>& sources, const std::stop_token& stop) const;

  const std::shared_ptr<Textures> textures_;
  std::jthread thread_;  // ends before the textures
};

}  // namespace GGAME
