#include "support/FreePort.h"

#include <arpa/inet.h>
#include <unistd.h>

int freePort() {
  const int made = socket(AF_INET, SOCK_STREAM, 0);
  sockaddr_in address{.sin_family = AF_INET, .sin_addr = {htonl(INADDR_LOOPBACK)}};
  socklen_t length = sizeof address;
  bind(made, reinterpret_cast<sockaddr*>(&address), length);
  getsockname(made, reinterpret_cast<sockaddr*>(&address), &length);
  close(made);
  return ntohs(address.sin_port);
}
