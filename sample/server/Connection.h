// One client of the sample server, and what goes wrong on the way to it.
#pragma once

#include <chrono>
#include <deque>
#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "sample/server/Message.h"

namespace sample {

/// What is done to everything that leaves a port.
struct Faults {
  int delay = 0;                             // ms that it waits
  int split = 0;                             // leaves so many bytes at a time, with a pause behind each; 0: all at once
  int cut = 0;                               // every connection ends after so many bytes; 0: none does
  std::function<void(std::string&)> damage;  // changes a plain frame or an HTTP answer; an emptied one isn't sent
};

class Connection {
 public:
  using Time = std::chrono::steady_clock::time_point;
  using Watch = Time (*)();  // by which delays pass

  Connection(int socket, int peerPort, const Faults& faults, Watch now)
      : socket_(socket), peerPort_(peerPort), faults_(faults), now_(now) {}
  ~Connection();
  Connection(const Connection&) = delete;
  Connection& operator=(const Connection&) = delete;

  int socket() const { return socket_; }
  int peerPort() const { return peerPort_; }
  /// Have just so many bytes been read and written, and is nothing more due?
  bool isEven(size_t read, size_t written) const { return read == read_ && written == sent_ && nextWrite() > now_(); }
  void send(const Message& message) { send(message.frame()); }
  void send(std::string bytes);
  /// Closes it once everything has been sent.
  void end() { ending_ = true; }

  /// These answer false when the connection is over.
  bool read();
  bool write();
  /// When there is something to write; the end of time when there isn't.
  Time nextWrite() const;

  std::string received;              // and not yet handled
  std::optional<Scramble> scramble;  // since the client's key message
  std::string token;                 // of the login that it belongs to
  /// Owns nothing: a weak copy of it tells whether the connection is still there.
  const std::shared_ptr<Connection> handle{this, [](Connection*) {}};

 private:
  struct Piece {
    Time due;
    std::string bytes;
    size_t sent = 0;
  };

  const int socket_, peerPort_;
  const Faults& faults_;
  const Watch now_;
  std::deque<Piece> pieces_;
  size_t read_ = 0, sent_ = 0;
  bool ending_ = false;
};

}  // namespace sample
