// Who hears what the login server and the gateway answer to an account.
#pragma once

#include <string>

namespace GMODEL {

class LoginListener {
 public:
  /// The classic login scene while there is one, else the login model.
  static LoginListener* current();

  virtual void onVerifySuccess() = 0;
  virtual void onVerifyFail(int code) = 0;
  virtual void onRegisterSuccess(const std::string& account) = 0;
  virtual void onRegisterFail(const std::string& account, int code, const std::string& message) = 0;
  virtual void onChangePassSuccess(const std::string& account) = 0;
  virtual void onChangePassFail(const std::string& account, int code, const std::string& message) = 0;
  virtual void onLoginServerShut() = 0;
  virtual void onLoginClose() = 0;
  virtual void onLoginException(int code) = 0;

 protected:
  ~LoginListener() = default;
};

}  // namespace GMODEL
