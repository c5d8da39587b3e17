/*
 * Runs three local ports, for HTTP, login and game, with non-blocking sockets and poll. collect()
 * lists the sockets, serve() reads from the ready ones and cuts the bytes into requests, answer()
 * passes frames to the login or game code, and replies wait in the connection for its write(). The
 * server's own thread does this for threaded_, exchange() for stepped_. One mutex guards gates,
 * world and refusals; the thread releases it while it waits in poll, so whoever changes the
 * sockets has to call wake().
 */
#include "sample/server/Server.h"

#include <arpa/inet.h>
#include <netinet/tcp.h>
#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

#include <algorithm>

#include "engine/base/clock.h"
#include "engine/base/log.h"
#include "sample/pack/Pack.h"
#include "sample/server/entry/Gateway.h"
#include "sample/server/entry/Login.h"
#include "sample/server/shop/Recharge.h"

namespace sample {
namespace {

using std::chrono::milliseconds;

// Also the longest that the thread waits in poll.
constexpr milliseconds tickPeriod{20};

// Engine milliseconds in the type that connections count in. Such times may only be compared with
// each other, not with those of the steady clock.
Connection::Time engineTime() { return Connection::Time(milliseconds(engine::Clock::now())); }

/// A socket with this number on this machine, -1 when somebody else has it.
int bound(int number) {
  const int made = socket(AF_INET, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0), on = 1;
  // Holder and listener share one number. Linux allows that when both set this option and neither
  // listens yet at the time of binding.
  setsockopt(made, SOL_SOCKET, SO_REUSEADDR, &on, sizeof on);
  sockaddr_in address{.sin_family = AF_INET, .sin_port = htons(uint16_t(number)), .sin_addr = {htonl(INADDR_LOOPBACK)}};
  if (!bind(made, reinterpret_cast<sockaddr*>(&address), sizeof address)) return made;
  close(made);
  return -1;
}

int numberOf(int socket) {
  sockaddr_in address{};
  socklen_t length = sizeof address;
  getsockname(socket, reinterpret_cast<sockaddr*>(&address), &length);
  return ntohs(address.sin_port);
}

void replace(std::string& text, const std::string& word, const std::string& by) {
  // Goes on behind the inserted text, so a word inside it isn't replaced again. The word must not
  // be empty, or the search would never end.
  for (size_t at = 0; (at = text.find(word, at)) != std::string::npos; at += by.size())
    text.replace(at, word.size(), by);
}

}  // namespace

Server::Server(const ServerOptions& options)
    : threaded_(std::span(gates_).first(options.lockstep ? size_t(Port::login) : gates_.size())),
      stepped_(std::span(gates_).subspan(threaded_.size())),
      world_(options.world),
      web_(options.files),
      alarm_(eventfd(0, EFD_CLOEXEC)) {
  // Connections copy this clock when they are admitted, so it has to be set before the ports open.
  for (Gate& gate : stepped_) gate.now = engineTime;
  open(gates_[size_t(Port::http)], options.http);
  open(gates_[size_t(Port::login)], options.login);
  open(gates_[size_t(Port::game)], options.game);

  // The ports must be open by now: with 0 in the options their numbers are known only after
  // binding.
  std::string servers = world_.scene().value("servers", engine::Json()).print();
  replace(servers, "{http}", std::to_string(port(Port::http)));
  replace(servers, "{login}", std::to_string(port(Port::login)));
  web_.add("/route/route.json.img", pack::text(servers));
  web_.addPage(Recharge::path, [this](const std::string& query) { return world_.topic<Recharge>().answer(query); });
  // Last, because the thread uses all that is set up above.
  thread_ = std::thread([this] { run(); });
}

Server::~Server() {
  {
    // The lock must be free again before the join, since the thread needs it to leave poll and see
    // stopping_.
    std::lock_guard guard(lock_);
    stopping_ = true;
    wake();
  }
  thread_.join();
  for (Gate& gate : gates_) {
    close(gate.listener);
    close(gate.holder);
  }
  close(alarm_);
}

void Server::open(Gate& gate, int number) {
  gate.holder = bound(number);
  // The listener stays -1, which poll skips, and port() answers 0.
  if (gate.holder < 0) return engine::log("sample server: port %d is taken", number);
  gate.number = numberOf(gate.holder);
  listen(gate);
}

void Server::listen(Gate& gate) {
  gate.listener = bound(gate.number);
  ::listen(gate.listener, 64);
}

// Call it with lock_ held. The flag tells run() that its list of sockets is out of date, the event
// ends its wait.
void Server::wake() {
  changed_ = true;
  eventfd_write(alarm_, 1);
}

void Server::disturb(Port port, const Faults& faults) {
  std::lock_guard guard(lock_);
  // Connections refer to this very object, so open ones feel the change at once. Pieces already
  // queued keep their due time.
  gates_[size_t(port)].faults = faults;
}

void Server::refuse(Port port, bool refused) {
  std::lock_guard guard(lock_);
  Gate& gate = gates_[size_t(port)];
  if (refused == (gate.listener < 0)) return;
  if (refused) {
    shutdown(gate.listener, SHUT_RDWR);  // at once, though the thread still waits for it
    // The holder still has the number but doesn't listen, so new connections are refused and
    // nobody else can take the port.
    close(std::exchange(gate.listener, -1));
  } else {
    listen(gate);
  }
  wake();
}

void Server::hangUp(Port port) {
  std::lock_guard guard(lock_);
  for (Connection& client : gates_[size_t(port)].connections) shutdown(client.socket(), SHUT_RDWR);
  gates_[size_t(port)].connections.clear();
  wake();
}

void Server::refuseNext(int id, int result) {
  std::lock_guard guard(lock_);
  // Equal keys keep the order in which they were inserted, which makes this a queue for each id.
  refusals_.insert({id, result});
}

void Server::send(const Message& message) {
  std::lock_guard guard(lock_);
  // The frame is made anew for each connection, as each hides it with its own key.
  for (Connection& client : gates_[size_t(Port::game)].connections) client.send(message);
  wake();
}

std::vector<std::string> Server::received(Port port) const {
  std::lock_guard guard(lock_);
  return gates_[size_t(port)].received;
}

int Server::count(Port port, int id) const {
  std::lock_guard guard(lock_);
  const auto& all = gates_[size_t(port)].received;
  // serve() lets no frame under 3 bytes through, so the id is there. note() forgets old requests,
  // so this counts only what is still kept.
  return int(std::count_if(all.begin(), all.end(), [id](const std::string& frame) { return uint8_t(frame[2]) == id; }));
}

void Server::tick(int64_t now) {
  std::lock_guard guard(lock_);
  world_.tick(now);
}

void Server::exchange() {
  std::lock_guard guard(lock_);
  for (std::vector<pollfd> sockets;; sockets.clear()) {
    collect(stepped_, sockets);
    // Repeats until nothing is ready, because a round may admit a connection or queue an answer
    // that the next has to deal with. The lock is held throughout, so the list still fits in
    // serve().
    if (poll(sockets.data(), sockets.size(), 0) <= 0) return;
    serve(stepped_, sockets);
  }
}

bool Server::isEvenWith(int clientPort, size_t sent, size_t received) const {
  std::lock_guard guard(lock_);
  for (const Gate& gate : stepped_) {
    for (const Connection& client : gate.connections)
      if (client.peerPort() == clientPort) return client.isEven(sent, received);
  }
  return false;  // it isn't admitted yet, or has still to learn of the end
}

void Server::run() {
  std::vector<pollfd> sockets;
  // The earliest time makes the first round tick at once; the latest, in lockstep, leaves ticking
  // to tick().
  auto nextTick = stepped_.empty() ? Connection::Time() : Connection::Time::max();
  std::unique_lock guard(lock_);
  while (!stopping_) {
    if (const auto now = std::chrono::steady_clock::now(); now >= nextTick) {
      nextTick = now + tickPeriod;
      world_.tick(engine::Clock::now());
    }
    // Reset while the lock is held, so a change made during the wait below is still seen after it.
    changed_ = false;
    sockets = {{alarm_, POLLIN, 0}};
    const int pause = collect(threaded_, sockets);
    guard.unlock();
    poll(sockets.data(), sockets.size(), pause);
    guard.lock();
    if (sockets[0].revents) {
      eventfd_t ignored;
      // Resets the event, or the next poll would return at once. The read would block without an
      // event, hence the test.
      eventfd_read(alarm_, &ignored);
    }
    // Skipping a round loses nothing: poll reports the same sockets again.
    if (!changed_) serve(threaded_, std::span(sockets).subspan(1));  // else they may be others by now
  }
}

/// Adds what to wait for, each gate with its connections, and answers for how many ms.
int Server::collect(std::span<const Gate> gates, std::vector<pollfd>& sockets) {
  Connection::Time::duration pause = tickPeriod;
  for (const Gate& gate : gates) {
    const auto now = gate.now();
    sockets.push_back({gate.listener, POLLIN, 0});
    for (const Connection& client : gate.connections) {
      // Asks for POLLOUT only when a piece is due; a socket is nearly always writable, and poll
      // would return without a pause.
      const bool writes = client.nextWrite() <= now;
      sockets.push_back({client.socket(), short(writes ? POLLIN | POLLOUT : POLLIN), 0});
      if (!writes) pause = std::min(pause, client.nextWrite() - now);
    }
  }
  // Rounded up, since 0.4 ms cut to 0 would make the thread spin until the piece is due.
  return int(std::chrono::ceil<milliseconds>(pause).count());
}

// Walks the sockets in the order in which collect() listed them: a gate's listener, then its
// connections. Both must change together.
void Server::serve(std::span<Gate> gates, std::span<const pollfd> sockets) {
  auto socket = sockets.begin();
  for (Gate& gate : gates) {
    const bool knocked = socket++->revents;
    std::erase_if(gate.connections, [&](Connection& client) {
      bool alive = true;
      if (socket++->revents & (POLLIN | POLLHUP | POLLERR)) {
        alive = client.read();
        serve(gate, client);
      }
      // Writes in each round, so an answer without delay leaves right after its request. Erasing
      // the connection closes its socket.
      return !alive || !client.write();
    });
    // Only after the walk, because the new connection has no entry in the list. Others that
    // knocked are reported again by the next poll.
    if (knocked) admit(gate);
  }
}

void Server::admit(Gate& gate) {
  sockaddr_in peer{};
  socklen_t length = sizeof peer;
  const int client = accept4(gate.listener, reinterpret_cast<sockaddr*>(&peer), &length, SOCK_NONBLOCK | SOCK_CLOEXEC),
            on = 1;
  if (client < 0) return;
  setsockopt(client, IPPROTO_TCP, TCP_NODELAY, &on, sizeof on);
  // Built in place: a connection can't be copied, and its handle points to it, so it must not
  // move.
  gate.connections.emplace_back(client, ntohs(peer.sin_port), gate.faults, gate.now);
}

void Server::note(Gate& gate, const std::string& request) {
  // Drops the older half at once, so that a full list doesn't have to shift with each new request.
  if (gate.received.size() == 10000) gate.received.erase(gate.received.begin(), gate.received.begin() + 5000);
  gate.received.push_back(request);
}

void Server::serve(Gate& gate, Connection& client) {
  std::string& bytes = client.received;
  if (&gate == &gates_[size_t(Port::http)]) {
    // Waits for the blank line that ends the headers; then only the request line is used.
    if (bytes.find("\r\n\r\n") == std::string::npos) return;
    const std::string line = bytes.substr(0, bytes.find("\r\n"));
    bytes.clear();
    note(gate, line);
    return web_.answer(client, line);
  }
  while (bytes.size() >= 2) {
    // The length includes its own two bytes and the id, so less than 3 can't be a frame, and where
    // the next one starts is unknown.
    const size_t length = uint8_t(bytes[0]) | size_t(uint8_t(bytes[1])) << 8;
    if (length < 3) {
      engine::log("sample server: a frame of %zu bytes", length);
      bytes.clear();
      return client.end();
    }
    // The rest is still on its way; the bytes stay until a later read() completes them.
    if (bytes.size() < length) return;
    std::string frame = bytes.substr(0, length);
    bytes.erase(0, length);
    answer(gate, client, std::move(frame));
  }
}

void Server::answer(Gate& gate, Connection& client, std::string frame) {
  // Comes before note(), so that received() and count() see plain frames.
  if (client.scramble) client.scramble->reveal(frame);
  note(gate, frame);
  const int id = uint8_t(frame[2]);
  Fields fields(frame);
  if (!client.scramble) {
    if (id) return client.end();  // nothing may come before the key
    // The key frame itself arrives in plain; from here on both directions are hidden.
    client.scramble = Scramble(fields.u32());
  } else if (id == 1) {
    client.send(Message(1));
  } else {
    // Finds the oldest result for this id, or one of a higher id, which the test below rules out.
    // Taking it out makes it count once: after refuseNext(104, 32) and refuseNext(104, 12) the
    // first request gets 32 and the second 12.
    const auto refusal = refusals_.lower_bound(id);
    int result = 0;
    if (refusal != refusals_.end() && refusal->first == id) result = refusals_.extract(refusal).mapped();
    if (&gate == &gates_[size_t(Port::login)]) {
      // The login code gets the gateway's actual number, which may have been chosen when the port
      // opened.
      answerLogin(world_, client, id, fields, result, port(Port::game));
    } else {
      answerGame(world_, client, id, fields, result);
    }
  }
}

}  // namespace sample
