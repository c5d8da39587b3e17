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
  /// All pictures of these folders of the package, in this order.
  explicit PicturesAhead(std::vector<std::string> folders);

 private:
  struct Textures;
  void decode(const std::vector<std::string>& folders, const std::stop_token& stop) const;

  const std::shared_ptr<Textures> textures_;
  std::jthread thread_;  // ends before the textures
};

}  // namespace GGAME
