// What the login model tells its view.
#pragma once

#include <string>

namespace GMODEL {

class LoginNotify {
 public:
  virtual void onRegisterFail() = 0;
  virtual void onRegisterSuccess(const std::string& account) = 0;
  virtual void onChangePassFail() = 0;
  virtual void onChangePassSuccess(const std::string& account) = 0;
  virtual void onLoginFail() = 0;
  virtual void onLoginSuccess() = 0;

 protected:
  ~LoginNotify() = default;
};

}  // namespace GMODEL
