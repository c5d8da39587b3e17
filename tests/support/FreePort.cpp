#include "support/FreePort.h"

#include <arpa/inet.h>

int freePort() {
  const int made = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0), on = 1;
  setsockopt(made, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t length = sizeof address;
  bind(made, reinterpret_cast<sockaddr*>(&address), length);
  getsockname(made, reinterpret_cast<sockaddr*>(&address), &length);
  return ntohs(address.sin_port);  // the socket stays, so that no other test is given this number
}
