#include "support/TempFolder.h"

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <stdexcept>

namespace fs = std::filesystem;

TempFolder::TempFolder() : path_(fs::temp_directory_path() / "cloudpass-XXXXXX") {
  if (!mkdtemp(path_.data())) throw std::runtime_error("no temporary folder: " + path_);
  path_ += '/';
}

TempFolder::~TempFolder() {
  std::error_code ignored;
  fs::remove_all(path_, ignored);
}

void TempFolder::write(const std::string& name, const std::string& text) const {
  const fs::path file = path_ + name;
  fs::create_directories(file.parent_path());
  std::ofstream(file, std::ios::binary) << text;
}
