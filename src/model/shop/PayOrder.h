// An order of gems, as the payment endpoint wants it.
#pragma once

#include <cstdint>
#include <string>

namespace GMODEL {

struct PayOrder {
  enum ClientType { InClient = 0, InBrowser = 1 };

  std::string account, roleName, gameId, serverId;
  int amount = 0;

  /// The endpoint's address with the signed order. The time is in seconds since 1970.
  std::string url(ClientType clientType, int64_t time) const;
};

}  // namespace GMODEL
