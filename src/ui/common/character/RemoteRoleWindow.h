// Another player's equipment and dress. The server's answer opens it.
#pragma once

#include "model/character/PropertyNotify.h"
#include "ui/common/character/RoleFrame.h"

namespace GGAME {

// Adapts the remote model's interface to the shared frame: goods added or deleted go to the pages'
// cells, and closeRemote closes the window. The forwarding relies on pages that exist only after
// init has succeeded.
class RemoteRoleWindow : public RoleFrame<GMODEL::RemotePropertyNotify> {
 public:
  using RoleFrame::RoleFrame;
  bool init() override;

  void updateRemoteInfo(const std::string& name, const std::string& guildInfo, bool hasZodiac, bool hasStar,
                        int sex) override;
  void onGoodsAdd(int position, GCORE::GGoods* goods) override { updateEquip(position, goods); }
  void onGoodsDelete(int position) override { deleteEquip(position); }
  void closeRemote() override { closeView(); }
};

}  // namespace GGAME
