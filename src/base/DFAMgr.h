// The words that nobody may say, and their masking.
#pragma once

#include <cstdint>
#include <string>
#include <unordered_map>
#include <vector>

#include "base/Singleton.h"
#include "engine/base/utf8.h"

namespace GSET {

/// Lengths and positions count characters.
class DFAMgr : public Singleton<DFAMgr> {
 public:
  void read(const char* data, int len);  // "word,word,..", in place of what was read before

  /// How far the words lead from this character on: past the end of a found word to where no word goes on. 0 when none
  /// ends on the way, or after one character.
  int checkSensitiveWords(const std::string& text, int start) const { return find(text, start); }
  void getSensiviveWords(std::vector<std::string>& words, const std::string& text) const;
  bool hasSensitiveWords(const std::string& text) const;
  void replaceWords(std::string& text) const;  // by as many asterisks

 private:
  struct Step {
    uint32_t next;  // the node behind the character
    bool endsWord;
  };
  int find(const engine::Utf8Text& text, int start) const;

  std::unordered_map<uint64_t, Step> steps_;  // by node and character; node 0 is the root
};

}  // namespace GSET
