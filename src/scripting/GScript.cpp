/*
 * Owns one Lua state, loads the scripts into it and calls their global functions. open() creates
 * the state and runs the modules in order; until then, and after close(), run and call return
 * false at once. Both log what fails and take the error off the stack, so that a failure leaves
 * the stack as it was. A successful call leaves one result, which must be dropped once it has been
 * read.
 */
#include "scripting/GScript.h"

#include <lua.hpp>

#include "base/GString.h"
#include "engine/base/log.h"
#include "scripting/ScriptFile.h"
#include "scripting/ToluaGlobal.h"

using engine::log;

namespace {

std::string takeError(lua_State* L) {
  const char* text = lua_tostring(L, -1);
  // An error value that is neither text nor number gives null here. The text is copied before the
  // pop, after which Lua may free it.
  std::string error = text ? text : "?";
  lua_pop(L, 1);
  return error;
}

int panic(lua_State* L) {
  log("panic: unprotected error in call to Lua API (%s)\n", takeError(L).c_str());
  return 0;
}

/// Calls the function named first with what follows. To look it up may fail as well: scripts can guard their globals.
int callGlobal(lua_State* L) {
  lua_getglobal(L, lua_tostring(L, 1));
  // The function takes the place of its name, with its arguments above it: for one argument the
  // top is 2, and 2 - 1 is passed.
  lua_replace(L, 1);
  lua_call(L, lua_gettop(L) - 1, 1);
  return 1;
}

void push(lua_State* L, long number) { lua_pushinteger(L, number); }
void push(lua_State* L, const char* text) { lua_pushstring(L, text); }
void push(lua_State* L, void* object) { lua_pushlightuserdata(L, object); }

}  // namespace

void GScript::open() {
  if (state_) return;
  state_ = luaL_newstate();
  lua_atpanic(state_, panic);
  luaL_openlibs(state_);
  tolua_tolua_global_open(state_);

  GBASE::GString list(readScript("script/main.lua"));
  list.splitBlank();
  for (auto& word : list.parts) {
    // main.lua itself isn't run, only searched: a word such as require("npc") splits at its quotes
    // into three parts, and the middle one leads to script/npc.lua.
    GBASE::GString quoted(word);
    quoted.split('"');
    if (quoted.splitCount() != 3) continue;
    const std::string file = "script/" + quoted.splitGet(1) + ".lua", text = readScript(file);
    if (!text.empty()) doString(text, file);
  }
}

void GScript::close() {
  if (state_) lua_close(state_);
  state_ = nullptr;
}

bool GScript::doString(const std::string& text, const std::string& name) { return run("doString", text, name); }

bool GScript::doFile(const std::string& path) {
  const std::string text = readScript(path);
  if (!text.empty()) return run("doFile", text, path);
  log("GScript::doFile Error(cannot read %s)\n", path.c_str());
  return false;
}

bool GScript::run(const char* caller, const std::string& text, const std::string& name) {
  if (!state_) return false;
  // The @ marks the name as that of a file, so Lua's messages begin with it and the line. Loading
  // and running each leave one error value when they fail.
  if (luaL_loadbuffer(state_, text.data(), text.size(), ("@" + name).c_str()) == 0 && lua_pcall(state_, 0, 0, 0) == 0)
    return true;
  log("GScript::%s Error(%s)\n", caller, takeError(state_).c_str());
  return false;
}

bool GScript::call(const char* caller, const char* name, std::initializer_list<Value> values) {
  if (!state_) return false;
  lua_pushcfunction(state_, callGlobal);
  lua_pushstring(state_, name);
  for (auto& value : values) std::visit([this](auto plain) { push(state_, plain); }, value);
  if (lua_pcall(state_, 1 + static_cast<int>(values.size()), 1, 0) == 0) return true;
  const std::string error = takeError(state_);
  if (values.size() == 0)
    log("GScript::%s Error(%s)\n", caller, error.c_str());
  else
    log("GScript::%s (%s) Error(%s)\n", caller, name, error.c_str());
  return false;
}

void GScript::dropResult() { lua_pop(state_, 1); }

bool GScript::callBoolFunc(const char* name, void* object) {
  if (!call("callBoolFunc", name, {object})) return false;
  const bool answer = lua_toboolean(state_, -1);
  dropResult();
  return answer;
}

int GScript::callErrorFunc(const char* name, void* object) {
  if (!call("callErrorFunc", name, {object})) return 92;
  // A result that isn't a number reads as 0.
  const auto code = static_cast<int>(lua_tointeger(state_, -1));
  dropResult();
  return code;
}
