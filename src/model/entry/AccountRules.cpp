/*
 * Tests typed accounts and passwords one after another and stops at the first fault, whose text
 * key it answers. A login only needs both entries filled, while a new account or password must
 * also pass a test of length and characters. That test takes the account first, then the passwords
 * in the order given, and the comparison of the two new ones last.
 */
#include "model/entry/AccountRules.h"

#include <initializer_list>

#include "base/StringTool.h"
#include "engine/io/digest.h"

namespace GMODEL::AccountRules {
namespace {

constexpr size_t shortestEntry = 4;

const char* faultOf(const std::string& entry, const char* tooShort, const char* badCharacters) {
  // Size counts bytes, so three or fewer give the short text before the characters are looked at.
  if (entry.size() < shortestEntry) return tooShort;
  return GASSIST::StringTool::isCharOrDigital(entry) ? nullptr : badCharacters;
}

const char* faultOfEntries(const std::string& account, std::initializer_list<std::string> passwords, bool areEqual) {
  if (const char* fault = faultOf(account, "err_reg_account_empty_tip", "err_reg_account_format_tip")) return fault;
  for (const auto& password : passwords)
    if (const char* fault = faultOf(password, "err_reg_password_empty_tip", "err_reg_password_format_tip"))
      return fault;
  return areEqual ? nullptr : "err_reg_password_different_tip";
}

}  // namespace

const char* faultOfLogin(const std::string& account, const std::string& password) {
  if (account.empty()) return "err_account_empty_tip";
  return password.empty() ? "err_password_tip" : nullptr;
}

const char* faultOfNewAccount(const std::string& account, const std::string& password, const std::string& repeated) {
  return faultOfEntries(account, {password, repeated}, password == repeated);
}

const char* faultOfNewPassword(const std::string& account, const std::string& current, const std::string& password,
                               const std::string& repeated) {
  // The repeated password needs no test of its form: if it equals the tested one, it passes too.
  return faultOfEntries(account, {current, password}, password == repeated);
}

std::string digest(const std::string& password) { return engine::md5Hex(password.data(), password.size()); }

}  // namespace GMODEL::AccountRules
