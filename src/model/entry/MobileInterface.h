// The forms for accounts that are mobile numbers, as the login model reads them.
#pragma once

#include <string>

namespace GMODEL {

class MobileInterface {
 public:
  virtual std::string getMobileLoginAccount() = 0;
  virtual std::string getMobileLoginPassword() = 0;
  virtual std::string getMobileRegAccount() = 0;
  virtual std::string getMobileRegPassword() = 0;
  virtual std::string getMobileRegCode() = 0;
  virtual std::string getMobileCPAccount() = 0;
  virtual std::string getMobileCPPassword() = 0;
  virtual std::string getMobileCPCode() = 0;

 protected:
  ~MobileInterface() = default;
};

}  // namespace GMODEL
