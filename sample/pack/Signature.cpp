/*
 * Signs bytes with an Ed25519 key and derives the public key from it, through OpenSSL. Both
 * functions read the PEM text anew with readKey() and turn a failure into an empty string;
 * unique_ptr frees the OpenSSL objects on every return.
 */
#include "sample/pack/Signature.h"

#include <openssl/evp.h>
#include <openssl/pem.h>

#include <memory>

#include "engine/io/digest.h"

namespace pack {
namespace {

using Key = std::unique_ptr<EVP_PKEY, decltype(&EVP_PKEY_free)>;

Key readKey(const std::string& text) {
  const std::unique_ptr<BIO, decltype(&BIO_free)> input(BIO_new_mem_buf(text.data(), int(text.size())), BIO_free);
  return {PEM_read_bio_PrivateKey(input.get(), nullptr, nullptr, nullptr), EVP_PKEY_free};
}

const unsigned char* bytes(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }

}  // namespace

std::string sign(const std::string& content, const std::string& text) {
  const Key key = readKey(text);
  const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> work(EVP_MD_CTX_new(), EVP_MD_CTX_free);
  unsigned char signature[64];
  size_t length = sizeof signature;
  // The type is checked before signing because the 64 bytes are meant for an Ed25519 signature. No
  // digest is named, as Ed25519 hashes by itself and takes the content in one call.
  if (!key || EVP_PKEY_id(key.get()) != EVP_PKEY_ED25519 ||
      EVP_DigestSignInit(work.get(), nullptr, nullptr, nullptr, key.get()) != 1 ||
      EVP_DigestSign(work.get(), signature, &length, bytes(content), content.size()) != 1)
    return "";
  return {signature, signature + length};
}

std::string publicKey(const std::string& text) {
  const Key key = readKey(text);
  unsigned char raw[32];
  size_t length = sizeof raw;
  if (!key || EVP_PKEY_get_raw_public_key(key.get(), raw, &length) != 1) return "";
  return engine::hexDigits(raw);
}

}  // namespace pack
