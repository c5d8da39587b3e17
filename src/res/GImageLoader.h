// Deciphers and unpacks what was read: tables, maps, sheets, patches and the index.
#pragma once

#include <span>

#include "res/GResStage.h"

namespace GRES {

class GImageLoader : public GResStage {
 public:
  GImageLoader();
  ~GImageLoader() override { close(); }

  /// Leaves the result in the unit, and what went wrong in its error. From any thread.
  void frame(GResUnit& unit) override;

  // What the last index lists. To be read once the index is loaded.
  std::vector<std::string> mapNames, fontsPatchNames, uiPatchNames;

 private:
  using Bytes = std::span<const uint8_t>;
  using Decoder = GResError (GImageLoader::*)(GResUnit& unit, Bytes content);
  static Decoder decoderOf(const GResUnit& unit);  // null: there is none
  GResError decode(GResUnit& unit);
  GResError frameLoadingJson(GResUnit& unit, Bytes content);
  GResError frameLoadingIndex(GResUnit& unit, Bytes content);
  GResError frameLoadingBytes(GResUnit& unit, Bytes content);
  GResError frameLoadingPatch(GResUnit& unit, Bytes content);
  GResError frameLoadingImage(GResUnit& unit, Bytes content);
  GResError frameLoadingSprite(GResUnit& unit);
  void checkMd5Files(GResUnit& unit, std::string_view text);

  const std::string cipherKey_;
  const uint8_t cipherByte_;
};

}  // namespace GRES
