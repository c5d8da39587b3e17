// The other side of the client: resources over HTTP, the login server and the gateway, in one thread of its own.
#pragma once

#include <poll.h>

#include <array>
#include <list>
#include <map>
#include <mutex>
#include <span>
#include <string>
#include <thread>
#include <vector>

#include "sample/server/Connection.h"
#include "sample/server/Web.h"
#include "sample/server/World.h"

namespace sample {

enum class Port { http, login, game };

struct ServerOptions {
  std::string files = SAMPLE_FILES;              // the folder that is served over HTTP
  std::string world = SAMPLE_DATA "world.json";  // accounts, server list, map
  int http = 0, login = 0, game = 0;             // port numbers; 0: any free one
  bool lockstep = false;  // login server and gateway work only in tick() and exchange(), on the engine's clock
};

/// Reachable from this machine alone. All functions may be called from any thread, but not from a `damage` function.
class Server {
 public:
  explicit Server(const ServerOptions& options = {});
  ~Server();
  Server(const Server&) = delete;
  Server& operator=(const Server&) = delete;

  int port(Port port) const { return gates_[size_t(port)].number; }  // 0 when it could not be opened

  /// From now on, for old and new connections; `{}` makes the port well again.
  void disturb(Port port, const Faults& faults);
  /// Whether new connections are refused.
  void refuse(Port port, bool refused = true);
  /// Ends all connections.
  void hangUp(Port port);
  /// The next request with this id gets this result. Several calls queue up.
  void refuseNext(int id, int result);
  /// To everybody at the gateway.
  void send(const Message& message);

  /// All that has arrived, oldest first: frames in plain, and lines like "GET /path HTTP/1.1".
  std::vector<std::string> received(Port port) const;
  /// How many requests with this id have arrived?
  int count(Port port, int id) const;

  /// Lets the world live up to this moment (ms). Unless in lockstep, the server does so by itself.
  void tick(int64_t now);

  // In lockstep only
  /// Handles the requests that have arrived and writes what is due.
  void exchange();
  /// Has all that the client at this port has sent been handled, and has it received all that is due?
  bool isEvenWith(int clientPort, size_t sent, size_t received) const;
  World& world() { return world_; }  // for the thread that ticks

 private:
  struct Gate {
    int number = 0, listener = -1;
    int holder = -1;  // keeps the number while connections are refused
    Connection::Watch now = std::chrono::steady_clock::now;
    Faults faults;
    std::list<Connection> connections;
    std::vector<std::string> received;
  };

  void open(Gate& gate, int number);
  void listen(Gate& gate);
  void run();
  static int collect(std::span<const Gate> gates, std::vector<pollfd>& sockets);
  void serve(std::span<Gate> gates, std::span<const pollfd> sockets);
  void serve(Gate& gate, Connection& client);
  void admit(Gate& gate);
  void note(Gate& gate, const std::string& request);
  void answer(Gate& gate, Connection& client, std::string frame);
  void wake();

  mutable std::mutex lock_;
  std::array<Gate, 3> gates_;
  const std::span<Gate> threaded_, stepped_;  // served by the own thread; by exchange()
  World world_;
  Web web_;
  std::multimap<int, int> refusals_;  // results by request id
  const int alarm_;                   // ends the wait for the sockets
  bool changed_ = false, stopping_ = false;
  std::thread thread_;
};

}  // namespace sample
