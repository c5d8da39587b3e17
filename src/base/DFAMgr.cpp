/*
 * Stores the word list as a tree of characters in one hash map and walks it from a position in the
 * text. read numbers the nodes; find follows them, and the three public searches differ only in
 * what they do with its length. Texts are decoded to characters first, so a match can't begin
 * inside a multibyte one.
 */
#include "base/DFAMgr.h"

#include <algorithm>

#include "base/GString.h"

namespace GSET {

using engine::Utf8Text;

namespace {
// The node fills the upper half and the character the lower, so no two pairs share a key.
uint64_t keyOf(uint32_t node, char32_t character) { return uint64_t{node} << 32 | character; }
}  // namespace

void DFAMgr::read(const char* data, int len) {
  steps_.clear();
  GBASE::GString list(std::string(data, static_cast<size_t>(std::max(len, 0))));
  list.split(',');
  uint32_t nodes = 1;
  for (auto& part : list.parts) {
    const Utf8Text word(part);
    uint32_t node = 0;
    for (int i = 0; i < word.length(); ++i) {
      // An existing step keeps its node, so prefixes are shared: "ab,ac" makes node 1 for a, 2 for
      // b and 3 for c.
      const auto [step, added] = steps_.try_emplace(keyOf(node, word.codePoint(i)), Step{nodes, false});
      if (added) ++nodes;
      if (i == word.length() - 1) step->second.endsWord = true;
      node = step->second.next;
    }
  }
}

int DFAMgr::find(const Utf8Text& text, int start) const {
  int end = start;
  bool found = false;
  for (uint32_t node = 0; end < text.length(); ++end) {
    const auto step = steps_.find(keyOf(node, text.codePoint(end)));
    if (step == steps_.end()) break;
    found |= step->second.endsWord;
    node = step->second.next;
  }
  const int length = end - start;
  return found && length > 1 ? length : 0;
}

void DFAMgr::getSensiviveWords(std::vector<std::string>& words, const std::string& content) const {
  const Utf8Text text(content);
  for (int at = 0; at < text.length();) {
    const int length = find(text, at);
    if (length > 0) words.push_back(text.sub(at, length));
    at += std::max(length, 1);
  }
}

bool DFAMgr::hasSensitiveWords(const std::string& content) const {
  const Utf8Text text(content);
  for (int at = 0; at < text.length(); ++at) {
    if (find(text, at) > 0) return true;
  }
  return false;
}

void DFAMgr::replaceWords(std::string& text) const {
  // Positions refer to this unchanged copy, because masking shortens the text when characters take
  // several bytes: two of three bytes each become two asterisks.
  const Utf8Text original(text);
  for (int start = 0, length; start < original.length(); start += std::max(length, 1)) {
    length = find(original, start);
    if (length == 0) continue;
    const std::string word = original.sub(start, length), mask(static_cast<size_t>(length), '*');
    for (size_t at = 0; (at = text.find(word, at)) != text.npos; at += mask.size()) {
      text.replace(at, word.size(), mask);
    }
  }
}

}  // namespace GSET
