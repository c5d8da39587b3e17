// The guild's notice, its allies and its enemies.
#pragma once

#include "engine/ui/text.h"
#include "ui/classic/guild/GuildTabBase.h"

namespace GGAME {

/// A heading and five lines below it.
class GuildTabHomeItem : public engine::Layout {
 public:
  bool init() override;
  void setTitle(engine::Str title) { title_->setString(title); }
  void setContent(engine::Str content) { content_->setString(content); }

 private:
  engine::Text *title_ = nullptr, *content_ = nullptr;
};

class GuildTabHome : public GuildTabBase {
 public:
  using Name = const std::string&;
  using Names = std::vector<std::string>;

  bool init() override;
  void setNotice(const std::string& notice) { noticeRow_->setContent(notice); }

  // No guild is both
  void addAllies(const Names& all);
  void addEnemies(const Names& all);
  void addAlly(Name guild) { move(guild, enemies_, &allies_); }
  void addEnemy(Name guild) { move(guild, allies_, &enemies_); }
  void deleteAlly(Name guild) { move(guild, allies_, nullptr); }
  void deleteEnemy(Name guild) { move(guild, enemies_, nullptr); }
  bool isAlly(Name guild) const;
  bool isEnemy(Name guild) const;

 private:
  GuildTabHomeItem* addRow(const char* titleKey);
  void move(Name guild, Names& from, Names* to);
  void updateDisplay();

  GuildTabHomeItem *noticeRow_ = nullptr, *allyRow_ = nullptr, *enemyRow_ = nullptr;
  Names allies_, enemies_;
};

}  // namespace GGAME
