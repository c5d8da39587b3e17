// What the client remembers: small files on this device, and the player's settings, which the server keeps.
#pragma once

#include <map>
#include <string>

#include "base/Singleton.h"

namespace GCORE {

/// A reader leaves its arguments alone where the file or an entry is missing, unless it says otherwise.
class GUserLocalMgr : public Singleton<GUserLocalMgr> {
 public:
  // The remembered login. Its password is stored sealed; one that cannot be opened comes back empty.
  void saveUser(const std::string& account, const std::string& password);
  void readUser(std::string& account, std::string& password);
  void saveMobileUser(const std::string& account, const std::string& password);
  void readMobileUser(std::string& account, std::string& password);

  void saveSection(const std::string& section, const std::string& area, const std::string& alies);
  bool getSection(std::string& section, std::string& area, std::string& alies);  // true when none of them is empty

  void saveSpeechSetting(const std::string& name, unsigned char tabIndex, unsigned char mic, unsigned char speaker,
                         unsigned char mic1, unsigned char speaker1);
  /// For another name than the saved one: 0, and 1 for the rest.
  void getSpeechSetting(const std::string& name, unsigned char& tabIndex, unsigned char& mic, unsigned char& speaker,
                        unsigned char& mic1, unsigned char& speaker1);

  void saveNotice(const std::string& open, const std::string& update, const std::string& merge,
                  const std::string& service);
  void getNotice(std::string& open, std::string& update, std::string& merge, std::string& service);

  void getUniqueCode(std::string& code);  // of this installation; an empty one is made and kept

  // Options for single goods, one file for each account. Only what is switched off ("0") is kept.
  void readLocalGoodJson();
  std::string getUserLocalGoodByKey(const std::string& name) const;
  void saveUserLocalGood(const std::string& name, const std::string& value);

  // The player's settings: the server hands them over, each change goes back to it at once.
  void loadFromJson(const std::string& doc);
  std::string getUserLocalByKey(const std::string& key) const;
  bool hasUserLocal(const std::string& key) const { return settings_.contains(key); }  // be it an empty text
  void saveUserLocal(const std::string& key, const std::string& value);
  std::string getUserLocalSkillByKey(int slot) const;  // a skill's id; "" or "0": the slot is empty
  void saveUserLocalSkill(int slot, const std::string& value);
  void clearAll();  // and the goods options

  // What the scripts remember
  void loadScriptCfg(const std::string& doc);  // keeps the keys that are already there
  std::string getScriptCfg(const std::string& key) const;
  void setScriptCfg(const std::string& key, const std::string& value);

 private:
  using Texts = std::map<std::string, std::string>;
  Texts goods_, settings_, scripts_;
};

}  // namespace GCORE
