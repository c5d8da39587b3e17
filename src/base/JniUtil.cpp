/*
 * Hands payments and behaviour codes to the host under fixed call names, the code as decimal text,
 * and asks engine::Platform for the device's addresses.
 */
#include "base/JniUtil.h"

#include "engine/io/platform.h"

namespace Jni {

void JniUtil::callJavaPay(const std::string& text) { engine::Platform::hostCall("nativePay", text); }

void JniUtil::callJavaBehavior(int code) { engine::Platform::hostCall("nativeBehavior", std::to_string(code)); }

std::string JniUtil::callJavaMacAddr() { return engine::Platform::macAddress(); }

std::string JniUtil::callJavaIpAddr() { return engine::Platform::ipAddress(); }

}  // namespace Jni
