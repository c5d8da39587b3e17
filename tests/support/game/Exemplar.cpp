#include "support/game/Exemplar.h"

#include <algorithm>
#include <cstring>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>
#include <unordered_map>

#include "sample/server/FieldWatch.h"

namespace {

constexpr size_t header = 3;  // the length and the id

/// The server's messages, as the header of the ids names them.
const std::map<std::string, int>& idsByName() {
  static const auto ids = [] {
    std::map<std::string, int> found;
    std::ifstream file("src/net/wire/MsgId.h");
    std::string line, name, sign;
    while (getline(file, line) && line != "namespace ServerMsgId {") continue;
    for (int id; getline(file, line);)
      if (std::istringstream(line) >> name >> sign >> id && sign == "=") found[name] = id;
    return found;
  }();
  return ids;
}

std::string quote(const std::string& text) {
  std::string quoted = "\"";
  for (const char letter : text) {
    if (letter == '"' || letter == '\\' || letter == '\n') quoted += '\\';
    quoted += letter == '\n' ? 'n' : letter;
  }
  return quoted + '"';
}

std::string unquote(std::istream& from) {
  std::string text;
  from.ignore();
  for (char letter; from.get(letter) && letter != '"'; text += letter)
    if (letter == '\\' && from.get(letter) && letter == 'n') letter = '\n';
  return text;
}

struct LastField {
  size_t bytes = 0;  // with a text's length
  int width = 0;
  bool isText = false;
};
std::unordered_map<std::string, LastField> lastFields;  // by all that was written of a frame behind its length

void noteField(const std::string& frame, size_t added, bool isText) {
  const int width = isText ? lastFields[frame.substr(2, frame.size() - added - 2)].width : int(added);
  lastFields[frame.substr(2)] = {isText ? added + size_t(width) : added, width, isText};
}

/// Takes the frame apart from its end.
Exemplar dissect(const std::string& frame) {
  Exemplar exemplar{uint8_t(frame[2])};
  for (size_t end = frame.size(); end > header;) {
    const auto [bytes, width, isText] = lastFields.at(frame.substr(2, end - 2));
    Exemplar::Field field{width, isText};
    end -= bytes;
    if (isText) {
      field.text = frame.substr(end + size_t(width), bytes - size_t(width));
    } else {
      memcpy(&field.number, &frame[end], bytes);
    }
    exemplar.fields.insert(exemplar.fields.begin(), field);
  }
  if (exemplar.id == GNET::ServerMsgId::Extended) {
    exemplar.id = int(exemplar.fields.front().number);
    exemplar.fields.erase(exemplar.fields.begin());
  }
  return exemplar;
}

}  // namespace

std::string Exemplar::nameOf(int id) {
  const auto found = std::ranges::find(idsByName(), id, [](auto& entry) { return entry.second; });
  return found == idsByName().end() ? std::to_string(id) : found->first;
}

Exemplar Exemplar::parse(const std::string& line) {
  std::istringstream words(line);
  std::string word;
  if (!(words >> word) || !idsByName().contains(word)) throw std::invalid_argument("no such message: " + line);
  Exemplar exemplar{idsByName().at(word)};
  for (Field field; !(words >> std::ws).eof();) {
    if (words.peek() == '"') {
      field.text = unquote(words);
    } else if (words >> word; word[0] == 'u' || word[0] == 's') {
      field = {std::stoi(word.substr(1)) / 8, word[0] == 's'};
      continue;
    } else {
      field.number = std::stoull(word);
    }
    exemplar.fields.push_back(field);
  }
  return exemplar;
}

std::vector<Exemplar> Exemplar::readAll(const std::string& file) {
  std::vector<Exemplar> all;
  std::ifstream lines(file);
  for (std::string line; getline(lines, line);)
    if (!line.empty() && line[0] != '#') all.push_back(parse(line));
  return all;
}

std::string Exemplar::print() const {
  std::string line = nameOf(id), lastType;
  for (const Field& field : fields) {
    const std::string type = (field.isText ? " s" : " u") + std::to_string(8 * field.width);
    if (type != lastType) line += lastType = type;
    line += " " + (field.isText ? quote(field.text) : std::to_string(field.number));
  }
  return line;
}

sample::Message Exemplar::message() const {
  auto message = id < 256 ? sample::Message(id) : sample::Message(GNET::ExtNotifyId::Id(id));
  for (const Field& field : fields) {
    if (field.isText) {
      field.width == 1 ? message.s8(field.text) : message.s16(field.text);
    } else {
      for (int byte = 0; byte < field.width; ++byte) message.u8(uint8_t(field.number >> 8 * byte));
    }
  }
  return message;
}

void Exemplar::record(sample::Server& server, const std::string& file) {
  sample::fieldWatch = noteField;
  const auto keep = [file, known = std::set<std::string>()](std::string& frame) mutable {
    if (known.insert(frame).second) std::ofstream(file, std::ios::app) << dissect(frame).print() + "\n";
  };
  server.disturb(sample::Port::game, {.damage = keep});
}
