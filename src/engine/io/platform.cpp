/*
 * Connects the engine with its surroundings: a host program that may take requests, the browser,
 * the network interfaces and the keyring. Requests go to the host's handler when one is set, and
 * addresses for the browser fall back to a program of the desktop. Sealing and unsealing share one
 * key, which comes from the keyring or from setProtectionKey and is hashed to the length that the
 * cipher needs. The handler and the keys live in statics that are not destroyed, so they can still
 * be used while the program exits.
 */
#include "engine/io/platform.h"

#include <arpa/inet.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <netpacket/packet.h>
#include <openssl/evp.h>
#include <openssl/rand.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <memory>
#include <optional>
#include <thread>

#include "engine/base/log.h"
#include "engine/io/keyring.h"

namespace engine::Platform {

// ---- the host

namespace {
std::function<std::string(Str, Str)>& hostHandler() {
  static auto* handler = new std::function<std::string(Str, Str)>;
  return *handler;
}
}  // namespace

void setHostHandler(std::function<std::string(Str method, Str argument)> handler) {
  hostHandler() = std::move(handler);
}

std::string hostCall(Str method, Str argument) {
  const auto handler = hostHandler();  // it may replace itself
  if (handler) return handler(method, argument);
  log("nobody takes the call of %s", method.c_str());  // the argument may be a secret
  return "";
}

void openUrl(Str address) {
  const auto isControl = [](unsigned char c) { return c < 0x20 || c == 0x7f; };
  // A leading dash would make the launched program read the address as an option.
  if (address.empty() || address[0] == '-' || std::any_of(address.begin(), address.end(), isControl)) {
    return log("not an address for the browser");
  }
  if (hostHandler()) {
    hostCall("openUrl", address);
    return;
  }
  std::string program = "xdg-open", argument = address;
  // The address is one argument and passes through no shell, so characters such as & or ; have no
  // special meaning there. The array wants writable text, hence the local copies.
  char* const arguments[] = {program.data(), argument.data(), nullptr};
  pid_t child = 0;
  if (posix_spawnp(&child, program.c_str(), nullptr, nullptr, arguments, environ) != 0) {
    return logMissing("program", program);
  }
  // A child that has ended stays a zombie until someone waits for it; the detached thread does so
  // without holding up the caller.
  std::thread([child] { waitpid(child, nullptr, 0); }).detach();
}

// ---- the network's addresses

namespace {
/// Asks about each address of the running interfaces, but for the machine's own loop, until there is an answer.
std::string firstAddress(std::string (*textOf)(const sockaddr& address)) {
  ifaddrs* all = nullptr;
  if (getifaddrs(&all) != 0) return "";
  std::string text;
  for (const ifaddrs* one = all; one && text.empty(); one = one->ifa_next) {
    // An interface can come without an address, so the pointer is checked before the flags count.
    const bool counts = one->ifa_addr && (one->ifa_flags & IFF_UP) && !(one->ifa_flags & IFF_LOOPBACK);
    if (counts) text = textOf(*one->ifa_addr);
  }
  freeifaddrs(all);
  return text;
}
}  // namespace

std::string macAddress() {
  return firstAddress([](const sockaddr& address) -> std::string {
    const auto& link = reinterpret_cast<const sockaddr_ll&>(address);
    if (address.sa_family != AF_PACKET || link.sll_halen != 6) return "";
    if (std::all_of(link.sll_addr, link.sll_addr + 6, [](uint8_t byte) { return byte == 0; })) return "";
    // Six pairs of digits, five colons and the final zero make 18.
    char text[18];
    const auto* b = link.sll_addr;
    snprintf(text, sizeof text, "%02x:%02x:%02x:%02x:%02x:%02x", b[0], b[1], b[2], b[3], b[4], b[5]);
    return text;
  });
}

std::string ipAddress() {
  return firstAddress([](const sockaddr& address) -> std::string {
    char text[INET_ADDRSTRLEN];
    if (address.sa_family != AF_INET) return "";
    return inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in&>(address).sin_addr, text, sizeof text);
  });
}

// ---- sealed texts: nonce, tag and cipher text of AES-256-GCM

namespace {
// The head takes 28 bytes, so a text of 5 bytes is sealed into 33 and an empty one into 28.
constexpr size_t nonceSize = 12, tagSize = 16, headSize = nonceSize + tagSize;

std::optional<Data>& givenKey() {
  static auto* key = new std::optional<Data>;
  return *key;
}

/// Empty without a key.
Data sealingKey(bool make) {
  static auto* kept = new Data;
  // A key from the keyring is kept for the life of the process, while an empty answer is asked for
  // again at the next call. A given key goes first, even an empty one, which then means no key at
  // all.
  if (!givenKey() && kept->empty()) *kept = keyFromKeyring(make);
  const Data& secret = givenKey() ? *givenKey() : *kept;
  if (secret.empty()) return {};
  Data key(32);
  // The hash turns a secret of whatever length into the 32 bytes that AES-256 takes.
  EVP_Digest(secret.data(), secret.size(), key.data(), nullptr, EVP_sha256(), nullptr);
  return key;
}

using Cipher = std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)>;
Cipher newCipher() { return {EVP_CIPHER_CTX_new(), EVP_CIPHER_CTX_free}; }
}  // namespace

void setProtectionKey(const Data& key) { givenKey() = key; }

Data protect(Str text) {
  const Data key = sealingKey(true);
  if (key.empty()) return {};
  Data sealed(headSize + text.size());
  uint8_t *nonce = sealed.data(), *tag = nonce + nonceSize, *body = tag + tagSize;
  const auto* plain = reinterpret_cast<const uint8_t*>(text.data());
  const auto cipher = newCipher();
  int length = 0;
  // GCM must not use a nonce twice with the same key, so each call draws a new one. The order is
  // fixed too: the tag exists only after the final step. The cipher text is as long as the text,
  // so that step adds no bytes to the body.
  const bool done = RAND_bytes(nonce, nonceSize) == 1 &&
                    EVP_EncryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), nonce) == 1 &&
                    EVP_EncryptUpdate(cipher.get(), body, &length, plain, int(text.size())) == 1 &&
                    EVP_EncryptFinal_ex(cipher.get(), body + length, &length) == 1 &&
                    EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_GET_TAG, tagSize, tag) == 1;
  return done ? sealed : Data();
}

bool unprotect(const Data& data, std::string& text) {
  // Data shorter than the head is turned away here, as the subtraction below would wrap around. No
  // new key is made, for it could not open what an older one sealed.
  const Data key = data.size() < headSize ? Data() : sealingKey(false);
  if (key.empty()) return false;
  Data sealed = data;
  uint8_t *nonce = sealed.data(), *tag = nonce + nonceSize, *body = tag + tagSize;
  std::string plain(sealed.size() - headSize, '\0');
  auto* out = reinterpret_cast<uint8_t*>(plain.data());
  const auto cipher = newCipher();
  int length = 0;
  if (EVP_DecryptInit_ex(cipher.get(), EVP_aes_256_gcm(), nullptr, key.data(), nonce) != 1 ||
      EVP_DecryptUpdate(cipher.get(), out, &length, body, int(plain.size())) != 1 ||
      EVP_CIPHER_CTX_ctrl(cipher.get(), EVP_CTRL_GCM_SET_TAG, tagSize, tag) != 1 ||
      EVP_DecryptFinal_ex(cipher.get(), out + length, &length) != 1) {
    return false;
  }
  text = std::move(plain);
  return true;
}

}  // namespace engine::Platform
