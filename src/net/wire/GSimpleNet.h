// The channel: one TCP connection, with a thread that opens it and listens to it.
#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <thread>

#include "engine/base/chore.h"
#include "net/wire/GMsg.h"

namespace GNET {

bool netInitialize();
void netUnInitialize();

/// The callbacks run on the channel's thread. Everything else belongs to the main thread.
class GSimpleNet {
 public:
  using Received = std::function<bool(const char* name, const char* bytes, int count)>;  // false ends the connection
  using Event = std::function<void(const char* name)>;

  /// Nothing is read while `isFull` says so, on the channel's thread: the server has to wait.
  explicit GSimpleNet(std::function<bool()> isFull = [] { return false; }) : isFull_(std::move(isFull)) {}
  ~GSimpleNet() { close(); }

  /// "1.2.3.4:5000". Doesn't wait for the connection. A channel that is open is closed first.
  void open(const char* address, const char* name, Received received, Event connected, Event failed, Event closed);

  /// How many bytes went out; 0 when the message was lost, and then the connection ends.
  int send(GMsg& msg);
  int sendWithoutEnCrypt(GMsg& msg);

  void close();
  /// Ends the thread, but leaves the connection to the server for some seconds more.
  void closeSinglechannel();

  struct Traffic {
    int port = 0;                   // the own one; 0 once the end of the connection has been told
    size_t sent = 0, received = 0;  // bytes; received are those that were handed on
  };
  Traffic traffic() const;

 private:
  static constexpr int noSocket = -1;

  bool prepare(GMsg& msg) const;
  int write(GMsg& msg);
  void stopThread();

  void netProc();  // the thread's way
  bool connect() const;
  void receive();
  /// False when the channel is being closed, the connection is broken, or the clock shows this time.
  bool wait(short events, int64_t until = INT64_MAX) const;

  int socket_ = noSocket;
  bool broken_ = false;  // a message was lost
  std::atomic<bool> running_{false};
  std::atomic<bool> listening_{false};
  size_t bytesSent_ = 0;
  std::atomic<size_t> bytesReceived_{0};
  std::optional<engine::Chore> connecting_;  // the thread ends it
  std::thread thread_;

  std::string name_, address_;
  uint16_t port_ = 0;
  const std::function<bool()> isFull_;
  Received received_;
  Event connected_, failed_, closed_;
  std::unique_ptr<char[]> buffer_;
};

}  // namespace GNET
