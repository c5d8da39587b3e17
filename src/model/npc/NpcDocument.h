// The page that an NPC answers with, as the server describes it.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/base/types.h"

namespace GMODEL {

struct NpcItem {
  engine::Rect box;
  engine::Color4B color;
  std::string text, lmid, event, siteUrl;
  std::string tipTitle, tipLines;
  bool hasTip;
  int aniId, imgId, inpId, goodId, butId;  // its kind
  int goodImgId, fashionGoodsId, inpLeg, inpMode;
  std::optional<int> inTypeId;
  bool lit, blinks, follows, fitsText, isDefault;
};

struct NpcDocument {
  static constexpr int mostItems = 2000, longestSide = 4096, largestFont = 128;

  explicit NpcDocument(const std::string& text);

  struct Info {
    int id, fontSize, tab;
    engine::Size size;
    std::string localEvent, uuid;
  };
  using NewText = std::pair<std::string, std::string>;  // of the label with this "lmid"

  std::optional<std::vector<NewText>> localModify;  // with it, there is nothing else
  std::optional<Info> info;                         // without it, there are no items
  std::vector<NpcItem> items;
};

}  // namespace GMODEL
