// The configuration tables: where they lie, and who reads them.
#pragma once

#include <span>

namespace GRES {

using TableReader = void (*)(const char* data, int length);

struct TableFile {
  const char *subdirectory, *fileName;
  TableReader read;
};

std::span<const TableFile> tableFiles();
/// The definitions of the player's options ("cfg_set.json") belong to a model, which the program names here.
void setOptionsReader(TableReader reader);

}  // namespace GRES
