/*
 * Formats an amount and adds the currency's name from the delivered texts, so until those are read
 * the sum ends with the blank.
 */
#include "data/Money.h"

#include "base/StringTool.h"
#include "base/TextKeys.h"
#include "data/StringConfigMgr.h"

namespace GSET {
namespace {

std::string told(int64_t amount, const char* currency) {
  return GASSIST::StringTool::i2money(amount) + " " + text(currency);
}

}  // namespace

std::string inCoins(int64_t amount) { return told(amount, TextKey::coin); }
std::string inGems(int64_t amount) { return told(amount, TextKey::gem); }

}  // namespace GSET
