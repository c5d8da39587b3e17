/*
 * Registers with tolua the globals and the types that scripts can use. The tables pair script
 * names with Lua functions, and tolua_tolua_global_open walks them to fill the Lua state. The
 * Class<> entries give a type its script name and a test whether a pointer that comes from a
 * script still means a live object. Sprites made by scripts live in the map behind sprites(),
 * which that test and the collector share.
 */
#include "scripting/ToluaGlobal.h"

#include <map>
#include <span>

#include "scripting/Binding.h"
#include "scripting/GLuaMessage.h"
#include "scripting/GUI.h"
#include "widget/button/SensitiveSprite.h"
#include "world/actors/fixed/GMapNPCMgr.h"

using namespace binding;
using Str = const std::string&;

namespace {

/// For scripts that try the way to us.
struct GTest {
  void testInvoke() {}
};

/// Scripts hold one reference to each sprite that they have made.
auto& sprites() {
  // Allocated and not deleted, so the map outlasts the destruction of statics and releases no
  // sprite while the program shuts down.
  static auto* held = new std::map<const SensitiveSprite*, engine::RefPtr<SensitiveSprite>>;
  return *held;
}

}  // namespace

template <>
struct binding::Class<GLuaMessage> {
  static constexpr const char* name = "GLuaMessage";
  static bool isAlive(const GLuaMessage* message) { return GLuaMessage::exists(message); }
};
template <>
struct binding::Class<GTest> {
  static constexpr const char* name = "GTest";
  static bool isAlive(const GTest*) { return true; }
};
template <>
struct binding::Class<GUI> {
  static constexpr const char* name = "GUI";
  // There is one GUI, so a pointer is good exactly when it is the current instance.
  static bool isAlive(const GUI* gui) { return gui == GUI::getInstance(); }
};
template <>
struct binding::Class<SensitiveSprite> {
  static constexpr const char* name = "SensitiveSprite";
  // Looks the address up without touching what it points to, so a pointer to a sprite that is
  // already gone can be asked about too.
  static bool isAlive(const SensitiveSprite* sprite) { return sprites().contains(sprite); }
};

namespace {

SensitiveSprite* makeSprite(ClassOf<SensitiveSprite>, Str file) {
  auto sprite = engine::make<SensitiveSprite>(file);
  sprite->init();
  // The map's reference stays when the local one goes, so the raw pointer that the script gets is
  // good until dropSprite erases the entry.
  return (sprites()[sprite.get()] = sprite);
}

void dropSprite(SensitiveSprite* sprite) { sprites().erase(sprite); }

/// The collector of the scripts takes care of these.
int makeLocalSprite(lua_State* L) {
  // call leaves the new sprite on top of the stack, where the next line registers it, so the order
  // matters. When Lua collects it, the collector of its type runs, which is dropSprite. The plain
  // "new" below does not register its sprite.
  const int results = call<makeSprite>(L);
  tolua_register_gc(L, lua_gettop(L));
  return results;
}

// The text is dropped, but the name must exist: in Lua, calling a global that is nil is an error
// and would end the script.
void printLog(Str) {}

// An NPC that is not found gives an empty text, so scripts get a string in both cases.
std::string getNPCScript(unsigned short id) {
  const auto* npc = GCORE::GMapNPCMgr::getInstance()->findNPC(id);
  return npc ? npc->getClickText() : "";
}

/// What scripts may call without any effect, and the answer that they get.
template <class... Arguments>
void nothing(Arguments...) {}
// The answer is a template argument, so each use is a function of its own that call<> can wrap at
// compile time: always<-1, GUI&, long> would take the GUI and a number and return -1.
template <auto answer, class... Arguments>
auto always(Arguments...) {
  return answer;
}

constexpr Function globals[] = {
    {"printLog", call<printLog>},
    {"getNPCScript", call<getNPCScript>},
    {"createMessage", call<createMessage>},
    {"createMessageNPCRequest", call<createMessageNPCRequest>},
    {"createMessageNPCRequestVar1", call<createMessageNPCRequestVar1>},
    {"destroyMessage", call<destroyMessage>},
    {"sendMessage", call<sendMessage>},
};

// The unsigned writers are bound to the same methods as the signed ones. The readers are separate,
// because the same byte 0xFF means -1 when signed and 255 when unsigned.
constexpr Function messageFunctions[] = {
    {"writeChar8", call<&GLuaMessage::writeChar8>},     {"writeChar16", call<&GLuaMessage::writeChar16>},
    {"writeChar32", call<&GLuaMessage::writeChar32>},   {"writeUChar8", call<&GLuaMessage::writeChar8>},
    {"writeUChar16", call<&GLuaMessage::writeChar16>},  {"writeUChar32", call<&GLuaMessage::writeChar32>},
    {"writeString8", call<&GLuaMessage::writeString8>}, {"writeString16", call<&GLuaMessage::writeString16>},
    {"writeData", call<&GLuaMessage::writeData>},       {"writeBool", call<&GLuaMessage::writeBool>},
    {"writeFinish", call<&GLuaMessage::writeFinish>},   {"prepareForRead", call<&GLuaMessage::prepareForRead>},
    {"readChar8", call<&GLuaMessage::readChar8>},       {"readChar16", call<&GLuaMessage::readChar16>},
    {"readChar32", call<&GLuaMessage::readChar32>},     {"readUChar8", call<&GLuaMessage::readUChar8>},
    {"readUChar16", call<&GLuaMessage::readUChar16>},   {"readUChar32", call<&GLuaMessage::readUChar32>},
    {"readString8", call<&GLuaMessage::readString8>},   {"readString16", call<&GLuaMessage::readString16>},
    {"readBool", call<&GLuaMessage::readBool>},
};

constexpr Function testFunctions[] = {{"testInvoke", call<&GTest::testInvoke>}};

// The first group reaches the real GUI, the second has no effect. createButton and createLabel
// answer -1, the number that the GUI also gives for a failure, so a script can go on and pass it
// to the other functions. btnSetTexture has two signatures, one with two texts and one with three
// whole numbers.
constexpr Function guiFunctions[] = {
    {"makeRGBA", call<&GUI::makeRGBA>},
    {"createWindow", call<&GUI::createWindow>},
    {"createImage", call<&GUI::createImage>},
    {"createNPCWnd", call<&GUI::createNPCWnd>},
    {"createNPCInputWnd", call<&GUI::createNPCInputWnd>},
    {"readsMarkup", call<&GUI::readsMarkup>},
    {"windowSetVisible", call<&GUI::windowSetVisible>},
    {"windowSetPos", call<&GUI::windowSetPos>},
    {"windowSetAnchorPos", call<&GUI::windowSetAnchorPos>},
    {"windowSetCloseable", call<&GUI::windowSetCloseable>},
    {"windowSetCloseOffset", call<&GUI::windowSetCloseOffset>},
    {"windowSetSize", call<&GUI::windowSetSize>},
    {"windowSetImage", call<&GUI::windowSetImage>},
    {"windowSetZOrder", call<&GUI::windowSetZOrder>},
    {"windowRemove", call<&GUI::windowRemove>},
    {"windowIsVisible", call<&GUI::windowIsVisible>},
    {"windowGetParent", call<&GUI::windowGetParent>},
    {"windowGetChildCount", call<&GUI::windowGetChildCount>},
    {"windowGetPosX", call<&GUI::windowGetPosX>},
    {"windowGetPosY", call<&GUI::windowGetPosY>},
    {"windowGetSizeWidth", call<&GUI::windowGetSizeWidth>},
    {"windowGetSizeHeight", call<&GUI::windowGetSizeHeight>},

    {"getNPCId", call<always<12345, GUI&>>},
    {"windowGetPos", call<always<false, GUI&, long>>},
    {"windowGetSize", call<always<false, GUI&, long>>},
    {"createButton", call<always<-1, GUI&, long, Str, Str, Str, int, int>>},
    {"createLabel", call<always<-1, GUI&, long, Str, Str, float, int, int>>},
    {"closeNPCWnd", call<nothing<GUI&, long>>},
    {"windowSetEnable", call<nothing<GUI&, long, bool>>},
    {"setImageId", call<nothing<GUI&, long, int, int>>},
    {"setImageRes", call<nothing<GUI&, long, Str>>},
    {"btnSetTexture", call<nothing<GUI&, long, Str, Str>, nothing<GUI&, long, int, int, int>>},
    {"btnSetClickCallback", call<nothing<GUI&, long, Str>>},
    {"labelSetTouchable", call<nothing<GUI&, long, bool>>},
    {"labelSetString", call<nothing<GUI&, long, Str>>},
    {"labelSetTextColor", call<nothing<GUI&, long, int>>},
    {"labelSetTextPressedColor", call<nothing<GUI&, long, int>>},
    {"labelSetFocusBgColor", call<nothing<GUI&, long, int>>},
    {"labelSetUnderline", call<nothing<GUI&, long, bool>>},
    {"labelSetClickCallback", call<nothing<GUI&, long, Str>>},
};

// ".call" is what tolua runs when a script calls the class itself, so SensitiveSprite(file) makes
// a collected sprite just as new_local does.
constexpr Function spriteFunctions[] = {
    {"new", call<makeSprite>},
    {"new_local", makeLocalSprite},
    {".call", makeLocalSprite},
    {"show", call<&SensitiveSprite::show>},
    {"hide", call<&SensitiveSprite::hide>},
    {"toggle", call<&SensitiveSprite::toggle>},
};

// One row for each type. The span only points to its table, which has to be static, and lets
// tables of different lengths stand in one array.
struct Type {
  const char* name;
  std::span<const Function> functions;
  lua_CFunction collector;  // of objects that scripts own
};

// A new type needs a row here and a Class<> entry above. GUI and GTest get collectors that do
// nothing, so the singleton survives when Lua lets go of it.
constexpr Type types[] = {
    {Class<GLuaMessage>::name, messageFunctions, call<destroyMessage>},
    {Class<GTest>::name, testFunctions, call<nothing<GTest*>>},
    {Class<GUI>::name, guiFunctions, call<nothing<GUI*>>},
    {Class<SensitiveSprite>::name, spriteFunctions, call<dropSprite>},
};

}  // namespace

// All type names are declared before the first class is filled, so a function may mention a type
// whose own row comes later. A null module name stands for the global table. Each
// tolua_beginmodule needs its tolua_endmodule, or later functions would land in the wrong table.
int tolua_tolua_global_open(lua_State* L) {
  tolua_open(L);
  for (auto& type : types) tolua_usertype(L, type.name);
  tolua_module(L, nullptr, 0);
  tolua_beginmodule(L, nullptr);
  for (auto& function : globals) add(L, function);
  for (auto& type : types) {
    // The empty text means that the type has no base class. The collector goes in here, and tolua
    // calls it for objects registered for collection.
    tolua_cclass(L, type.name, type.name, "", type.collector);
    tolua_beginmodule(L, type.name);
    for (auto& function : type.functions) add(L, function);
    tolua_endmodule(L);
  }
  tolua_endmodule(L);
  return 1;
}
