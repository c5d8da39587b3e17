/*
 * Runs one TCP connection between its owner and a thread of its own. open() stores the callbacks,
 * makes the socket and starts netProc(), which connects, reports how that went, receives until
 * something ends it and reports the end. Sending happens on the owner's thread, straight into the
 * socket. running_ tells the thread to stop, and the owner gives up socket_ only after joining it.
 */
#include "net/wire/GSimpleNet.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <netinet/in.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <cstdlib>

#include "base/GString.h"
#include "base/GTime.h"
#include "engine/base/log.h"
#include "net/wire/GDelaySocketEvent.h"
#include "net/wire/Scramble.h"

namespace GNET {

namespace {
constexpr int waitStep = 10;  // ms until a closed channel is noticed at the latest
constexpr std::chrono::milliseconds pauseWhileFull{2};
constexpr int bufferSize = 65536;
constexpr timeval longestSend{1, 0};    // to a server that doesn't read
constexpr long long closeDelay = 5000;  // ms
constexpr int longestConnect = 10'000;  // ms; the system tries for minutes, even from an address that is gone
}  // namespace

bool netInitialize() { return true; }
void netUnInitialize() {}

void GSimpleNet::open(const char* address, const char* name, Received received, Event connected, Event failed,
                      Event closed) {
  // Joins the old thread before its callbacks and buffer are touched.
  close();
  received_ = std::move(received);
  connected_ = std::move(connected);
  failed_ = std::move(failed);
  closed_ = std::move(closed);
  name_ = name;

  GBASE::GString text(address);
  text.split(':');
  const bool hasPort = text.splitCount() > 1;
  address_ = hasPort ? text.splitGet(0) : address;
  port_ = hasPort ? uint16_t(atoi(text.splitGet(1).c_str())) : 0;

  if (!buffer_) buffer_ = std::make_unique<char[]>(bufferSize);
  broken_ = false;
  // Has to be true before the thread starts, or its first wait() would end at once.
  running_ = true;
  bytesReceived_ = bytesSent_ = 0;
  connecting_.emplace();
  socket_ = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
  thread_ = std::thread(&GSimpleNet::netProc, this);
}

int GSimpleNet::send(GMsg& msg) {
  if (!prepare(msg)) return 0;
  // The keys are added in the message itself, so sending it again would add them twice. The length
  // stays readable, because the receiver needs it to find the frame's end.
  scramble(msg.data() + 2, msg.size() - 2);
  return write(msg);
}

int GSimpleNet::sendWithoutEnCrypt(GMsg& msg) { return prepare(msg) ? write(msg) : 0; }

bool GSimpleNet::prepare(GMsg& msg) const {
  if (socket_ == noSocket || broken_) return false;
  if (!msg.ok()) engine::log("message %u is too long and was not sent", uint8_t(msg.data()[2]));
  msg.writeFinish();
  return msg.ok();
}

int GSimpleNet::write(GMsg& msg) {
  bytesSent_ += size_t(msg.size());
  // A send that runs into the time limit may have written part of the frame. The server would take
  // the next message for the missing part, so anything short of the full size ends the connection.
  // MSG_NOSIGNAL turns a lost peer into an error instead of a signal that ends the process.
  if (::send(socket_, msg.data(), msg.size(), MSG_NOSIGNAL) == msg.size()) return msg.size();
  broken_ = true;
  shutdown(socket_, SHUT_RDWR);  // the thread reports the end
  return 0;
}

// The socket is closed after the join: its number could otherwise go to a new file while the
// thread still polls it.
void GSimpleNet::close() {
  running_ = false;
  if (socket_ != noSocket) shutdown(socket_, SHUT_RDWR);  // wakes the thread
  stopThread();
  if (socket_ != noSocket) ::close(socket_);
  socket_ = noSocket;
}

// Without a shutdown the thread finds out through running_, within one step of wait().
void GSimpleNet::closeSinglechannel() {
  stopThread();
  if (socket_ != noSocket) GASSIST::GDelaySocketEvent::getInstance()->close_socket(socket_, closeDelay);
  socket_ = noSocket;
}

GSimpleNet::Traffic GSimpleNet::traffic() const {
  sockaddr_in own{};
  socklen_t size = sizeof own;
  if (listening_) getsockname(socket_, reinterpret_cast<sockaddr*>(&own), &size);
  return {ntohs(own.sin_port), bytesSent_, bytesReceived_};
}

// Callbacks may still run during the join. They must not call close() or open() themselves, as a
// thread can't join itself.
void GSimpleNet::stopThread() {
  running_ = false;
  if (thread_.joinable()) thread_.join();
}

void GSimpleNet::netProc() {
  const char* name = name_.c_str();
  engine::Chore::awaitTurn([this] { return !running_; });
  listening_ = connect();
  listening_ ? connected_(name) : failed_(name);
  connecting_.reset();
  if (!listening_) return;
  receive();
  closed_(name);
  listening_ = false;
}

bool GSimpleNet::connect() const {
  sockaddr_in server{};
  server.sin_family = AF_INET;
  server.sin_port = htons(port_);
  if (inet_pton(AF_INET, address_.c_str(), &server.sin_addr) != 1) return false;

  // A blocking connect() couldn't be given up. The old flags return afterwards because write()
  // relies on a blocking socket.
  const int flags = fcntl(socket_, F_GETFL);
  fcntl(socket_, F_SETFL, flags | O_NONBLOCK);
  if (::connect(socket_, reinterpret_cast<sockaddr*>(&server), sizeof server) != 0) {
    // Writable means that the attempt is over, not that it succeeded; SO_ERROR tells a refusal
    // from a connection.
    if (errno != EINPROGRESS || !wait(POLLOUT, GBASE::GTime::getCurrentTick() + longestConnect)) return false;
    int error = 0;
    socklen_t size = sizeof error;
    if (getsockopt(socket_, SOL_SOCKET, SO_ERROR, &error, &size) != 0 || error) return false;
  }
  fcntl(socket_, F_SETFL, flags);

  const int on = 1;
  setsockopt(socket_, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  setsockopt(socket_, SOL_SOCKET, SO_SNDTIMEO, &longestSend, sizeof longestSend);
  return true;
}

void GSimpleNet::receive() {
  while (wait(POLLIN)) {
    if (isFull_()) {
      // Data is waiting, so wait() would return at once; the pause keeps this from spinning.
      // Unread bytes pile up in the system's buffers until TCP makes the server pause.
      std::this_thread::sleep_for(pauseWhileFull);
      continue;
    }
    const auto count = recv(socket_, buffer_.get(), bufferSize, 0);
    // 0 is the server's regular end, a negative count an error.
    if (count <= 0 || !received_(name_.c_str(), buffer_.get(), int(count))) return;
    bytesReceived_ += size_t(count);
  }
}

// Polls in short steps to look at running_ and the clock in between. A signal merely starts
// another step. A hang-up counts as ready too, and the caller's next call on the socket finds it.
bool GSimpleNet::wait(short events, int64_t until) const {
  pollfd waiting{socket_, events, 0};
  while (running_ && GBASE::GTime::getCurrentTick() < until) {
    const int ready = poll(&waiting, 1, waitStep);
    if (ready > 0) return true;
    if (ready < 0 && errno != EINTR) return false;
  }
  return false;
}

}  // namespace GNET
