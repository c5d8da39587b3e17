// The three steps of buying gems: an amount is chosen, or typed, and paid.
#pragma once

#include <optional>

#include "model/shop/PayModel.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/form/Fields.h"
#include "ui/touch/TouchLook.h"

namespace GGAME {

/// Opens and closes as the model says.
template <class View, class Notify>
class RechargeStep : public WindowFrame, public Notify {
 public:
  RechargeStep() : WindowFrame(touchLook) {}
  // View is the derived class itself, so callers get the concrete window without a cast.
  static engine::RefPtr<View> create() { return engine::create<View>(); }
  void notifyOpenView(bool open) override { open ? showView() : closeView(); }

 protected:
  // One name serves as node name and file name: "PayLayer" loads game/gameMenu/PayLayer.csb. An
  // init() must stop when this returns false, before it looks up any parts.
  bool buildStep(const std::string& name) {
    setName(name);
    return build({.layout = "game/gameMenu/" + name + ".csb", .anchor = {0.5f, 0.5f}, .draggable = true});
  }
};

class RechargeMainViewMobile : public RechargeStep<RechargeMainViewMobile, GMODEL::RechargeMainNotify> {
 public:
  bool init() override;
};

class RechargeInputViewMobile : public RechargeStep<RechargeInputViewMobile, GMODEL::RechargeInputNotify> {
 public:
  bool init() override;

 private:
  void onShown() override;

  // Null until init() has built the layout.
  CE::GMyInputBox* amount_ = nullptr;
};

class PayViewMobile : public RechargeStep<PayViewMobile, GMODEL::PayNotify> {
 public:
  bool init() override;
  void updateDisplay(const std::string& gems, const std::string& money, const std::string& roleName) override;

 private:
  void pay();

  engine::Text *gems_ = nullptr, *money_ = nullptr, *role_ = nullptr;
  // Empty until the first payment, so that the first tap is never taken for a repeated one.
  std::optional<int64_t> lastPaid_;
};

}  // namespace GGAME
