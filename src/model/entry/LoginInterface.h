// The account form, as the login model reads it.
#pragma once

#include <string>

namespace GMODEL {

class LoginInterface {
 public:
  virtual std::string getLoginAccount() = 0;
  virtual std::string getLoginPassword() = 0;
  virtual std::string getAreaId() = 0;

 protected:
  ~LoginInterface() = default;
};

}  // namespace GMODEL
