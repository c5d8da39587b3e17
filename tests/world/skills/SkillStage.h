// The world's stage with a hero who knows some skills, and what it cast in words.
#pragma once

#include "scene/ClassicListener.h"
#include "world/actors/hero/HeroStage.h"
#include "world/skills/GSkillMgr.h"

/// What passes by in the classic interfaces.
struct ClassicTips : GGAME::ClassicListener {
  ClassicTips() { setInstance(this); }
  void addTip(TipColor, Text text) override { shown.push_back(text); }
  std::vector<std::string> shown;
};

struct SkillStage : HeroStage {
  using HeroStage::HeroStage;

  /// The first is on F1, and so on.
  void learn(std::initializer_list<unsigned short> ids) {
    unsigned short key = 0;
    for (unsigned short id : ids) skills.addSkill(id, 1, 0, ++key);
  }

  /// The last spell since the last call: "27", "24 toward 2", "28 at 24,20", "25 at 24,20 on 5"; or "nothing".
  std::string cast() {
    if (std::ranges::count(sent(), GNET::ClientMsgId::Cast) == 0) return "nothing";
    const auto request = lastSent(GNET::ClientMsgId::Cast);
    const auto word = [&] { return std::to_string(request->readChar16()); };
    std::string told = word();
    const int form = request->readChar8();
    if (form == 1) told += " toward " + std::to_string(request->readChar8());
    if (form >= 2) told += " at " + word(), told += "," + word();
    if (form == 3) request->readChar8(), told += " on " + word();
    requests.onCastResp(true, 0);
    forgetSent();
    return told;
  }

  GCORE::GSkillMgr& skills = *GCORE::GSkillMgr::getInstance();
};
