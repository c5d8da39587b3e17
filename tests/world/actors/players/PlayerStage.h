// The world with another player two cells to the right of the hero, and ways to read what players show.
#pragma once

#include "model/settings/GControllerSettingMenu.h"
#include "support/game/WorldStage.h"
#include "world/actors/players/GPlayerRemoteMgr.h"
#include "world/actors/players/PlayerFigure.h"
#include "world/map/GMapTool.h"

struct PlayerStage : WorldStage {
  using Texts = std::vector<std::string>;

  static constexpr GCell home{22, 20};

  explicit PlayerStage(Controls controls = Touch) : WorldStage(controls) { set(EventSMType::show_name_all, true); }

  static void set(EventSMType option, bool on) {
    GGAME::GControllerSettingMenu::getInstance()->emitMessageState(option, on);
  }
  template <class Table>
  static void replaceTable(const std::string& rows) {
    Table::getInstance()->Read(rows.data(), int(rows.size()));
  }

  static engine::Vec2 placeOf(GCell cell) { return GASSIST::GMapTool::cellPos2worldPos(cell); }
  static auto stateOf(const GCORE::GRole& role) { return role.stateMachine.getStateType(); }
  bool rests() const { return stateOf(other) == GCORE::GStateType::Idle && other.getBufferingBehaviorCount() == 0; }
  [[nodiscard]] bool comesToRest() {
    return until([this] { return rests(); });
  }

  /// The visible texts among the node's children, from the top.
  static Texts linesOf(const engine::Node& node) {
    std::multimap<float, std::string> byHeight;
    for (const auto& child : node.children())
      if (auto* label = dynamic_cast<CE::GLableOutline*>(child.get()); label && label->isVisible() && node.isVisible())
        byHeight.emplace(-label->position().y, label->getString());
    Texts lines;
    for (const auto& [height, text] : byHeight) lines.push_back(text);
    return lines;
  }
  static Texts plateOf(const GCORE::GPlayer& player) { return linesOf(player.figure()->plate()); }

  /// The sheets of the sprites whose frame's name holds this text, back to front: "Weapon/sabre_nan" as "sabre_nan".
  Texts sheets(const std::string& part) const {
    Texts names = shown(part);
    for (std::string& name : names) {
      name.erase(name.rfind('/'));
      name.erase(0, name.rfind('/') + 1);
      if (name.starts_with("png_")) name.erase(0, 4);
    }
    return names;
  }

  GCORE::GPlayerRemoteMgr& players = *GCORE::GPlayerRemoteMgr::getInstance();
  GCORE::GPlayerRemote& other = *addPlayer(7, home, "Wen");
};
