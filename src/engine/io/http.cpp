/*
 * Carries HTTP requests with libcurl on one background thread. `send` and `fetch` wrap a request
 * into a `Transfer` and hand it to the `Carrier`, whose loop takes in what waits, drives all
 * running transfers and finishes those that are done. `send` passes the response on to the main
 * thread, while `fetch` blocks its caller on a future. The waiting list and the ending flag are
 * shared under a lock; a transfer that was taken in belongs to the thread alone.
 */
#include "engine/io/http.h"

#include <curl/curl.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <future>
#include <list>
#include <memory>
#include <mutex>
#include <thread>

#include "engine/base/chore.h"
#include "engine/base/log.h"
#include "engine/base/ref.h"

namespace engine {

namespace {

constexpr int glance = 100;  // ms after which each running transfer is asked whether it goes on

// One request from its start to its answer. The curl handle keeps pointers to this object and to
// the request's body, so it must neither move nor die while the handle is in use.
struct Transfer {
  using Done = std::function<void(const HttpRequest&, HttpResponse&&)>;
  Transfer(HttpRequest&& request, Done&& done) : request(std::move(request)), done(std::move(done)) {}
  // A transfer dropped before `prepare` has two null pointers, which both calls accept. The handle
  // goes first because it refers to the header list.
  ~Transfer() {
    curl_easy_cleanup(handle);
    curl_slist_free_all(headers);
  }
  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  Chore chore;
  HttpRequest request;
  Done done;  // on the carrying thread
  HttpResponse response;
  CURL* handle = nullptr;
  curl_slist* headers = nullptr;

  void prepare();
  bool goesOn(int percent) const { return !request.goesOn || request.goesOn(percent); }
  void finish(CURLcode result);
};
using Transfers = std::list<std::unique_ptr<Transfer>>;

size_t takeBody(const char* bytes, size_t, size_t length, void* to) {
  auto& transfer = *static_cast<Transfer*>(to);
  std::string& body = transfer.response.body;
  // Returning less than `length` makes curl fail the transfer. With `largest` 10 and 8 bytes
  // there, 2 more are taken but 3 are not.
  if (body.size() + length > transfer.request.largest) return 0;  // ends the transfer
  body.append(bytes, length);
  return length;
}

/// Anything but 0 ends the transfer.
int tellProgress(void* of, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  // 512 of 2048 bytes give 25 percent. While the total is unknown, 0 is told.
  return !static_cast<Transfer*>(of)->goesOn(total > 0 ? int(std::min<curl_off_t>(100, now * 100 / total)) : 0);
}

void Transfer::prepare() {
  handle = curl_easy_init();
  // The options are variadic, so a value must have the exact type that curl expects, hence the
  // `1L` and `curl_off_t`. The timeout is held between 1 ms and a day, because 0 would mean no
  // limit to curl.
  const auto set = [this](CURLoption option, auto value) { curl_easy_setopt(handle, option, value); };
  set(CURLOPT_URL, request.url.c_str());
  set(CURLOPT_PROTOCOLS_STR, "http,https");
  set(CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
  set(CURLOPT_FOLLOWLOCATION, 1L);
  set(CURLOPT_MAXREDIRS, 10L);
  set(CURLOPT_NOSIGNAL, 1L);
  set(CURLOPT_FRESH_CONNECT, 1L);
  set(CURLOPT_FORBID_REUSE, 1L);
  set(CURLOPT_QUICK_EXIT, 1L);  // no waiting for the answers of name servers
  set(CURLOPT_TIMEOUT_MS, std::lround(1000 * std::fmax(0.001f, std::fmin(request.timeout, 86400.f))));
  set(CURLOPT_WRITEFUNCTION, takeBody);
  set(CURLOPT_WRITEDATA, this);
  set(CURLOPT_LOW_SPEED_LIMIT, 1L);
  set(CURLOPT_LOW_SPEED_TIME, std::lround(request.silence));
  set(CURLOPT_NOPROGRESS, 0L);
  set(CURLOPT_XFERINFOFUNCTION, tellProgress);
  set(CURLOPT_XFERINFODATA, this);

  // Setting the body makes curl send a POST, and its size is given because it may contain zero
  // bytes. Curl doesn't copy it. A PUT with a body is therefore a POST with another method name,
  // while a plain GET needs no setting at all.
  const bool hasBody = request.method == "POST" || !request.body.empty();
  if (hasBody) {
    set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body.size()));
    set(CURLOPT_POSTFIELDS, request.body.data());
  }
  // As a mere method name, HEAD would leave curl waiting for a body that never comes.
  if (request.method == "HEAD") {
    set(CURLOPT_NOBODY, 1L);
  } else if (request.method != (hasBody ? "POST" : "GET")) {
    set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
  }
  for (auto& header : request.headers) headers = curl_slist_append(headers, header.c_str());
  set(CURLOPT_HTTPHEADER, headers);
}

/// The address without what may be secret in it: user, password, query.
std::string shown(Str url) {
  std::string address = url.substr(0, url.find_first_of("?#"));
  const size_t scheme = address.find("://"), host = scheme == url.npos ? 0 : scheme + 3;
  // Looks backwards from the first slash after the host, so an "@" in the path stays, and one
  // inside a password doesn't end the cut too early.
  const size_t user = address.rfind('@', address.find('/', host));
  if (user != url.npos && user >= host) address.erase(host, user + 1 - host);
  return address;
}

void Transfer::finish(CURLcode result) {
  long status = 0;
  // Stays 0 when no answer came, for example because the host wasn't found.
  curl_easy_getinfo(handle, CURLINFO_RESPONSE_CODE, &status);
  response.status = int(status);
  response.succeeded = result == CURLE_OK && status >= 200 && status < 300;
  if (!response.succeeded) {
    response.error = result == CURLE_OK ? "status " + std::to_string(status) : curl_easy_strerror(result);
  }
  done(request, std::move(response));
}

/// One thread carries all transfers. It ends with the program, before the libraries that it uses are taken down.
class Carrier {
 public:
  static Carrier& instance() {
    static auto* only = [] {
      auto* carrier = new Carrier;
      // Exit handlers run in reverse order. This one is registered after the constructor has set
      // up curl, so it runs before the handlers which that registered.
      std::atexit([] { instance().end(); });
      return carrier;
    }();
    return *only;
  }

  void add(std::unique_ptr<Transfer> transfer) {
    std::lock_guard guard(lock_);
    // The transfer is destroyed along with its `done`. In `fetch` this breaks the promise and so
    // wakes the caller.
    if (ending_) return;
    waiting_.push_back(std::move(transfer));
    // Interrupts the poll, which may otherwise sleep for up to a minute.
    curl_multi_wakeup(multi_);
  }

 private:
  Carrier() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    multi_ = curl_multi_init();
    // Last, because the thread uses `multi_` at once.
    thread_ = std::thread([this] { run(); });
  }

  void end() {
    {
      // The order matters: the flag is set under the lock, the thread is woken and joined, and
      // only then are the lists and handles that it used taken down.
      std::lock_guard guard(lock_);
      ending_ = true;
    }
    curl_multi_wakeup(multi_);
    thread_.join();
    waiting_.clear();
    curl_multi_cleanup(multi_);
    curl_global_cleanup();
  }

  void run() {
    Transfers running;
    while (takeWaiting(running)) {
      int count = 0;
      curl_multi_perform(multi_, &count);
      // `finish` gets the values themselves, since the message is no longer valid once its handle
      // has been removed.
      while (const CURLMsg* message = curl_multi_info_read(multi_, &count)) {
        if (message->msg == CURLMSG_DONE) finish(running, message->easy_handle, message->data.result);
      }
      curl_multi_poll(multi_, nullptr, 0, running.empty() ? 60000 : glance, nullptr);
    }
    // Handles must leave `multi_` before they are cleaned up, which happens when `running` goes
    // out of scope. Their `done` isn't called any more.
    for (auto& transfer : running) curl_multi_remove_handle(multi_, transfer->handle);
  }

  /// False when the program ends.
  bool takeWaiting(Transfers& running) {
    Transfers arrived;
    {
      std::lock_guard guard(lock_);
      if (ending_) return false;
      // Emptied in one step, so that `add` never has to wait while the transfers are prepared.
      arrived.swap(waiting_);
    }
    for (auto& transfer : arrived) {
      // The wait can be cut short by the request's own `goesOn`. Such a transfer is still started,
      // so that it ends through `finish` and its `done` is called.
      Chore::awaitTurn([&] { return !transfer->goesOn(0); });
      transfer->prepare();
      curl_multi_add_handle(multi_, transfer->handle);
    }
    running.splice(running.end(), arrived);
    return true;
  }

  void finish(Transfers& running, CURL* handle, CURLcode result) {
    const auto found =
        std::find_if(running.begin(), running.end(), [handle](auto& transfer) { return transfer->handle == handle; });
    // Must come before the erase below, which destroys the transfer and cleans up its handle.
    curl_multi_remove_handle(multi_, handle);
    (*found)->finish(result);
    running.erase(found);
  }

  CURLM* multi_;
  std::mutex lock_;
  Transfers waiting_;
  bool ending_ = false;
  std::thread thread_;
};

}  // namespace

void Http::send(HttpRequest request, std::function<void(const HttpResponse&)> callback) {
  Carrier::instance().add(std::make_unique<Transfer>(
      std::move(request), [callback = std::move(callback)](const HttpRequest& sent, HttpResponse&& response) {
        if (!response.succeeded) {
          log("%s %s: %s", sent.method.c_str(), shown(sent.url).c_str(), response.error.c_str());
        }
        if (callback) postToMain([callback, response = std::move(response)] { callback(response); });
      }));
}

HttpResponse Http::fetch(HttpRequest request) {
  // Shared because `std::function` needs something that can be copied, and a promise can't be.
  auto answer = std::make_shared<std::promise<HttpResponse>>();
  std::future<HttpResponse> arrival = answer->get_future();
  Carrier::instance().add(std::make_unique<Transfer>(
      std::move(request), [answer = std::move(answer)](const HttpRequest&, HttpResponse&& response) {
        answer->set_value(std::move(response));
      }));
  try {
    return arrival.get();
  } catch (const std::future_error&) {  // the program ends, and nobody carries it any more
    return {};
  }
}

void Http::open() { Carrier::instance(); }

}  // namespace engine
