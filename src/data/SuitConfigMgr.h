// The suit table, "cfg_suit.json": what equipment gives when its pieces are worn together.
#pragma once

#include <map>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/Singleton.h"

namespace GSET {

struct SuitConfig {  // a piece of a suit
  uint16_t suitId = 0;
  std::string suitname, goodsName;
  std::string attrs;  // "crit%:10/hp:5"
};

struct AttrValue {
  bool percent = false;
  std::string name;
  uint16_t value = 0;
  bool operator==(const AttrValue&) const = default;
};

struct SuitGroup {
  uint16_t suitId = 0;
  std::string name;                     // as its first row has it
  std::vector<std::string> goodsNames;  // one for each row

  void addConfig(const SuitConfig* row);

  // Those of the piece whose name comes first in byte order
  unsigned short attrCount() const;
  void getAttrValueGroup(std::vector<AttrValue>& out) const;

 private:
  std::map<std::string, std::vector<AttrValue>> attributes_;  // by the name of the goods
};

class SuitConfigMgr : public Singleton<SuitConfigMgr> {
 public:
  void Read(const char* data, int len);  // adds to what is there
  void Clear();
  void addConfig(const SuitConfig* row);

  const SuitGroup* getSuit(const std::string& goodsName) const;  // the first one that lists the goods

 private:
  std::unordered_map<uint16_t, SuitGroup> suits_;
  std::unordered_map<std::string, uint16_t> suitOfGoods_;
};

}  // namespace GSET
