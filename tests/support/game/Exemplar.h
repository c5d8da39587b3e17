// A message of the game channel that knows its fields, and its form as a line of text:
//   NPCEnter u16 7 s8 "Keeper Mo" "3" "" u16 18 21
// A type holds until the next one. In a text a backslash stands before a quote or itself, and \n ends a line.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "sample/server/Server.h"

struct Exemplar {
  struct Field {
    int width = 1;  // in bytes: of the number, or of the text's length
    bool isText = false;
    uint64_t number = 0;
    std::string text{};
  };

  static Exemplar parse(const std::string& line);  // throws at what it doesn't understand
  static std::vector<Exemplar> readAll(const std::string& file);
  /// From now on each message that the server sends to a client is added to the file, once.
  static void record(sample::Server& server, const std::string& file);
  static std::string nameOf(int id);

  std::string print() const;
  sample::Message message() const;

  int id = 0;  // a ServerMsgId or an ExtNotifyId
  std::vector<Field> fields;
};
