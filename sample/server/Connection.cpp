/*
 * Queues outgoing bytes as pieces with a due time and writes them once that time has come, with
 * the port's faults applied on the way. send() only fills the queue; the owner polls the socket,
 * calls read() and write(), and drops the connection when either answers false.
 */
#include "sample/server/Connection.h"

#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <cerrno>

namespace sample {

using namespace std::chrono_literals;

Connection::~Connection() { close(socket_); }

void Connection::send(std::string bytes) {
  // Damage works on the plain frame and hide() on a whole one, so both come before the split.
  if (faults_.damage) faults_.damage(bytes);
  if (scramble) scramble->hide(bytes);
  auto due = now_() + faults_.delay * 1ms;
  // Not before the last piece in the queue, so a shortened delay can't reorder the stream.
  if (!pieces_.empty()) due = std::max(due, pieces_.back().due);
  if (!faults_.split && !pieces_.empty() && pieces_.back().due == due) return void(pieces_.back().bytes += bytes);
  if (!faults_.split) return pieces_.push_back({due, std::move(bytes)});
  for (size_t from = 0; from < bytes.size(); from += size_t(faults_.split), due += 2ms)
    pieces_.push_back({due, bytes.substr(from, size_t(faults_.split))});
}

bool Connection::read() {
  char bytes[16384];
  const ssize_t count = recv(socket_, bytes, sizeof bytes, 0);
  if (count <= 0) return count < 0 && (errno == EAGAIN || errno == EINTR);
  received.append(bytes, size_t(count));
  read_ += size_t(count);
  return true;
}

bool Connection::write() {
  const Time now = now_();
  while (!pieces_.empty() && pieces_.front().due <= now) {
    auto& [due, bytes, done] = pieces_.front();
    size_t length = bytes.size() - done;
    // With a cut of 10 and 8 bytes sent, 2 more may leave; the next round gets a length of 0 and
    // ends the connection. The inner min keeps the subtraction from wrapping.
    if (faults_.cut) length = std::min(length, size_t(faults_.cut) - std::min(sent_, size_t(faults_.cut)));
    if (!length && !bytes.empty()) return false;
    const ssize_t count = ::send(socket_, bytes.data() + done, length, MSG_NOSIGNAL);
    if (count < 0) return errno == EAGAIN || errno == EINTR;
    sent_ += size_t(count);
    done += size_t(count);
    if (done == bytes.size()) pieces_.pop_front();
  }
  return !(ending_ && pieces_.empty());
}

Connection::Time Connection::nextWrite() const { return pieces_.empty() ? Time::max() : pieces_.front().due; }

}  // namespace sample
