// Every model of the game, made when first asked for.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include "base/Singleton.h"
#include "engine/base/ref.h"

namespace GMODEL {

/// A model's own source defines its getter.
class ModelManager : public Singleton<ModelManager> {
 public:
  class LoginModel* getLoginModel();
  class RoleModel* getRoleModel();
  class AreaModel* getAreaModel();
  class PanelModel* getPanelModel();
  class BagModel* getBagModel();
  class SkillMobileModel* getSkillMobileModel();
  class MessageModel* getMessageModel();
  class PropertyModel* getPropertyModel();
  class RemotePropertyModel* getRemotePropertyModel();
  class TradeModel* getTradeModel();
  class StallModel* getStallModel();
  class FriendModel* getFriendModel();
  class StoreModel* getStoreModel();
  class FuncPlatModel* getFuncPlatModel();
  class SpeechModel* getSpeechModel();
  class TaskModel* getTaskModel();
  class EnterMapModel* getEnterMapModel();
  class GuildModel* getGuildModel();
  class MinimapModel* getMinimapModel();
  class StallRemoteModel* getStallRemoteModel();
  class TeamModel* getTeamModel();
  class PayModel* getPayModel();
  class ConsignModel* getConsignModel();
  class ShopModel* getShopModel();
  class RankModel* getRankModel();
  class AttrModel* getAttrModel();
  class AttrModelMobile* getAttrModelMobile();

  /// The player goes back to the role screen: lets go of all models but the server area. A model may be at work while
  /// this runs, so each is deleted at the end of the frame; the getters make new ones at once.
  void clear();
  void releaseLoginModel();

  /// Shows or hides one cell of a goods container, a GCarryType.
  void notifyGoodsVisible(int container, int cell, bool visible);
  void showTipDialog(const std::string& text);  // one button; while the game scene runs

 private:
  template <class Model>
  static inline Model* made_ = nullptr;

  template <class Model>
  static void release() {
    engine::deleteLater(std::exchange(made_<Model>, nullptr));
  }

  template <class Model>
  Model* get() {
    if (made_<Model>) return made_<Model>;
    releases_.push_back(release<Model>);
    return made_<Model> = new Model;
  }

  std::vector<void (*)()> releases_;  // of all models that clear() lets go of
};

inline ModelManager* models() { return ModelManager::getInstance(); }

}  // namespace GMODEL
