// The operations of GTzFloorVoiceMgr that need a running game: the switch with its tip, and the sounds of goods.
#include "base/TextKeys.h"
#include "data/GGoodsConfigMgr.h"
#include "data/StringConfigMgr.h"
#include "engine/io/audio.h"
#include "model/ModelManager.h"
#include "model/chat/MessageModel.h"
#include "model/trade/TradeModel.h"
#include "res/GTzFloorVoiceMgr.h"
#include "world/goods/SeenGoods.h"

namespace GRES {

namespace {

using GCORE::goodsAt;

constexpr int tradePartner = 300;  // the number that stands for his goods where containers are numbered

// Goods may be null or have no config. The static `none` allows returning a reference that
// outlives the call.
const std::string& soundOf(const GCORE::GGoods* goods) {
  static const std::string none;
  return goods && goods->config ? goods->config->usesound : none;
}

}  // namespace

void GTzFloorVoiceMgr::setVoicePlaying(bool on) {
  // Set before the calls below, so that they already find the new state.
  on_ = on;
  if (on) {
    // The name kept in musicName_ is played again, so switching on needs no new choice of music.
    playBackgroundVoice(musicName_);
  } else {
    onLeaveMap();
    engine::Audio::stopAll();
  }
  GMODEL::ModelManager::getInstance()->getMessageModel()->addMessage(
      {.type = GGAME::MSG_TIP, .content = GSET::text(on ? TextKey::voice_open_tip : TextKey::voice_close_tip)});
}

void GTzFloorVoiceMgr::playEffectUseGoods(const GCORE::GGoods* goods) {
  constexpr int equipment = 4;
  // Goods of type 4 share one sound, whatever their usesound says; null goods and goods without
  // config fall through to soundOf.
  const bool isWorn = goods && goods->config && goods->config->type == equipment;
  play(isWorn ? "118.mp3" : soundOf(goods));
}

void GTzFloorVoiceMgr::playEffectPickGoods(const GCORE::GGoods* goods) { play(soundOf(goods)); }
void GTzFloorVoiceMgr::playEffectPutGoods(const GCORE::GGoods* goods) { play(soundOf(goods)); }
void GTzFloorVoiceMgr::playEffectGoodsDefault(const GCORE::GGoods* goods) { play(soundOf(goods)); }

// The cell is looked up and its goods handed to the overload above, which copes with null.
void GTzFloorVoiceMgr::playEffectUseGoods(int container, int index) { playEffectUseGoods(goodsAt(container, index)); }
void GTzFloorVoiceMgr::playEffectPickGoods(int container, int index) { playEffectPickGoods(goodsAt(container, index)); }
void GTzFloorVoiceMgr::playEffectPutGoods(int container, int index) { playEffectPutGoods(goodsAt(container, index)); }

void GTzFloorVoiceMgr::playEffectGoodsDefault(int container, int index) {
  auto* trade = GMODEL::ModelManager::getInstance()->getTradeModel();
  // For 300 the goods come from the trade model, as they are the partner's; other numbers are
  // looked up by goodsAt.
  playEffectGoodsDefault(container == tradePartner ? trade->getRemoteGoods(index) : goodsAt(container, index));
}

}  // namespace GRES
