// What each further cell of a stall costs, "cfg_stallcell.json".
#pragma once

#include "base/Singleton.h"
#include "data/Table.h"

namespace GSET {

struct StallCellConfig {
  uint16_t level = 0;
  uint32_t gem = 0;
};

class StallCellConfigMgr : public Singleton<StallCellConfigMgr> {
 public:
  void Read(const char* data, int len);
  unsigned int getGemPrice(short from, short to) const;  // of these cells together, from 1; 0 when one isn't sold

 private:
  std::vector<StallCellConfig> rows_;
};

}  // namespace GSET
