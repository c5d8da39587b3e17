/*
 * Makes the device's id from an MD5 digest and appends the address to it.
 */
#include "net/GMAC.h"

#include <cctype>

#include "base/JniUtil.h"
#include "model/settings/GUserLocalMgr.h"
#include "res/GFileUtilsWrap.h"

namespace GBASE {

void GMAC::getMACAddress(std::string& out) {
  std::string id;
  getOnlyId(id);
  out += id + "A/" + Jni::JniUtil::callJavaIpAddr();
}

void GMAC::getOnlyId(std::string& out) {
  std::string device, digest;
  getMACAddressLinux(device);
  getMD5(device, digest);
  out.clear();
  // Keeps the first of each two digits, in capitals: a digest that begins with "3fa9" gives "3A".
  for (size_t i = 0; i < digest.size(); i += 2) out += char(toupper(digest[i]));
}

// The card comes first, the code second.
void GMAC::getMACAddressLinux(std::string& out) {
  out = Jni::JniUtil::callJavaMacAddr();
  if (out.empty()) GCORE::GUserLocalMgr::getInstance()->getUniqueCode(out);
}

}  // namespace GBASE
