/*
 * Returns the text of a script by its name, preferring a file outside the package if its signature
 * holds. The bytes are read once, and those same bytes are checked and returned, so a file that
 * changes on disk in between makes no difference.
 */
#include "scripting/ScriptFile.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

#include <filesystem>
#include <memory>

#include "base/Settings.h"
#include "engine/base/log.h"
#include "engine/io/files.h"

using namespace engine;

namespace {

const unsigned char* bytes(Str text) { return reinterpret_cast<const unsigned char*>(text.data()); }

bool isSigned(Str text, Str signature) {
  unsigned char raw[32];
  size_t length = 0;
  // The key must be 64 hex digits without separators. Other characters or more bytes fail here,
  // fewer bytes give no key below, and then nothing counts as signed.
  if (!OPENSSL_hexstr2buf_ex(raw, sizeof raw, &length, Settings::text("scriptPublicKey").c_str(), 0)) return false;
  const std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)> key(
      EVP_PKEY_new_raw_public_key(EVP_PKEY_ED25519, nullptr, raw, length), EVP_PKEY_free);
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> work(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  return key && EVP_DigestVerifyInit(work.get(), nullptr, nullptr, nullptr, key.get()) == 1 &&
         EVP_DigestVerify(work.get(), bytes(signature), signature.size(), bytes(text), text.size()) == 1;
}

// Normalising first turns a/../b into b, so a path that climbs out of the package does not pass
// for packaged.
bool isPackaged(Str path) {
  return std::filesystem::path(path).lexically_normal().string().starts_with(Files::packagePath());
}

}  // namespace

std::string readScript(Str name) {
  const std::string path = Files::fullPath(name);
  std::string text = Files::readText(path);
  if (path.empty() || isPackaged(path) || isSigned(text, Files::readText(path + ".sig"))) return text;
  log("passed over, no valid signature: %s", path.c_str());
  return Files::readText(Files::packagePath() + name);
}
