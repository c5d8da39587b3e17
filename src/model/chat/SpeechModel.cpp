/*
 * Gives each SpeechModel method a body of PENDING() alone; the class has no fields, so no call
 * leaves state in the model for another.
 */
#include "model/chat/SpeechModel.h"

#include "base/Pending.h"

namespace GMODEL {

void SpeechModel::openSpeechPanel(bool) { PENDING(); }
void SpeechModel::init() { PENDING(); }
void SpeechModel::pause() { PENDING(); }
void SpeechModel::resume() { PENDING(); }
void SpeechModel::release() { PENDING(); }
void SpeechModel::joinLastChannel() { PENDING(); }
void SpeechModel::onEnterTeam() { PENDING(); }
void SpeechModel::leaveTeamChannel() { PENDING(); }
void SpeechModel::onLeaveGuild() { PENDING(); }

}  // namespace GMODEL
