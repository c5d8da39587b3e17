// What an account and its password must be like.
#pragma once

#include <string>

namespace GMODEL::AccountRules {

// Each answers the key of the text that names the first fault; null when there is none.
const char* faultOfLogin(const std::string& account, const std::string& password);
const char* faultOfNewAccount(const std::string& account, const std::string& password, const std::string& repeated);
const char* faultOfNewPassword(const std::string& account, const std::string& current, const std::string& password,
                               const std::string& repeated);

/// Servers know passwords by their digests only.
std::string digest(const std::string& password);

}  // namespace GMODEL::AccountRules
