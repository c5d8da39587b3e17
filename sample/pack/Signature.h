// Ed25519 signatures of what the client runs.
#pragma once

#include <string>

namespace pack {

/// The signature, 64 bytes, by a private key in PEM form; "" when that is no such key.
std::string sign(const std::string& content, const std::string& key);
/// 64 hex digits, for the settings; "" as above.
std::string publicKey(const std::string& key);

}  // namespace pack
