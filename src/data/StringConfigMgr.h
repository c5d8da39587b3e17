// The texts of the text keys (base/TextKeys.h).
#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>

#include "base/Singleton.h"

namespace GSET {

/// Two tables that never fill in for each other: the delivered one, and the packaged one with the few texts that come
/// with the program, some for its start, most for the game. A key without a text gives "".
class StringConfigMgr : public Singleton<StringConfigMgr> {
 public:
  void read();                           // the packaged table
  void read(const char* data, int len);  // the delivered table, whole

  std::string getString(std::string_view key) const { return find(delivered_, key); }
  std::string getPreString(std::string_view key) const { return find(packaged_, key); }

 private:
  struct Hash : std::hash<std::string_view> {
    using is_transparent = void;
  };
  using Table = std::unordered_map<std::string, std::string, Hash, std::equal_to<>>;
  static Table parse(const char* name, const char* data, size_t length);
  static std::string find(const Table& table, std::string_view key);

  Table delivered_, packaged_;
};

/// The delivered text of a key.
inline std::string text(std::string_view key) { return StringConfigMgr::getInstance()->getString(key); }
/// Some texts are numbers that the server's operator may choose.
int number(std::string_view key, int otherwise);

}  // namespace GSET
