// Every model of the game, made when first asked for.
#pragma once

#include <string>
#include <tuple>

#include "base/Singleton.h"

namespace GMODEL {

class AreaModel;
class AttrModel;
class AttrModelMobile;
class BagModel;
class ConsignModel;
class EnterMapModel;
class FriendModel;
class FuncPlatModel;
class GuildModel;
class LoginModel;
class MessageModel;
class MinimapModel;
class PanelModel;
class PayModel;
class PropertyModel;
class RankModel;
class RemotePropertyModel;
class RoleModel;
class ShopModel;
class SkillMobileModel;
class SpeechModel;
class StallModel;
class StallRemoteModel;
class StoreModel;
class TaskModel;
class TeamModel;
class TradeModel;

class ModelManager : public Singleton<ModelManager> {
 public:
  LoginModel* getLoginModel() { return get<LoginModel>(); }
  RoleModel* getRoleModel() { return get<RoleModel>(); }
  AreaModel* getAreaModel() { return get<AreaModel>(); }
  PanelModel* getPanelModel() { return get<PanelModel>(); }
  BagModel* getBagModel() { return get<BagModel>(); }
  SkillMobileModel* getSkillMobileModel() { return get<SkillMobileModel>(); }
  MessageModel* getMessageModel() { return get<MessageModel>(); }
  PropertyModel* getPropertyModel() { return get<PropertyModel>(); }
  RemotePropertyModel* getRemotePropertyModel() { return get<RemotePropertyModel>(); }
  TradeModel* getTradeModel() { return get<TradeModel>(); }
  StallModel* getStallModel() { return get<StallModel>(); }
  FriendModel* getFriendModel() { return get<FriendModel>(); }
  StoreModel* getStoreModel() { return get<StoreModel>(); }
  FuncPlatModel* getFuncPlatModel() { return get<FuncPlatModel>(); }
  SpeechModel* getSpeechModel() { return get<SpeechModel>(); }
  TaskModel* getTaskModel() { return get<TaskModel>(); }
  EnterMapModel* getEnterMapModel() { return get<EnterMapModel>(); }
  GuildModel* getGuildModel() { return get<GuildModel>(); }
  MinimapModel* getMinimapModel() { return get<MinimapModel>(); }
  StallRemoteModel* getStallRemoteModel() { return get<StallRemoteModel>(); }
  TeamModel* getTeamModel() { return get<TeamModel>(); }
  PayModel* getPayModel() { return get<PayModel>(); }
  ConsignModel* getConsignModel() { return get<ConsignModel>(); }
  ShopModel* getShopModel() { return get<ShopModel>(); }
  RankModel* getRankModel() { return get<RankModel>(); }
  AttrModel* getAttrModel() { return get<AttrModel>(); }
  AttrModelMobile* getAttrModelMobile() { return get<AttrModelMobile>(); }

  /// The player goes back to the role screen: lets go of all models but the server area. A model may be at work while
  /// this runs, so each is deleted at the end of the frame; the getters make new ones at once.
  void clear();
  void releaseLoginModel();

  /// Shows or hides one cell of a goods container, a GCarryType.
  void notifyGoodsVisible(int container, int cell, bool visible);
  void showTipDialog(const std::string& text);  // one button; while the game scene runs

 private:
  template <class Model>
  Model* get();

  std::tuple<LoginModel*, AttrModelMobile*, AttrModel*, RankModel*, ShopModel*, ConsignModel*, PayModel*, RoleModel*,
             AreaModel*, PanelModel*, BagModel*, SkillMobileModel*, MessageModel*, PropertyModel*, RemotePropertyModel*,
             TradeModel*, StallModel*, FriendModel*, StoreModel*, FuncPlatModel*, SpeechModel*, TaskModel*,
             EnterMapModel*, GuildModel*, MinimapModel*, StallRemoteModel*, TeamModel*>
      models_{};
};

inline ModelManager* models() { return ModelManager::getInstance(); }

}  // namespace GMODEL
