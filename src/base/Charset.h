// Conversion between GBK and UTF-8.
#pragma once

void icu_open();
void icu_close();

/// These write as much as fits and answer the length of the whole converted text in bytes; 0: nothing was written.
int dl_icuuc_gbk2utf8(char* out, int outCapacity, const char* in, int inLength);
int dl_icuuc_utf82gbk(char* out, int outCapacity, const char* in, int inLength);
