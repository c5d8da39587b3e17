#include "base/Charset.h"

#include "base/Pending.h"

void icu_open() { PENDING(); }
void icu_close() { PENDING(); }

int dl_icuuc_gbk2utf8(char* /*out*/, int /*outCapacity*/, const char* /*in*/, int /*inLength*/) {
  PENDING();
  return 0;
}

int dl_icuuc_utf82gbk(char* /*out*/, int /*outCapacity*/, const char* /*in*/, int /*inLength*/) {
  PENDING();
  return 0;
}
