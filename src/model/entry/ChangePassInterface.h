// The form for a new password, as the login model reads it.
#pragma once

#include <string>

namespace GMODEL {

class ChangePassInterface {
 public:
  virtual std::string getCPAccount() = 0;
  virtual std::string getCPPassOrigin() = 0;
  virtual std::string getCPPass() = 0;
  virtual std::string getCPPassRepeat() = 0;
  virtual std::string getCPPassHigh() = 0;

 protected:
  ~ChangePassInterface() = default;
};

}  // namespace GMODEL
