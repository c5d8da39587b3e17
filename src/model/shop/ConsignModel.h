// What stands behind the consignment window.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "model/AwaitedAnswer.h"
#include "model/Notified.h"

/// A merchant who takes consignments.
struct BusinessMan {
  std::string mid;
  bool btop = false;  // is listed before the others
  std::string name;
  std::string qq, wx;  // two ways to reach him
};

struct ConsignRecord {
  std::string time;
  int64_t gold = 0;
  std::string name, merchantname;
};

namespace GMODEL {

class ConsignNotify : public Notify {
 public:
  virtual void updateBusinessman(const std::vector<BusinessMan>& merchants) = 0;
  virtual void updateRecord(const std::vector<ConsignRecord>& records) = 0;
  virtual void onBusinessManSelected(int index, const std::string& name) = 0;
  virtual void notifyOpenView(bool open) = 0;

 protected:
  ~ConsignNotify() = default;
};

class ConsignModel {
 public:
  // The server sends both lists unasked
  void onConsignInfo(const std::vector<BusinessMan>& merchants) { merchants_ = merchants; }
  void onConsignRecordInfo(const std::vector<ConsignRecord>& records);
  void onSubmitted(bool accepted);

  void openConsign(bool open);
  void selectBusinessMan(int index);  // in the order shown; -1: none
  void confirmConsign(const std::string& account, const std::string& name, const std::string& goldText,
                      const std::string& merchantId);
  void reqBusinessMan();

  Notified<ConsignNotify> notify;

 private:
  void randomBuses();

  std::vector<BusinessMan> merchants_;
  std::vector<ConsignRecord> records_;
  AwaitedAnswer submission_;
};

}  // namespace GMODEL
