// The plate on a player: titles, kills, guild and name, one line below the other.
#pragma once

#include <array>
#include <string>

#include "widget/text/GLableOutline.h"

namespace GCORE {

/// Text that belongs to a figure: outlined, standing on its point, and sharp at the map's scale.
engine::RefPtr<CE::GLableOutline> createFigureLabel(const std::string& text, engine::Color4B color,
                                                    bool shadow = false);

/// A line gets its label when it is first shown.
class PlayerName : public engine::Node {
 public:
  bool init() override;
  void update(float dt) override;  // cycles the colours

  void setRoleName(const std::string& name) { setLine(Name, name); }
  void setGuildName(const std::string& name) { setLine(Guild, name); }
  void setTransmigration(uint8_t level);
  void setXiantianLv(uint8_t level);
  void setXuelongLv(uint8_t level);
  void setOfficial(uint8_t level);
  void setDsmAndXsm(uint8_t dashenmoLv, uint8_t xiaoshenmoLv);
  void setKillerAndDeader(uint16_t killer, uint16_t deader);

  void setTextColor(engine::Color4B color);
  engine::Color4B getTextColor() const { return textColor_; }
  void setIsKuangbao(bool on);
  void setIsVip(bool on);
  void setIsTransmigration(bool on) { cycling_ = on; }

  /// Shows the lines that the options ask for, and all of them while the player is highlighted.
  void setAutoUpdateDisplay(bool highlight, bool hidden, bool dead);

 private:
  enum Line { Transmigration, Xiantian, Xuelong, Official, Shenmo, Kills, Guild, Name, LineCount };  // from the top
  enum class Detail { Nothing, NameOnly, All };

  void setLine(Line line, std::string text);
  bool shows(int line) const;
  void layOut();

  std::array<std::string, LineCount> texts_;
  std::array<CE::GLableOutline*, LineCount> labels_{};
  Detail detail_ = Detail::Nothing;
  bool ownsCastle_ = false;  // the guild does
  engine::Color4B textColor_ = engine::color::white;

  bool cycling_ = false;
  int colorCount_ = 0, nextColor_ = 0;
  float colorAge_ = 0;  // seconds
};

}  // namespace GCORE
