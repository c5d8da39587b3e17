/*
 * Measures the process's heap and resident memory, takes off what the server's request lists
 * occupy, and adds the engine's own counts of live objects. The result is one Stock that can be
 * compared with another or printed.
 */
#include "LongEveningStock.h"

#include <malloc.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/census.h"
#include "support/Damage.h"

namespace {

int64_t heapInUse() {
  if (const size_t bySanitizer = memoryInUse()) return int64_t(bySanitizer);
  const auto heap = mallinfo2();
  return int64_t(heap.uordblks + heap.hblkhd);
}

int64_t residentBytes() {
  // Both stay 0 if the file can't be read; statm counts in pages, hence the factor.
  int64_t allPages = 0, residentPages = 0;
  std::ifstream("/proc/self/statm") >> allPages >> residentPages;
  return residentPages * sysconf(_SC_PAGESIZE);
}

/// As much as a copy of it takes.
int64_t bytesOfRequests(const sample::Server& server) {
  const int64_t before = heapInUse();
  // The list keeps its three elements alive until the second measurement, which would otherwise
  // miss them.
  [[maybe_unused]] const auto copy = {server.received(sample::Port::http), server.received(sample::Port::login),
                                      server.received(sample::Port::game)};
  return heapInUse() - before;
}

}  // namespace

bool Stock::residentTells() { return !memoryInUse(); }

Stock Stock::take(const sample::Server& server) {
  using namespace engine;
  // Heap and resident are read first, since copying the requests may itself enlarge the resident
  // memory.
  const int64_t heap = heapInUse(), resident = residentBytes(), requests = bytesOfRequests(server);
  return {(heap - requests) / 1024, (resident - requests) / 1024, Census::nodes, Census::listeners, Census::textures};
}

std::ostream& operator<<(std::ostream& out, const Stock& stock) {
  return out << "heap " << stock.heap << " kB, resident " << stock.resident << " kB, " << stock.nodes << " nodes, "
             << stock.listeners << " listeners, " << stock.textures << " textures";
}
