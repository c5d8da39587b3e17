/*
 * Parses the server list into sections with their login servers, the resource addresses and the
 * iOS update notice, then answers look-ups by position. The indexes from getSectionIndex and
 * getAreaIndex are the ones that findAreasBySection and findLoginServer take; they count in the
 * order of the text and hold until the next Read.
 */
#include "data/ServerConfigMgr.h"

#include "engine/base/log.h"
#include "engine/io/json.h"

namespace GSET {

namespace {

/// The elements of an array member; none when it is missing.
std::vector<engine::Json> elements(const engine::Json& document, const char* key) {
  // The size is asked of an array only, so a member of another kind gives an empty vector and the
  // callers' loops do nothing.
  engine::Json array;
  document.Get(key, array);
  std::vector<engine::Json> all(array.isArray() ? array.size() : 0);
  for (size_t i = 0; i < all.size(); ++i) array.Get(static_cast<int>(i), all[i]);
  return all;
}

// The fields are filled by position: this order must stay that of LoginServerConfig.
LoginServerConfig readServer(const engine::Json& server) {
  return {server.value("serverid", ""), server.value("ip", ""),    server.value("port", ""),
          server.value("area", ""),     server.value("alias", ""), server.value("ratio", "")};
}

SectionConfig readSection(const engine::Json& section) {
  SectionConfig result{section.value("section", ""), section.value("version", ""), section.value("gameid", ""), {}};
  for (auto& server : elements(section, "list")) result.servers.push_back(readServer(server));
  return result;
}

}  // namespace

void ServerConfigMgr::Read(const char* data, int len) {
  // Clear has released its own lock before the next line takes it again, so this doesn't depend on
  // a lock that one thread may take twice.
  Clear();
  GBASE::GLockAuto lock(this);
  engine::Json document;
  if (!document.parse(data, len)) engine::log("the server list cannot be read");

  for (auto& section : elements(document, "region")) sections_.push_back(readSection(section));
  for (auto& resource : elements(document, "resource")) {
    std::string url;
    if (!resource.Get("url", url)) continue;
    engine::log("resource url: %s \n", url.c_str());
    resourceUrls_.push_back(url);
  }
  engine::Json update, notice;
  // Clear leaves the notice alone, so a list without this part keeps the values read earlier.
  if (document.Get("update", update) && update.Get("ios", notice)) {
    notice.Get("ver_id", updateNumber_);
    notice.Get("version", updateVersion_);
    notice.Get("down_url", updateAddress_);
  }
}

void ServerConfigMgr::Clear() {
  GBASE::GLockAuto lock(this);
  sections_.clear();
  resourceUrls_.clear();
}

// The copy is made under the lock, so the caller can walk through it while Read replaces the list.
void ServerConfigMgr::copyUrlList(std::vector<std::string>& out) {
  GBASE::GLockAuto lock(this);
  out = resourceUrls_;
}

// The pointer leads into sections_ and ends with the next Read or Clear.
const SectionConfig* ServerConfigMgr::findSection(int section) const {
  return section >= 0 && section < static_cast<int>(sections_.size()) ? &sections_[section] : nullptr;
}

std::vector<std::string> ServerConfigMgr::sectionNames() const {
  std::vector<std::string> names;
  for (auto& section : sections_) names.push_back(section.section);
  return names;
}

// The names keep the order of the servers, so a position in the result is the area index for
// findLoginServer.
void ServerConfigMgr::findAreasBySection(int section, std::vector<std::string>& out) const {
  const auto* found = findSection(section);
  if (!found) return;
  out.clear();
  for (auto& server : found->servers) out.push_back(server.displayName());
}

// 0 is also the index of the first section, so the result alone doesn't tell whether the name was
// found.
int ServerConfigMgr::getSectionIndex(const std::string& name) const {
  for (size_t i = 0; i < sections_.size(); ++i) {
    if (sections_[i].section == name) return static_cast<int>(i);
  }
  return 0;
}

// The emptied name tells a miss from a hit at 0. A server without an alias is shown by its area,
// and that name isn't found here.
int ServerConfigMgr::getAreaIndex(int section, std::string& name) const {
  const auto* found = findSection(section);
  // An empty name would match the first server without an alias, so it isn't searched for.
  for (size_t i = 0; found && !name.empty() && i < found->servers.size(); ++i) {
    if (found->servers[i].alias == name) return static_cast<int>(i);
  }
  name.clear();
  return 0;
}

bool ServerConfigMgr::findLoginServer(int section, int area, std::string& address, std::string& sectionName,
                                      std::string& areaName, std::string& displayName, std::string& gameId,
                                      std::string& serverId, std::string& ratio) const {
  const auto* found = findSection(section);
  // Both indexes are checked before the first assignment, so a false result has changed none of
  // the arguments.
  if (!found || area < 0 || area >= static_cast<int>(found->servers.size())) return false;
  auto& server = found->servers[area];
  address = server.ip + ':' + server.port;
  sectionName = found->section;
  areaName = server.area;
  displayName = server.displayName();
  gameId = found->gameid;
  serverId = server.serverid;
  ratio = server.ratio;
  return true;
}

// Needs a version and an address; the number may still be 0.
bool ServerConfigMgr::getIOSUpdateInfo(int& number, std::string& version, std::string& address) const {
  if (updateVersion_.empty() || updateAddress_.empty()) return false;
  number = updateNumber_;
  version = updateVersion_;
  address = updateAddress_;
  return true;
}

}  // namespace GSET
