// How handlers read their messages: `const auto [id, cell, name] = read<u16, Cell, Text>(msg);`
//
// A read that finds the message too short doesn't return: the dispatch drops the message. So a handler that reads all
// its fields before it acts needs no checks, and a message that is cut short changes nothing.
#pragma once

#include <tuple>

#include "base/GCell.h"
#include "net/wire/GMsg.h"

namespace GNET {

struct CutShort {};  // is thrown

// The types of fields. Besides these: bool (a byte), std::array, and any plain struct of them in wire order.
using u8 = uint8_t;
using u16 = uint16_t;
using u32 = uint32_t;
using u64 = uint64_t;
using i16 = int16_t;
using Text = std::string;          // with an 8-bit length
struct LongText : std::string {};  // with a 16-bit length
template <class Count, class Entry>
struct List : std::vector<Entry> {
  using Counter = Count;  // stands in front of the entries
};
struct Cell {
  i16 x, y;
  operator GCORE::GCell() const { return {x, y}; }
};

namespace reading {

template <class T>
T field(GMsg* msg);

/// Becomes whatever member it is asked to initialise.
struct Next {
  GMsg* msg;
  template <class T>
  operator T() const {
    return field<T>(msg);
  }
};

template <class Record, class... Members>
Record record(GMsg* msg) {
  if constexpr (requires { Record{Members{}..., Next{}}; }) {
    return record<Record, Members..., Next>(msg);
  } else {
    return Record{Members{msg}...};
  }
}

template <class T>
T whole(GMsg* msg, T value) {
  if (!msg->ok()) throw CutShort{};
  return value;
}

template <class T>
T field(GMsg* msg) {
  if constexpr (std::is_integral_v<T>) {
    if constexpr (sizeof(T) == 1) return T(whole(msg, msg->readChar8()));
    if constexpr (sizeof(T) == 2) return T(whole(msg, msg->readChar16()));
    if constexpr (sizeof(T) == 4) return T(whole(msg, msg->readChar32()));
    if constexpr (sizeof(T) == 8) return T(whole(msg, msg->readChar64()));
  } else if constexpr (std::is_same_v<T, Text>) {
    return whole(msg, msg->readString8());
  } else if constexpr (std::is_same_v<T, LongText>) {
    return {whole(msg, msg->readString16())};
  } else if constexpr (requires { typename T::Counter; }) {
    T list;
    for (auto left = field<typename T::Counter>(msg); left > 0; --left)
      list.push_back(field<typename T::value_type>(msg));
    return list;
  } else if constexpr (requires { std::tuple_size<T>::value; }) {
    T array;
    for (auto& entry : array) entry = field<typename T::value_type>(msg);
    return array;
  } else {
    return record<T>(msg);
  }
}

}  // namespace reading

/// One field, or a tuple of several.
template <class First, class... Others>
auto read(GMsg* msg) {
  if constexpr (sizeof...(Others) == 0) {
    return reading::field<First>(msg);
  } else {
    return std::tuple<First, Others...>{reading::field<First>(msg), reading::field<Others>(msg)...};
  }
}

}  // namespace GNET
