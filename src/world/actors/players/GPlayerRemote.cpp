#include "world/actors/players/GPlayerRemote.h"

#include "base/Pending.h"

namespace GCORE {

GPlayerRemote::GPlayerRemote(unsigned short) { PENDING(); }
void GPlayerRemote::goCell(GCell, GDirection) { PENDING(); }
void GPlayerRemote::goCell(GCell, GDirection, bool) { PENDING(); }
void GPlayerRemote::goCellReturn(GCell, GCell, GDirection) { PENDING(); }
void GPlayerRemote::goTransfer(GCell) { PENDING(); }
void GPlayerRemote::goTurn(GDirection) { PENDING(); }
void GPlayerRemote::goAttack(GDirection, unsigned short, unsigned short) { PENDING(); }
void GPlayerRemote::goCast(unsigned short, unsigned short) { PENDING(); }
void GPlayerRemote::goCast(unsigned short, GDirection, unsigned short) { PENDING(); }
void GPlayerRemote::goCast(unsigned short, GCell, unsigned short) { PENDING(); }
void GPlayerRemote::goStall(const std::string&, GDirection, unsigned short, unsigned short) { PENDING(); }
void GPlayerRemote::goStallStop() { PENDING(); }
void GPlayerRemote::goDead() { PENDING(); }
void GPlayerRemote::goStiff(unsigned short) { PENDING(); }
void GPlayerRemote::updateBlood() { PENDING(); }

}  // namespace GCORE
