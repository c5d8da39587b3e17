// The packaged texts, and the delivered ones as the sample world has them.
#pragma once

#include "data/StringConfigMgr.h"
#include "sample/pack/Pack.h"

inline void readSampleTexts() {
  const std::string texts = pack::readFile(SAMPLE_DATA "config/cfg_const_string.json");
  GSET::StringConfigMgr::getInstance()->read();
  GSET::StringConfigMgr::getInstance()->read(texts.data(), int(texts.size()));
}
