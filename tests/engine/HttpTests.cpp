/*
 * Puts Http::Send to the test against small local servers, a twin that stands in for the network,
 * and a name lookup replaced for the whole program. A server's handler takes the raw text of a
 * request and returns the raw text of the answer; it returns an empty text where the request has
 * to stay open. Ask starts a request and lets the stage run frames until its task is done, so a
 * Stage must exist before anything is asked. The tests that measure time end their Stage inside
 * the measured part, so that closing the run counts too.
 */
#include "engine/net/Http.h"

#include <dlfcn.h>
#include <gmock/gmock.h>
#include <netdb.h>

#include <atomic>
#include <chrono>
#include <cstring>
#include <thread>

#include "engine/base/Errors.h"
#include "engine/net/HttpTwin.h"
#include "support/LocalServer.h"
#include "support/Stage.h"

using namespace Engine;
using testing::HasSubstr;

// In place of the system's: one name is never answered in time.
static std::atomic<int> unansweredNames = 0;
extern "C" int getaddrinfo(const char* name, const char* service, const addrinfo* hints, addrinfo** found) {
  if (name == std::string("unanswered.test")) {
    ++unansweredNames;
    // Longer than the two seconds the test below allows, so anyone who waited for this lookup
    // would make it fail.
    std::this_thread::sleep_for(std::chrono::seconds(5));
    return EAI_AGAIN;
  }
  // RTLD_NEXT finds the definition that comes after this one; calling getaddrinfo by name would
  // only call this function again.
  static const auto system = reinterpret_cast<decltype(&getaddrinfo)>(dlsym(RTLD_NEXT, "getaddrinfo"));
  return system(name, service, hints, found);
}

namespace HttpTests {

// The head may carry further header lines after the status, as "302 Found\r\nLocation: /new" does;
// the length is added behind them, 3 for the body "new".
std::string Answer(const std::string& body, const std::string& head = "200 OK") {
  return "HTTP/1.1 " + head + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

// Frames go by until the real network has answered.
HttpResponse Ask(Stage& stage, HttpRequest request) {
  Task<HttpResponse> task = Http::Send(std::move(request));
  stage.WaitFor([&] { return task.Done(); });
  // Result throws if the task was cancelled, which the cancelling test relies on; trouble on the
  // network comes back in the response's error.
  return task.Result();
}

TEST(HttpTest, SendsAndReceivesHeadersAndBodies) {
  Stage stage;
  std::string seen;
  LocalServer server([&](const std::string& request) {
    seen = request;
    return Answer("a body", "404 Not Found\r\nDate: Fri, 14 Mar 2025 09:05:07 GMT");
  });
  HttpResponse response = Ask(stage, {.url = server.Url("/post"),
                                      .method = "POST",
                                      .headers = {{"apikey", "k1"}},
                                      .body = std::string("x\0y", 3)});
  // A 404 is still an answer: error stays None, and only Succeeded is false.
  EXPECT_EQ(response.status, 404);
  EXPECT_EQ(response.error, HttpError::None);
  EXPECT_FALSE(response.Succeeded());
  EXPECT_EQ(response.body, "a body");
  // Asked for in lower case though the server wrote "Date": the case of a header's name does not
  // count.
  EXPECT_EQ(response.Header("date"), "Fri, 14 Mar 2025 09:05:07 GMT");
  EXPECT_THAT(seen, testing::StartsWith("POST /post HTTP/1.1\r\n"));
  EXPECT_THAT(seen, HasSubstr("apikey: k1\r\n"));
  // Both texts are built with a length, since a plain literal would end at the zero byte: four
  // bytes for the blank line and three for the body make 7.
  EXPECT_TRUE(seen.ends_with(std::string("\r\n\r\nx\0y", 7)));
}

TEST(HttpTest, FollowsRedirectsOnlyWhenAsked) {
  Stage stage;
  LocalServer server([&](const std::string& request) {
    return request.starts_with("GET /old")   ? Answer("", "302 Found\r\nLocation: /new\r\nStep: 1")
           : request.starts_with("GET /out") ? Answer("", "302 Found\r\nLocation: file:///etc/hostname")
                                             : Answer("new");
  });
  HttpResponse response = Ask(stage, {.url = server.Url("/old")});
  EXPECT_EQ(response.body, "new");
  // Step came with the 302; headers of an answer on the way must not mix with those of the last
  // one.
  EXPECT_EQ(response.Header("Step"), "");
  EXPECT_EQ(Ask(stage, {.url = server.Url("/old"), .followRedirects = false}).Header("Location"), "/new");
  // A redirect gets the same refusal as asking for a file address directly, so a server cannot
  // lead a request to a local file.
  EXPECT_EQ(Ask(stage, {.url = server.Url("/out")}).error, HttpError::BadRequest);
}

TEST(HttpTest, SaysWhyThereIsNoAnswer) {
  Stage stage;
  std::string closed;
  {
    // Ends with this block, which leaves an address where nobody listens any more.
    LocalServer gone([](const std::string&) { return ""; });
    closed = gone.Url();
  }
  LocalServer server([](const std::string& request) {
    if (request.starts_with("GET /refused")) return Answer(std::string(1 << 20, 'x'), "400 Bad Request");
    return request.starts_with("GET /wait") ? "" : Answer(std::string(5000, 'x'));
  });
  EXPECT_EQ(Ask(stage, {.url = closed}).error, HttpError::NoConnection);
  EXPECT_EQ(Ask(stage, {.url = server.Url("/wait"), .timeout = 0.1}).error, HttpError::TimedOut);
  // The limit is inclusive: a body of 5000 bytes is too large for 4999 and passes with 5000.
  EXPECT_EQ(Ask(stage, {.url = server.Url(), .largestBody = 4999}).error, HttpError::TooLarge);
  EXPECT_EQ(Ask(stage, {.url = server.Url(), .largestBody = 5000}).error, HttpError::None);
  EXPECT_EQ(Ask(stage, {.url = "file:///etc/hostname"}).error, HttpError::BadRequest);
  // The body of a refusal is cut instead of failing: of 1048576 bytes the first 16384 are kept,
  // and the status stays readable.
  const HttpResponse refusal = Ask(stage, {.url = server.Url("/refused")});
  EXPECT_TRUE(refusal.error == HttpError::None && refusal.status == 400 && refusal.body.size() == 16384)
      << refusal.body.size();
  const LocalServer untrusted = LocalServer::Untrusted();
  EXPECT_EQ(Ask(stage, {.url = untrusted.Url()}).error, HttpError::Certificate);
  EXPECT_EQ(Ask(stage, {.url = untrusted.Url().substr(std::strlen("https://"))}).error,
            HttpError::Certificate)
      << "only what begins with http is asked in the clear";
  // A line break in a value would begin a second header. The throw comes from Send itself, before
  // there is a task.
  EXPECT_THROW(Http::Send({.url = server.Url(), .headers = {{"a", "b\r\nc: d"}}}), ArgumentError);
}

TEST(HttpTest, CancellingEndsARequestAtOnceAndSoDoesTheRun) {
  const auto start = std::chrono::steady_clock::now();
  LocalServer server([](const std::string&) { return ""; });
  {
    Stage stage;
    CancellationSource source;
    Task<HttpResponse> task = Http::Send({.url = server.Url(), .token = source.Token()});
    // Has no token and its task is dropped, so nothing but the end of the run can finish it; the
    // server never answers.
    Http::Send({.url = server.Url()});
    stage.Frame();
    source.Cancel();
    // The token is already cancelled here, so a request begun with it ends as cancelled too.
    EXPECT_THROW(Ask(stage, {.url = server.Url(), .token = source.Token()}), CancelledError);
    stage.WaitFor([&] { return task.Done(); });
    EXPECT_EQ(task.Status(), TaskStatus::Cancelled);
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
}

TEST(HttpTest, NobodyWaitsForANameServerThatDoesNotAnswer) {
  const auto start = std::chrono::steady_clock::now();
  {
    Stage stage;
    CancellationSource source;
    Task<HttpResponse> cancelled = Http::Send({.url = "http://unanswered.test", .token = source.Token()});
    Http::Send({.url = "http://unanswered.test"});
    // Both lookups must be inside their sleep before the cancelling, or the test would end
    // requests that have not reached the name server yet.
    stage.WaitFor([] { return unansweredNames > 1; });
    source.Cancel();
    stage.WaitFor([&] { return cancelled.Done(); });
  }
  EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(2));
}

TEST(HttpTest, TheTwinAnswersByAddressAndKeepsTheRequests) {
  Stage stage;
  HttpTwin net;
  net.answers["https://time.example/"] = {.status = 200, .body = "noon"};
  net.answers["https://time.example/utc"] = {.status = 500};
  Task<HttpResponse> task = Http::Send({.url = "https://time.example/now", .method = "POST", .body = "?"});
  EXPECT_FALSE(task.Done());
  stage.Frames(2);
  EXPECT_EQ(task.Result().body, "noon");
  EXPECT_EQ(net.requests.at(0).body, "?");
  // This address begins with both known ones; the longer, "/utc", wins over "/", hence 500 and not
  // "noon".
  EXPECT_EQ(Ask(stage, {.url = "https://time.example/utc/1"}).status, 500);
  EXPECT_EQ(Ask(stage, {.url = "https://else.example/"}).error, HttpError::NoConnection);
  // The twin now takes 60 seconds against a timeout of 1.
  net.seconds = 60;
  EXPECT_EQ(Ask(stage, {.url = "https://time.example/", .timeout = 1}).error, HttpError::TimedOut);
}

}  // namespace HttpTests
