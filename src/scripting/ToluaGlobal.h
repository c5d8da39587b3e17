// All that scripts can call.
#pragma once

struct lua_State;

int tolua_tolua_global_open(lua_State* L);
