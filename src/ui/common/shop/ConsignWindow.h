// Consignment: the merchants with the order form on one tab, past orders on the other.
#pragma once

#include "model/shop/ConsignModel.h"
#include "ui/common/WindowFrame.h"
#include "ui/common/form/Fields.h"
#include "ui/common/form/Scrolling.h"

namespace GGAME {

class ConsignWindow : public WindowFrame, public GMODEL::ConsignNotify {
 public:
  using WindowFrame::WindowFrame;
  bool init() override;

  void updateBusinessman(const std::vector<BusinessMan>& merchants) override;
  void updateRecord(const std::vector<ConsignRecord>& records) override;
  void onBusinessManSelected(int index, const std::string& name) override;
  void notifyOpenView(bool open) override;

 private:
  using Line = std::vector<std::string>;  // the columns behind its number
  struct Table {
    GScrollViewExtend* view = nullptr;
    Widget* pattern = nullptr;  // of its rows

    std::vector<Widget*> show(const std::vector<Line>& lines) const;
  };
  enum Tab { Merchants, Records };

  Table findTable(const std::string& panel);
  void chooseTab(Tab tab);

  Table merchantTable_, recordTable_;
  std::vector<BusinessMan> merchants_;  // as shown: the model may have newer ones
  std::vector<Widget*> checks_;
  std::string merchantId_;
  engine::Text* chosenName_ = nullptr;
};

}  // namespace GGAME
