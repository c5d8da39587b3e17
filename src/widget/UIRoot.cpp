/*
 * Both are constinit, so running_ already points to nobody_ before dynamic initialisation.
 */
#include "widget/UIRoot.h"

namespace GGAME {

constinit UIRoot UIRoot::nobody_;
constinit UIRoot* UIRoot::running_ = &UIRoot::nobody_;

}  // namespace GGAME
