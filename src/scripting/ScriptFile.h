// Reads scripts. They run with all the rights of the program, so not everybody may bring them.
#pragma once

#include <string>

/// What a download has put in front of the package counts only when its publisher has signed it: FILE.sig beside it is
/// the Ed25519 signature of its bytes. Without one the packaged script is read; "" when there is none.
std::string readScript(const std::string& name);
