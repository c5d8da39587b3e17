// Makes functions and methods callable from scripts. Types are read off the function, so a binding is only its name.
#pragma once

#include <tolua++.h>

#include <cmath>
#include <cstdint>
#include <functional>
#include <string>
#include <utility>

namespace binding {

/// Each class tells its `name` in scripts, and by `isAlive(object)` whether a pointer that a script has kept is still
/// good.
template <class T>
struct Class;

/// The class itself, as the first argument of what makes its objects.
template <class T>
struct ClassOf {};

/// How one type of argument is checked and read.
template <class T>
struct Argument {  // numbers
  static bool fits(lua_State* L, int at, tolua_Error* error) { return tolua_isnumber(L, at, 0, error); }
  static T read(lua_State* L, int at) {
    const lua_Number number = lua_tonumber(L, at);
    if constexpr (std::is_floating_point_v<T>) return static_cast<T>(number);
    return std::abs(number) < 0x1p63 ? static_cast<T>(static_cast<int64_t>(number)) : T{};  // keeps the low bits
  }
};
template <>
struct Argument<bool> {
  static bool fits(lua_State* L, int at, tolua_Error* error) { return tolua_isboolean(L, at, 0, error); }
  static bool read(lua_State* L, int at) { return lua_toboolean(L, at); }
};
template <>
struct Argument<const std::string&> {  // nil is an empty one
  static bool fits(lua_State* L, int at, tolua_Error* error) { return tolua_isstring(L, at, 0, error); }
  static std::string read(lua_State* L, int at) {
    size_t length = 0;
    const char* text = lua_tolstring(L, at, &length);
    return {text ? text : "", length};
  }
};
template <class T>
struct Argument<T*> {  // null for nil, and for what is gone
  static bool fits(lua_State* L, int at, tolua_Error* error) {
    return tolua_isusertype(L, at, Class<T>::name, 0, error);
  }
  static T* read(lua_State* L, int at) {
    auto* object = static_cast<T*>(tolua_tousertype(L, at, nullptr));
    return object && Class<T>::isAlive(object) ? object : nullptr;
  }
};
template <class T>
struct Argument<T&> {  // the object whose method is called
  static bool fits(lua_State* L, int at, tolua_Error* error) {
    if (!Argument<T*>::fits(L, at, error)) return false;
    *error = {at, 0, "object that still exists"};
    return Argument<T*>::read(L, at) != nullptr;
  }
  static T& read(lua_State* L, int at) { return *Argument<T*>::read(L, at); }
};
template <class T>
struct Argument<ClassOf<T>> {
  static bool fits(lua_State* L, int at, tolua_Error* error) {
    return tolua_isusertable(L, at, Class<T>::name, 0, error);
  }
  static ClassOf<T> read(lua_State*, int) { return {}; }
};

inline void push(lua_State* L, bool answer) { lua_pushboolean(L, answer); }
inline void push(lua_State* L, const std::string& text) { lua_pushlstring(L, text.data(), text.size()); }
template <class T>
requires std::is_arithmetic_v<T>
void push(lua_State* L, T number) { lua_pushnumber(L, static_cast<lua_Number>(number)); }
template <class T>
void push(lua_State* L, T* object) {
  tolua_pushusertype(L, object, Class<T>::name);
}

template <class Result, class... Arguments>
struct Signature {
  static bool fits(lua_State* L, tolua_Error* error) { return fits(L, error, std::index_sequence_for<Arguments...>()); }
  static int call(lua_State* L, auto function) { return call(L, function, std::index_sequence_for<Arguments...>()); }

 private:
  template <size_t... I>
  static bool fits(lua_State* L, tolua_Error* error, std::index_sequence<I...>) {
    return (Argument<Arguments>::fits(L, I + 1, error) && ...) && tolua_isnoobj(L, sizeof...(I) + 1, error);
  }
  template <size_t... I>
  static int call(lua_State* L, auto function, std::index_sequence<I...>) {
    if constexpr (std::is_void_v<Result>) {
      std::invoke(function, Argument<Arguments>::read(L, I + 1)...);
      return 0;
    } else {
      push(L, std::invoke(function, Argument<Arguments>::read(L, I + 1)...));
      return 1;
    }
  }
};

template <class Result, class... Arguments>
Signature<Result, Arguments...> signatureOf(Result (*)(Arguments...));
template <class Result, class Owner, class... Arguments>
Signature<Result, Owner&, Arguments...> signatureOf(Result (Owner::*)(Arguments...));

/// What scripts call: the first of these functions that the arguments fit, or an error that names it.
template <auto function, auto... others>
int call(lua_State* L) {
  using Called = decltype(signatureOf(function));
  tolua_Error error{};
  if (Called::fits(L, &error)) return Called::call(L, function);
  if constexpr (sizeof...(others) > 0) return call<others...>(L);
  const char* name = lua_tostring(L, lua_upvalueindex(1));
  tolua_error(L, lua_pushfstring(L, "#ferror in function '%s'.", name), &error);
  return 0;
}

struct Function {
  const char* name;
  lua_CFunction call;
};

/// Into the table on top of the stack.
inline void add(lua_State* L, const Function& function) {
  lua_pushstring(L, function.name);
  lua_pushvalue(L, -1);
  lua_pushcclosure(L, function.call, 1);
  lua_rawset(L, -3);
}

}  // namespace binding
