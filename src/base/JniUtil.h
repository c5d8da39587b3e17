// What the program around the client does for it: payment, platform reports, facts about the device.
#pragma once

#include <string>

namespace Jni {

class JniUtil {
 public:
  static void callJavaPay(const std::string& text);
  /// 1 a registration, 2 the first login after it, 3 a completed recharge.
  static void callJavaBehavior(int code);
  static std::string callJavaMacAddr();  // "" when unknown, as the next
  static std::string callJavaIpAddr();
};

}  // namespace Jni
