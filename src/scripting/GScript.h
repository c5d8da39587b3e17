// Runs the scripts that drive the windows of NPCs, and calls their functions.
#pragma once

#include <initializer_list>
#include <string>
#include <variant>

#include "base/Singleton.h"

struct lua_State;

/// No error of a script leaves here: it is logged. Before open() nothing happens.
class GScript : public Singleton<GScript> {
 public:
  void open();  // runs the modules that "script/main.lua" names in quotes, one after the other
  void close();

  bool doString(const std::string& text, const std::string& name = "text");  // errors tell the name
  bool doFile(const std::string& path);

  /// Calls a global function of the scripts with whole numbers, texts, and pointers as light user data.
  template <class... Values>
  void callVoidFunc(const char* name, Values... values) {
    if (call("callVoidFunc", name, {Value(values)...})) dropResult();
  }
  bool callBoolFunc(const char* name, void* object);
  int callErrorFunc(const char* name, void* object);  // 92 when it fails

 private:
  using Value = std::variant<long, const char*, void*>;

  /// Leaves one result on the stack, or answers false and leaves nothing.
  bool call(const char* caller, const char* name, std::initializer_list<Value> values);
  void dropResult();
  bool run(const char* caller, const std::string& text, const std::string& name);

  lua_State* state_ = nullptr;
};
