// What all delivered tables share: each is a JSON array of rows whose values are texts, numbers too.
// A table is a record, the list of its columns and its look-ups.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/base/log.h"

namespace GSET {

struct Range {  // "3|12"
  int16_t low = 0, high = 0;
  bool operator==(const Range&) const = default;
};
using Numbers = std::vector<uint16_t>;  // "3|12|20"

uint32_t toNumber(std::string_view text);  // what follows the digits is ignored; without digits 0
inline void set(std::string& field, std::string_view text) { field = text; }
inline void set(uint8_t& field, std::string_view text) { field = static_cast<uint8_t>(toNumber(text)); }
inline void set(uint16_t& field, std::string_view text) { field = static_cast<uint16_t>(toNumber(text)); }
inline void set(uint32_t& field, std::string_view text) { field = toNumber(text); }
void set(Range& field, std::string_view text);  // needs two numbers
void set(Numbers& field, std::string_view text);

/// A key of the table, and what sets its text in a row.
template <class Row>
struct Column {
  std::string_view key;
  void (*set)(Row& row, std::string_view text);
};

template <auto field>
constexpr auto into = [](auto& row, std::string_view text) { set(row.*field, text); };

/// Walks through the text of a table without copying it. Like `engine::Json` it passes over a byte-order mark and
/// comments.
class TableText {
 public:
  TableText(const char* data, int len);
  bool nextRow();  // false at the end, and where the text is broken
  /// The next text of the row. Values of other kinds are passed over.
  bool nextText(std::string_view& key, std::string_view& text);
  bool isBroken() const { return broken_; }

 private:
  char peek();
  bool skipComment();
  bool take(char expected);
  bool takeText(std::string_view& text, std::string& unescaped);
  bool skipValue();
  bool fail();

  const char *at_, *end_;
  bool started_ = false, inRow_ = false, firstInRow_ = false, broken_ = false;
  std::string unescapedKey_, unescapedText_;
};

/// A key that a row lacks leaves the field as a new row has it. A broken text gives no rows.
template <class Row, size_t count>
std::vector<Row> readRows(const char* name, const char* data, int len, const Column<Row> (&columns)[count]) {
  std::unordered_map<std::string_view, void (*)(Row&, std::string_view)> setters;
  for (auto& column : columns) setters.emplace(column.key, column.set);

  std::vector<Row> rows;
  TableText table(data, len);
  while (table.nextRow()) {
    Row& row = rows.emplace_back();
    std::string_view key, text;
    while (table.nextText(key, text)) {
      if (const auto setter = setters.find(key); setter != setters.end()) setter->second(row, text);
    }
  }
  if (!table.isBroken()) return rows;
  engine::log("%s cannot be read", name);
  return {};
}

enum class Repeated { First, Last };  // which row a repeated number means

/// Rows that are found by number and by name. Pointers to them hold until the table is read again.
template <class Row, auto id = &Row::id, auto name = &Row::name>
class Table {
 public:
  const std::vector<Row>& rows() const { return rows_; }

  std::vector<std::string> names() const {  // in the order of the table
    std::vector<std::string> all;
    for (auto& row : rows_) all.push_back(row.*name);
    return all;
  }

 protected:
  void fill(std::vector<Row> rows, Repeated repeated = Repeated::First) {
    byName_.clear();
    byId_.clear();
    rows_ = std::move(rows);
    for (auto& row : rows_) {
      byName_.emplace(row.*name, &row);
      const size_t number = row.*id;
      if (number >= byId_.size()) byId_.resize(number + 1);
      if (!byId_[number] || repeated == Repeated::Last) byId_[number] = &row;
    }
  }

  static const Row& orEmpty(const Row* row) {
    static const Row empty;
    return row ? *row : empty;
  }

  const Row* find(unsigned number) const { return number < byId_.size() ? byId_[number] : nullptr; }
  const Row* find(std::string_view text) const {
    const auto found = byName_.find(text);
    return found == byName_.end() ? nullptr : found->second;
  }

 private:
  std::vector<Row> rows_;
  std::vector<const Row*> byId_;
  std::unordered_map<std::string_view, const Row*> byName_;
};

}  // namespace GSET
