// The server list: where one can play, and where resources come from.
#pragma once

#include <string>
#include <vector>

#include "base/GLock.h"
#include "base/Singleton.h"

namespace GSET {

struct LoginServerConfig {
  std::string serverid, ip, port, area, alias, ratio;

  const std::string& displayName() const { return alias.empty() ? area : alias; }
};

struct SectionConfig {
  std::string section, version, gameid;
  std::vector<LoginServerConfig> servers;
};

/// Only Read, Clear and copyUrlList lock it: everything else is asked by the main thread, which also reads the list.
class ServerConfigMgr : public GBASE::GLock, public Singleton<ServerConfigMgr> {
 public:
  void Read(const char* data, int len);
  void Clear();  // keeps the update notice

  void copyUrlList(std::vector<std::string>& out);  // the resource servers; from any thread

  // Sections and areas are counted from 0. What isn't there leaves the arguments alone, unless a comment says more.
  std::vector<std::string> sectionNames() const;
  void findAreasBySection(int section, std::vector<std::string>& out) const;  // the names to show
  int getSectionIndex(const std::string& name) const;                         // 0 when there is none
  int getAreaIndex(int section, std::string& name) const;  // by the alias alone; otherwise 0 and the name is emptied
  bool findLoginServer(int section, int area, std::string& address, std::string& sectionName, std::string& areaName,
                       std::string& displayName, std::string& gameId, std::string& serverId, std::string& ratio) const;
  bool getIOSUpdateInfo(int& number, std::string& version, std::string& address) const;

 private:
  const SectionConfig* findSection(int section) const;

  std::vector<SectionConfig> sections_;
  std::vector<std::string> resourceUrls_;
  int updateNumber_ = 0;
  std::string updateVersion_, updateAddress_;
};

}  // namespace GSET
