// Pictures and other files that are found by their names while this lives.
#pragma once

#include <filesystem>
#include <vector>

#include "engine/io/files.h"
#include "support/Picture.h"
#include "support/TempFolder.h"

class TempPictures {
 public:
  TempPictures() { engine::Files::addSearchPath(folder_.path(), true); }

  void add(const std::string& name, int width, int height) const {
    add(name, width, height, std::vector<uint8_t>(size_t(width * height * 4), 255));
  }
  void add(const std::string& name, int width, int height, const std::vector<uint8_t>& pixels) const {
    const std::filesystem::path file = folder_.path() + name;
    std::filesystem::create_directories(file.parent_path());
    writePicture(file, width, height, pixels.data());
  }
  void write(const std::string& name, const std::string& text) const { folder_.write(name, text); }

 private:
  TempFolder folder_;
};
