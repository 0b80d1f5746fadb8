/*
 * Runs HTTP transfers side by side on one thread through curl's multi interface. Send wraps a
 * request in a Transfer, leaves it in _new and wakes the thread; Work moves it to _running, drives
 * it and hands the finished or cancelled one to the main thread, where its task ends. The mutex
 * guards _new and _ending; _running belongs to the thread until the destructor has joined it.
 */
#include "engine/net/HttpThread.h"

#include <algorithm>
#include <array>

#include "engine/base/Errors.h"
#include "engine/flow/Workers.h"
#include "engine/values/Rounding.h"
#include "engine/values/Text.h"

namespace Engine {
namespace {

constexpr std::size_t LargestErrorBody = 16 << 10;  // nobody reads more of the reasons for a refusal

HttpError KindOf(CURLcode code) {
  switch (code) {
    case CURLE_OK:
      return HttpError::None;
    case CURLE_UNSUPPORTED_PROTOCOL:
    case CURLE_URL_MALFORMAT:
      return HttpError::BadRequest;
    case CURLE_OPERATION_TIMEDOUT:
      return HttpError::TimedOut;
    case CURLE_PEER_FAILED_VERIFICATION:
    case CURLE_SSL_CACERT_BADFILE:
    case CURLE_SSL_ISSUER_ERROR:
      return HttpError::Certificate;
    case CURLE_COULDNT_RESOLVE_HOST:
    case CURLE_COULDNT_RESOLVE_PROXY:
    case CURLE_COULDNT_CONNECT:
    case CURLE_SSL_CONNECT_ERROR:
      return HttpError::NoConnection;
    default:
      return HttpError::Broken;
  }
}

}  // namespace

// Cancelling may happen on any thread, also after the run.
struct HttpThread::Waker {
  std::mutex mutex;
  CURLM* curl;

  explicit Waker(CURLM* curl) : curl(curl) {}
  void Wake() {
    std::lock_guard lock(mutex);
    // Null after Retire: a token can outlive the thread and still call back, and the handle is
    // gone by then.
    if (curl) {
      curl_multi_wakeup(curl);
    }
  }
  void Retire() {
    std::lock_guard lock(mutex);
    curl = nullptr;
  }
};

struct HttpThread::Transfer {
  Transfer(HttpRequest given, Callback<> wake) : request(std::move(given)), onCancel(std::move(wake)) {
    for (const auto& [name, value] : request.headers) {
      // For curl a name with a colon and nothing after it removes a header; the semicolon form
      // sends it empty.
      Append(value.empty() ? name + ";" : name + ": " + value);
    }
    Append("Expect:");  // no extra round trip before a body
    Set(CURLOPT_ERRORBUFFER, errorText.data());
    Set(CURLOPT_URL, request.url.c_str());
    Set(CURLOPT_PROTOCOLS_STR, "http,https");
    Set(CURLOPT_DEFAULT_PROTOCOL, "https");
    // What was asked for in secret is never sent on in the clear.
    Set(CURLOPT_REDIR_PROTOCOLS_STR,
        Text::StartsWithIgnoreCase(request.url, "http:") ? "http,https" : "https");
    Set(CURLOPT_HTTPHEADER, headers);
    Set(CURLOPT_NOSIGNAL, 1L);
    Set(CURLOPT_QUICK_EXIT, 1L);  // who cancels or leaves doesn't wait for a name server
    // Here a time-out ends the connection, and the next try gets a fresh one. HTTP/2 would keep a dead one.
    Set(CURLOPT_HTTP_VERSION, long{CURL_HTTP_VERSION_1_1});
    Set(CURLOPT_SSL_VERIFYPEER, 1L);
    Set(CURLOPT_SSL_VERIFYHOST, 2L);
    Set(CURLOPT_FOLLOWLOCATION, request.followRedirects ? 1L : 0L);
    Set(CURLOPT_MAXREDIRS, 10L);
    // Rounded up and at least 1, since curl reads 0 as no limit: 0.0004 s is 0.4 ms and becomes 1.
    Set(CURLOPT_TIMEOUT_MS, std::max(1L, long{CeilToWhole(request.timeout * 1000)}));
    Set(CURLOPT_ACCEPT_ENCODING, "");
    SetMethod();
    Set(CURLOPT_HEADERDATA, this);
    Set(CURLOPT_HEADERFUNCTION, &Transfer::OnHeader);
    Set(CURLOPT_WRITEDATA, this);
    Set(CURLOPT_WRITEFUNCTION, &Transfer::OnBody);
  }
  ~Transfer() {
    request.token.Unregister(onCancel);
    curl_easy_cleanup(easy);
    // Freed after the handle's cleanup, because curl doesn't copy the list and the handle refers
    // to it until then.
    curl_slist_free_all(headers);
  }
  Transfer(const Transfer&) = delete;
  Transfer& operator=(const Transfer&) = delete;

  void End(CURLcode code) {
    // A cut refusal counts as an answer although OnBody made curl stop with a write error, which
    // KindOf would call Broken.
    response.error = tooLarge ? HttpError::TooLarge : isCut ? HttpError::None : KindOf(code);
    if (response.error != HttpError::None) {
      response.errorText = errorText[0] ? errorText.data() : curl_easy_strerror(code);
    }
    response.status = Status();
  }

  HttpRequest request;
  Callback<> onCancel;
  HttpResponse response;
  TaskSource<HttpResponse> source;
  CURL* easy = curl_easy_init();

 private:
  int Status() const {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    return static_cast<int>(status);
  }
  template <class Value>
  void Set(CURLoption option, Value value) {
    curl_easy_setopt(easy, option, value);
  }
  void Append(const std::string& line) { headers = curl_slist_append(headers, line.c_str()); }
  // A body goes out the way of a POST, and another method then only replaces the word: a PUT with
  // a body sets POST, then the custom request "PUT". A GET with a body needs this too.
  void SetMethod() {
    const bool isPost = request.method == "POST";
    if (isPost || !request.body.empty()) {
      Set(CURLOPT_POST, 1L);
      Set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
      // curl keeps this pointer without copying, so the body must stay unchanged in the request
      // while the transfer runs.
      Set(CURLOPT_POSTFIELDS, request.body.c_str());
    }
    if (request.method == "HEAD") {
      Set(CURLOPT_NOBODY, 1L);
    } else if (!isPost && (request.method != "GET" || !request.body.empty())) {
      Set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
    }
  }

  static std::size_t OnHeader(char* data, std::size_t, std::size_t size, void* self) {
    HttpHeaders& headers = static_cast<Transfer*>(self)->response.headers;
    const std::string_view line(data, size);
    const auto colon = line.find(':');
    if (line.starts_with("HTTP/")) {
      headers.clear();  // the next answer of a chain of redirects
    } else if (colon != line.npos) {
      headers.emplace_back(Text::Trim(line.substr(0, colon)), Text::Trim(line.substr(colon + 1)));
    }
    return size;
  }
  static std::size_t OnBody(char* data, std::size_t, std::size_t size, void* self) {
    auto& transfer = *static_cast<Transfer*>(self);
    std::string& body = transfer.response.body;
    // A refusal is cut at 16384 bytes: with 16000 there and 1000 coming, 384 are added and the
    // transfer stops. Otherwise a body may reach exactly largestBody; the piece that goes beyond
    // it isn't kept.
    if (transfer.Status() >= 400 && body.size() + size > LargestErrorBody) {
      body.append(data, LargestErrorBody - body.size());
      transfer.isCut = true;
    } else {
      transfer.tooLarge = body.size() + size > transfer.request.largestBody;
    }
    if (transfer.isCut || transfer.tooLarge) {
      return CURL_WRITEFUNC_ERROR;
    }
    body.append(data, size);
    return size;
  }

  curl_slist* headers = nullptr;
  std::array<char, CURL_ERROR_SIZE> errorText{};
  bool tooLarge = false, isCut = false;
};

HttpThread::HttpThread() {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);
  _curl = ready == CURLE_OK ? curl_multi_init() : nullptr;
  if (!_curl) {
    throw IoError("The network library could not be started.");
  }
#if LIBCURL_VERSION_NUM >= 0x081400  // before, the option of each transfer is enough
  curl_multi_setopt(_curl, CURLMOPT_QUICK_EXIT, 1L);
#endif
  _waker = std::make_shared<Waker>(_curl);
  // Started last, when all that Work uses is in place. If this fails the destructor won't run, so
  // the handle is freed here.
  try {
    _thread = std::thread([this] { Work(); });
  } catch (const std::system_error& error) {
    curl_multi_cleanup(_curl);
    throw IoError(std::string("The network's thread can't be started: ") + error.what());
  }
}

// The thread must be joined before _running is touched, the waker retired before its handle is
// freed, and each transfer taken out of the multi handle before its own cleanup.
HttpThread::~HttpThread() {
  {
    std::lock_guard lock(_mutex);
    _ending = true;
  }
  _waker->Wake();
  _thread.join();
  _waker->Retire();
  for (auto& transfer : _running) {
    curl_multi_remove_handle(_curl, transfer->easy);
  }
  _running.clear();
  curl_multi_cleanup(_curl);
}

Task<HttpResponse> HttpThread::Send(HttpRequest request) {
  Callback<> wake([waker = _waker] { waker->Wake(); });
  auto transfer = std::make_unique<Transfer>(std::move(request), wake);
  transfer->request.token.Register(wake);
  // Taken before the transfer is handed over; from then on the thread may finish it at any moment.
  Task<HttpResponse> task = transfer->source.Get();
  {
    std::lock_guard lock(_mutex);
    _new.push_back(std::move(transfer));
  }
  _waker->Wake();
  return task;
}

void HttpThread::Work() {
  while (true) {
    {
      std::lock_guard lock(_mutex);
      if (_ending) {
        return;
      }
    }
    TakeNew();
    // Before any work, so a request that was cancelled while still in _new doesn't reach the
    // network.
    DropCancelled();
    int running = 0;
    curl_multi_perform(_curl, &running);
    TakeFinished();
    // A wake that came before this call isn't lost: curl then lets the next poll return at once.
    // Without any event it returns after a second.
    curl_multi_poll(_curl, nullptr, 0, 1000, nullptr);
  }
}

void HttpThread::TakeNew() {
  std::lock_guard lock(_mutex);
  for (auto& transfer : _new) {
    curl_multi_add_handle(_curl, transfer->easy);
    _running.push_back(std::move(transfer));
  }
  _new.clear();
}

void HttpThread::DropCancelled() {
  // Backwards, because Finish erases: with three running, taking out 1 moves 2 to its place, and 2
  // has been looked at already.
  for (std::size_t i = _running.size(); i-- > 0;) {
    if (_running[i]->request.token.IsCancelled()) {
      Finish(_running.begin() + i);
    }
  }
}

void HttpThread::TakeFinished() {
  int left = 0;
  while (CURLMsg* message = curl_multi_info_read(_curl, &left)) {
    auto place = std::find_if(_running.begin(), _running.end(),
                              [&](const auto& transfer) { return transfer->easy == message->easy_handle; });
    // The message is curl's and ends when the handle is removed, so End reads the result before
    // Finish does that.
    if (message->msg == CURLMSG_DONE && place != _running.end()) {
      (*place)->End(message->data.result);
      Finish(place);
    }
  }
}

// The game hears of it on its own thread.
void HttpThread::Finish(Transfers::iterator place) {
  std::shared_ptr<Transfer> transfer = std::move(*place);
  _running.erase(place);
  curl_multi_remove_handle(_curl, transfer->easy);
  Workers::PostToMain([transfer] {
    // Asked again here, as a cancel can arrive after the thread is done; it wins even over a
    // complete answer. Transfers from DropCancelled end here too.
    if (transfer->request.token.IsCancelled()) {
      transfer->source.Cancel();
    } else {
      transfer->source.Succeed(std::move(transfer->response));
    }
  });
}

}  // namespace Engine
