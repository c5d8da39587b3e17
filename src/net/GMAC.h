// What tells this device from others.
#pragma once

#include <string>

namespace GBASE {

struct GMAC {
  static void getMACAddress(std::string& out);       // appends "0123456789ABCDEFA/1.2.3.4": the next, "A", the address
  static void getOnlyId(std::string& out);           // 16 hexadecimal digits
  static void getMACAddressLinux(std::string& out);  // a code of our own where the network card has none
  static void getCPUID(std::string&) {}
  static void getDiskID(std::string&) {}
};

}  // namespace GBASE
