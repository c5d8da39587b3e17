// What both classic roots are: the way to every panel, and who tells the panels what happens in the game.
#pragma once

#include "scene/ClassicListener.h"
#include "ui/classic/root/PanelHost.h"
#include "widget/Dialogs.h"
#include "widget/UIRoot.h"

namespace GGAME {

class BagBase;
class ContrastMenu;
class FriendBase;
class GDlgGM;
class GLayerSettingMenu;
class GLayer_GameDead;
class GLayer_GameUI;
class GLayer_GameUIMobile;
class GRankBase;
class GShopBase;
class GuildBase;
class MiniMap;
class NPCDialog;
class OwnStall;
class PropertyBase;
class RemoteStall;
class StallTariffBase;
class TradeBase;
class ZodiacBase;

/// What concerns one topic stands in topics/. A getter makes its panel, hidden, when there is none yet.
class ClassicRoot : public engine::Layer, public UIRoot, public Dialogs, public ClassicListener {
 public:
  static ClassicRoot* running() { return dynamic_cast<ClassicRoot*>(UIRoot::getInstance()); }  // or null

  virtual GLayer_GameUI* desktop() { return nullptr; }
  virtual GLayer_GameUIMobile* touch() { return nullptr; }
  Node* existing(Panel id) const { return host_->existing(id); }
  bool pointInUILayer(engine::Vec2 world) const;  // or on the map?

  void onPingCallback(int milliseconds);
  void onPositionCallback(int x, int y);
  void onPing(int milliseconds) override { onPingCallback(milliseconds); }
  void onPosition(int x, int y) override { onPositionCallback(x, y); }
  void onShortcut(Shortcut shortcut) override;
  void toggle(Panel id);  // as its button does

  // Dialogs, and what covers the screen
  void appendDialog(Node* dialog) override;
  void appendInputDialog(Node* dialog) override;
  void showMessage(Notice notice) override;
  void showQuestion(Question question) override;
  void showPrompt(Prompt prompt) override;
  void withdraw(const void* about) override;
  bool isSpeaking() const override { return isAsking(); }
  void setLoading(bool shown) override { loading_->setVisible(shown); }
  void showAdvert(const std::string& text) override;
  void removeAdvert() override;
  void showDeath(const std::function<void()>& onRevive) override;
  void hideDeath() override;
  void setLineLost(bool lost) override;

  // Goods
  void emptyHand() override;
  BagBase* getBag();
  ContrastMenu* contrastMenu = nullptr;
  void onCarryChanged(int container) override;
  void sortBag() override;

  // The character
  PropertyBase* getProperty();
  PropertyBase* getRemoteProperty();
  ZodiacBase* getZodiac();
  ZodiacBase* getRemoteZodiac();
  void onLookEquip(uint16_t playerId, Text name, Text title, Text equipment) override;
  void onAttributesChanged() override;
  void onSkillsChanged() override;
  void onSkillInfo(uint16_t skill) override;

  // NPCs
  NPCDialog* getNPCDialog();
  void openNpcPage(NpcSlot slot, Text title, unsigned short npc, Text content) override;
  void closeNpcPage(NpcSlot slot) override;
  void askNpcInput(int npc, Text title, Text command, Text prompt) override;
  void openShop(uint16_t npc, const std::vector<ShopItem>& kinds) override;
  void openShopPage(uint16_t npc, uint16_t tableId, int total, int page,
                    const std::vector<ShopGoodsItem>& rows) override;
  void openSell(uint16_t npc, const std::vector<uint16_t>& tableIds) override;
  void openRepair(bool special, uint16_t npc, const std::vector<uint16_t>& tableIds) override;
  void onGoodsPrice(uint32_t price) override;
  void onGoodsBought(uint16_t goodsId) override;

  // Stalls
  OwnStall* getStall();
  StallTariffBase* getStallTariff();
  RemoteStall* getRemoteStall();

  // A trade
  TradeBase* getTrade();

  // Friends and rankings
  FriendBase* getFriends();
  GRankBase* getRank();

  // The guild
  GuildBase* getGuild();

  // The small map, which hears of everything from its model
  MiniMap* getMiniMap();

  // Settings, the mall and the tool of game masters
  GLayerSettingMenu* getLayerSettingMenu();
  GShopBase* getShop();
  GDlgGM* getDlgGM();
  void onGMMode(int mode) override;

 protected:
  bool init() override;  // comes first in a root's own, which then makes the host and the layer of the dialogs
  void loadGuild();      // comes last
  void updateContrastMenu(float dt);
  bool isAsking() const { return dialogs_->childCount() > 0 || lostLine_.get(); }  // nothing else is touched then

  /// The leaf of this root's form; the arguments are those of its constructor.
  template <class Base, class Desktop, class Touch, class... Args>
  Base* panel(Panel id, Args... args) {
    if (touch()) return host_->get<Touch>(id, args...);
    return host_->get<Desktop>(id, args...);
  }

  PanelHost* host_ = nullptr;
  Node* dialogs_ = nullptr;
  Node* loading_ = nullptr;

 private:
  void leaveFarNpc(int x, int y);
  void fillSlot(int tag, const engine::RefPtr<Node>& dialog);

  GLayer_GameDead* death_ = nullptr;
  engine::WeakPtr<Node> advert_, lostLine_;
  const void* askedAbout_ = nullptr;  // by the notice or question in sight
};

}  // namespace GGAME
