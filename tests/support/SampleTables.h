// The tables of the sample world, and what they answer once they are read.
#pragma once

#include <span>

struct SampleTable {
  const char* file;  // in the folder "config"
  void (*read)(const char* data, int len);
  bool (*answers)();  // as the sample table says
};

std::span<const SampleTable> sampleTables();
