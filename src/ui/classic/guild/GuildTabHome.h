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
  engine::Label *title_ = nullptr, *content_ = nullptr;
};

class GuildTabHome : public GuildTabBase {
 public:
  using Names = std::vector<std::string>;

  bool init() override;
  void setNotice(const std::string& notice) { noticeRow_->setContent(notice); }

  void addAllies(const Names& all);
  void addEnemies(const Names& all);

 private:
  GuildTabHomeItem* addRow(const char* titleKey);

  GuildTabHomeItem *noticeRow_ = nullptr, *allyRow_ = nullptr, *enemyRow_ = nullptr;
};

}  // namespace GGAME
