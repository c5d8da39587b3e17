/*
 * Keeps what the game remembers between sessions: small JSON files on the device, and key-value
 * settings that are held in memory and sent to the server when they change. Logins, the chosen
 * section, speech and notices are read from their files at each request. loadFromJson begins a
 * session: it drops the old settings, takes the server's, reads the account's goods file and then
 * has GControllerSettingMenu take them over. Script values are a third map, which that start
 * leaves alone.
 */
#include "model/settings/GUserLocalMgr.h"

#include "base/StringTool.h"
#include "engine/io/files.h"
#include "engine/io/json.h"
#include "engine/io/platform.h"
#include "model/settings/GControllerSettingMenu.h"
#include "net/GNetWorkMgr.h"
#include "net/wire/GMsg.h"
#include "world/actors/hero/GPlayerHost.h"

namespace GCORE {

using engine::Json;
using GASSIST::StringTool;

namespace {

// Desktop and touch logins have separate files, so saving one does not replace the other.
constexpr auto desktopLogin = "login_user.json", touchLogin = "login_user_mobile.json";
constexpr auto sectionFile = "section_area.json", speechFile = "speech_config.json", noticeFile = "local_notice.json",
               uniqueFile = "unique_config.json";

Json readFile(const std::string& name) { return Json(engine::Files::readText(engine::Files::writablePath() + name)); }
void writeFile(const std::string& name, const Json& content) { engine::Files::writeText(name, content.print()); }

// The protected password is raw bytes; Base64 makes it text that JSON can hold. opened reverses
// both steps.
std::string sealed(const std::string& password) {
  const engine::Data bytes = engine::Platform::protect(password);
  return StringTool::base64Encode(reinterpret_cast<const char*>(bytes.data()), static_cast<long>(bytes.size()));
}

std::string opened(const std::string& text) {
  // Counts from the first '=' to the end. Without one, find gives npos, min turns that into the
  // size, and the padding is 0.
  const size_t padding = text.size() - std::min(text.find('='), text.size());
  // Four characters hold three bytes: "QUI=" gets a buffer of 3, and its one '=' later cuts that
  // to 2.
  engine::Data bytes(text.size() / 4 * 3);
  StringTool::base64Decode(text.data(), static_cast<long>(text.size()), reinterpret_cast<char*>(bytes.data()),
                           static_cast<long>(bytes.size()));
  // The min keeps the size from wrapping below zero when a damaged text has more '=' than there
  // are bytes, as in "====".
  bytes.resize(bytes.size() - std::min(padding, bytes.size()));
  std::string password;
  // If the bytes cannot be unprotected, the result is an empty password and not an error.
  return engine::Platform::unprotect(bytes, password) ? password : "";
}

void saveLogin(const char* file, const std::string& account, const std::string& password) {
  Json login;
  login.set("account", account);
  login.set("password", sealed(password));
  writeFile(file, login);
}

void readLogin(const char* file, std::string& account, std::string& password) {
  const Json login = readFile(file);
  // With no saved login, the caller's account and password stay as they were.
  if (login.isEmpty()) return;
  login.Get("account", account);
  password = opened(login.value("password", ""));
}

/// The account is the server's text: it must not lead into another folder.
std::string goodsFile() {
  std::string name;
  // The bytes are taken as unsigned: as signed char, those of UTF-8 letters could be negative and
  // would pass for control characters below 0x20.
  for (const unsigned char c : GPlayerHost::getInstance()->account) {
    if (c == '/' || c < 0x20 || c == 0x7f) {
      // Writes the byte as '%' and two hex digits: '/' is 0x2f, so its digits are 2 and f.
      name += {'%', StringTool::toHex(c >> 4), StringTool::toHex(c & 15)};
    } else {
      name += static_cast<char>(c);
    }
  }
  return name + "_good.json";
}

/// Adds the pairs of [{KEY: .., VALUE: ..}, ..]; a key keeps its first value.
void addPairs(std::map<std::string, std::string>& texts, const Json& list, const char* key, const char* value) {
  for (int i = 0; i < list.size(); ++i) {
    Json entry;
    std::string name;
    // An entry without the key is skipped, one without the value gives "". As emplace does not
    // overwrite, a caller that wants fresh values has to clear the map first.
    if (list.Get(i, entry) && entry.Get(key, name)) texts.emplace(name, entry.value(value, ""));
  }
}

// A missing key and a stored empty text both give ""; initUserLocalData asks hasUserLocal to tell
// them apart.
std::string textOf(const std::map<std::string, std::string>& texts, const std::string& key) {
  const auto found = texts.find(key);
  return found == texts.end() ? "" : found->second;
}

// Skills share the map of the options and the way to the server; the prefix keeps their keys
// apart: slot 3 is "u_skill_3".
std::string skillKey(int slot) { return "u_skill_" + std::to_string(slot); }

}  // namespace

void GUserLocalMgr::saveUser(const std::string& account, const std::string& password) {
  saveLogin(desktopLogin, account, password);
}
void GUserLocalMgr::readUser(std::string& account, std::string& password) {
  readLogin(desktopLogin, account, password);
}
void GUserLocalMgr::saveMobileUser(const std::string& account, const std::string& password) {
  saveLogin(touchLogin, account, password);
}
void GUserLocalMgr::readMobileUser(std::string& account, std::string& password) {
  readLogin(touchLogin, account, password);
}

void GUserLocalMgr::saveSection(const std::string& section, const std::string& area, const std::string& alies) {
  Json file;
  file.set("section", section);
  file.set("area", area);
  file.set("alies", alies);
  writeFile(sectionFile, file);
}

bool GUserLocalMgr::getSection(std::string& section, std::string& area, std::string& alies) {
  const Json file = readFile(sectionFile);
  file.Get("section", section);
  file.Get("area", area);
  file.Get("alies", alies);
  // True only if there is a file and section, area and alies all have text; a partial choice
  // counts as none.
  return !file.isEmpty() && !section.empty() && !area.empty() && !alies.empty();
}

// The file holds the setting of one name; saving for another name replaces it.
void GUserLocalMgr::saveSpeechSetting(const std::string& name, unsigned char tabIndex, unsigned char mic,
                                      unsigned char speaker, unsigned char mic1, unsigned char speaker1) {
  Json file;
  file.set("name", name);
  file.set("tabIndex", tabIndex);
  file.set("mic", mic);
  file.set("mic1", mic1);
  file.set("speaker", speaker);
  file.set("speaker1", speaker1);
  writeFile(speechFile, file);
}

void GUserLocalMgr::getSpeechSetting(const std::string& name, unsigned char& tabIndex, unsigned char& mic,
                                     unsigned char& speaker, unsigned char& mic1, unsigned char& speaker1) {
  const Json file = readFile(speechFile);
  std::string savedName;
  // The saved setting belongs to someone else or is missing, so the first tab and 1 for the four
  // others are given instead.
  if (!file.Get("name", savedName) || savedName != name) {
    tabIndex = 0;
    mic = speaker = mic1 = speaker1 = 1;
    return;
  }
  file.Get("tabIndex", tabIndex);
  file.Get("mic", mic);
  file.Get("mic1", mic1);
  file.Get("speaker", speaker);
  file.Get("speaker1", speaker1);
}

void GUserLocalMgr::saveNotice(const std::string& open, const std::string& update, const std::string& merge,
                               const std::string& service) {
  Json file;
  file.set("notice_open", open);
  file.set("notice_update", update);
  file.set("notice_merge", merge);
  file.set("notice_service", service);
  writeFile(noticeFile, file);
}

void GUserLocalMgr::getNotice(std::string& open, std::string& update, std::string& merge, std::string& service) {
  const Json file = readFile(noticeFile);
  file.Get("notice_open", open);
  file.Get("notice_update", update);
  file.Get("notice_merge", merge);
  file.Get("notice_service", service);
}

void GUserLocalMgr::getUniqueCode(std::string& code) {
  readFile(uniqueFile).Get("unique_code", code);
  // A code that exists is kept. Otherwise one is made and written at once, so that later calls
  // find the same.
  if (!code.empty()) return;
  StringTool::uuid(code);
  Json file;
  file.set("unique_code", code);
  writeFile(uniqueFile, file);
}

// ---- options for single goods

void GUserLocalMgr::readLocalGoodJson() {
  // Needed because addPairs would keep old values. The host's account has to be set by now, as it
  // names the file.
  goods_.clear();
  addPairs(goods_, readFile(goodsFile()), "name", "value");
}

std::string GUserLocalMgr::getUserLocalGoodByKey(const std::string& name) const { return textOf(goods_, name); }

void GUserLocalMgr::saveUserLocalGood(const std::string& name, const std::string& value) {
  goods_[name] = value;
  // Starts as an array, so the file is a valid empty list when nothing is turned off.
  Json list("[]");
  for (auto& [goods, option] : goods_) {
    // Only "0" is written, since missing goods count as on. With X_a at "0" and X_s at "1", the
    // file holds just X_a; turning it on again removes it.
    if (option != "0") continue;
    Json entry;
    entry.set("name", goods);
    entry.set("value", option);
    list.append(entry);
  }
  writeFile(goodsFile(), list);
}

// ---- settings that the server keeps

void GUserLocalMgr::loadFromJson(const std::string& doc) {
  // The order matters: clearing lets the new values in, and both maps must be filled before
  // initUserLocalData reads them.
  clearAll();
  addPairs(settings_, Json(doc), "k", "v");
  readLocalGoodJson();
  GGAME::GControllerSettingMenu::getInstance()->initUserLocalData();
}

std::string GUserLocalMgr::getUserLocalByKey(const std::string& key) const { return textOf(settings_, key); }

void GUserLocalMgr::saveUserLocal(const std::string& key, const std::string& value) {
  // The map changes first, so a reader sees the new value without waiting for the server. One
  // message carries one key.
  settings_[key] = value;
  GNET::GMsg message(GNET::ExtRequestId::SaveUserLocal, uint8_t{1}, key, GNET::GMsg::LongText{value});
  GNET::GNetWorkMgr::getInstance()->send(message);
}

std::string GUserLocalMgr::getUserLocalSkillByKey(int slot) const { return getUserLocalByKey(skillKey(slot)); }
void GUserLocalMgr::saveUserLocalSkill(int slot, const std::string& value) { saveUserLocal(skillKey(slot), value); }

void GUserLocalMgr::clearAll() {
  settings_.clear();
  goods_.clear();
}

// Not cleared first: a key that is already there keeps its value when another document is loaded.
void GUserLocalMgr::loadScriptCfg(const std::string& doc) { addPairs(scripts_, Json(doc), "k", "v"); }
std::string GUserLocalMgr::getScriptCfg(const std::string& key) const { return textOf(scripts_, key); }
// Overwrites, unlike loadScriptCfg, but only in memory; nothing is sent or written to a file.
void GUserLocalMgr::setScriptCfg(const std::string& key, const std::string& value) { scripts_[key] = value; }

}  // namespace GCORE
