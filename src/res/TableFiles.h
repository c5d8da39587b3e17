// The configuration tables: where they lie, and who reads them.
#pragma once

#include <span>

namespace GRES {

struct TableFile {
  const char *subdirectory, *fileName;
  void (*read)(const char* data, int length);
};

std::span<const TableFile> tableFiles();

}  // namespace GRES
