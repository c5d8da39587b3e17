// The belt, and the chat lines below it.
#pragma once

#include "engine/ui/layout.h"

namespace GGAME {

class GMessageListMobile;
class MobileBelt;

class FunctionPanel : public engine::Layout {
 public:
  enum TouchCode : int { SmoothMove = 104, Bag = 105 };

  bool init() override;
  void onTouched(int code);

  MobileBelt* getBelt() const { return belt_; }
  GMessageListMobile* getMessageList() const { return messages_; }

 private:
  MobileBelt* belt_ = nullptr;
  GMessageListMobile* messages_ = nullptr;
};

}  // namespace GGAME
