// The form for a new account, as the login model reads it.
#pragma once

#include <string>

namespace GMODEL {

class RegisterInterface {
 public:
  virtual std::string getRegAccount() = 0;
  virtual std::string getRegPassword() = 0;
  virtual std::string getRegPasswordRepeat() = 0;
  virtual std::string getPlayerName() = 0;
  virtual std::string getBirth() = 0;
  virtual std::string getQuestion1() = 0;
  virtual std::string getAnswer1() = 0;
  virtual std::string getQuestion2() = 0;
  virtual std::string getAnswer2() = 0;

 protected:
  ~RegisterInterface() = default;
};

}  // namespace GMODEL
