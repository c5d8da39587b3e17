// A plain socket to the sample server, for bytes written by hand.
#pragma once

#include <arpa/inet.h>
#include <sys/socket.h>
#include <unistd.h>

#include <string>

class Caller {
 public:
  explicit Caller(int port) : socket_(socket(AF_INET, SOCK_STREAM, 0)) {
    const timeval patience{5, 0};
    setsockopt(socket_, SOL_SOCKET, SO_RCVTIMEO, &patience, sizeof patience);
    sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(uint16_t(port)), .sin_addr = {htonl(INADDR_LOOPBACK)}};
    connected_ = !connect(socket_, reinterpret_cast<sockaddr*>(&address), sizeof address);
  }
  ~Caller() { close(socket_); }
  Caller(const Caller&) = delete;
  Caller& operator=(const Caller&) = delete;

  bool connected() const { return connected_; }
  void say(const std::string& bytes) { send(socket_, bytes.data(), bytes.size(), MSG_NOSIGNAL); }
  /// So many bytes, fewer when the server hangs up or stays silent.
  std::string hear(size_t length) {
    std::string bytes(length, '\0');
    size_t count = 0;
    for (ssize_t got = 1; count < length && got > 0; count += size_t(got > 0 ? got : 0))
      got = recv(socket_, bytes.data() + count, length - count, 0);
    bytes.resize(count);
    return bytes;
  }
  std::string hearAll() { return hear(1 << 20); }

 private:
  const int socket_;
  bool connected_;
};
