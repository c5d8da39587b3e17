/*
 * Fetches a key from the desktop's secret store through libsecret, which is looked up at run time
 * so that the program also starts without it. The library is loaded at the first request, and the
 * two functions found in it serve later requests too. A key travels as hex digits, because the
 * store takes text. When the library, the store or the random source fails, the caller gets an
 * empty key.
 */
#include "engine/io/keyring.h"

#include <dlfcn.h>
#include <openssl/rand.h>

#include <cstdlib>
#include <memory>

#include "engine/base/log.h"
#include "engine/io/digest.h"

namespace engine {

namespace {

// As libsecret's own headers have them: the library is an optional guest, loaded when it is installed.
struct SecretSchema {
  const char* name;
  int flags;
  struct {
    const char* name;
    int type;
  } attributes[32];
  int reserved;
  void* reserved1[7];
};
using Lookup = char* (*)(const SecretSchema*, void* cancellable, void** error, ...);
using Store = int (*)(const SecretSchema*, const char* collection, const char* label, const char* password,
                      void* cancellable, void** error, ...);

struct Service {
  Lookup lookup = nullptr;
  Store store = nullptr;

  Service() {
    void* library = dlopen("libsecret-1.so.0", RTLD_LAZY);  // never closed: its threads live on
    if (!library) {
      log("no key service: libsecret isn't installed");
      return;
    }
    lookup = reinterpret_cast<Lookup>(dlsym(library, "secret_password_lookup_sync"));
    store = reinterpret_cast<Store>(dlsym(library, "secret_password_store_sync"));
  }
};

constexpr const char* none = nullptr;  // ends the list of attributes
const SecretSchema schema{"local.engine.Protection", 0, {{"purpose", 0}}, 0, {}};

// Two digits make one byte, so "0aff" becomes 0x0a, 0xff; an odd last digit is dropped.
Data bytesOf(Str digits) {
  Data bytes;
  for (size_t i = 0; i + 1 < digits.size(); i += 2) {
    bytes.push_back(uint8_t(strtoul(digits.substr(i, 2).c_str(), nullptr, 16)));
  }
  return bytes;
}

}  // namespace

Data keyFromKeyring(bool make) {
  static const auto* service = new Service;
  if (!service->lookup || !service->store) return {};

  void* error = nullptr;
  const std::unique_ptr<char, decltype(&free)> kept(
      service->lookup(&schema, nullptr, &error, "purpose", "sealed texts", none), free);
  if (kept) return bytesOf(kept.get());
  if (error) log("the key service doesn't answer");
  // A failed lookup doesn't prove that there is no key. Storing a new one under the same attribute
  // would replace the old, and texts sealed with that could no longer be opened.
  if (error || !make) return {};

  Data key(32);
  if (RAND_bytes(key.data(), int(key.size())) != 1) return {};
  const bool stored = service->store(&schema, nullptr, "Key of remembered logins", hexDigits(key).c_str(), nullptr,
                                     &error, "purpose", "sealed texts", none);
  // A key that wasn't stored is withheld, since what it seals could not be opened after a restart.
  return stored ? key : Data();
}

}  // namespace engine
