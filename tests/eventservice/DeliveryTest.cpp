/*
 * Sends ten thousand numbered events over real connections to a local server that misbehaves on
 * demand, and checks that each one arrives, and no more often than lost answers explain. Launches
 * runs the service again and again on one data folder, so waiting events survive a restart in
 * their file. Its Tick picks the server's behaviour through the URL, and MoodyServer checks
 * signatures and counts arrivals by number. The server must outlive Launches, which keeps a
 * reference to it.
 */
#include <fmt/format.h>
#include <openssl/evp.h>
#include <openssl/sha.h>

#include <mutex>

#include "Service.h"
#include "core/corelib/EventDispatcher.h"
#include "engine/base/Application.h"
#include "eventservice/client/TervaskLogger.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "support/LocalServer.h"
#include "support/TemporaryFolder.h"

using namespace Engine;
using namespace EventService;

namespace {

constexpr int EventCount = 10'000;

// RFC 2104, written out, so that the server shares no code with the client.
std::string SignatureOf(const std::string& body, std::string key) {
  const auto bytes = [](std::string& text) { return reinterpret_cast<unsigned char*>(text.data()); };
  const auto hashBehindKey = [&](char pad, const std::string& text) {
    std::string input = key, digest(SHA_DIGEST_LENGTH, '\0');
    for (char& byte : input)
      byte ^= pad;
    input += text;
    SHA1(bytes(input), input.size(), bytes(digest));
    return digest;
  };
  // The lambda sees the key by reference, so padding it with zeros to the 64-byte block must come
  // before the first hash. The 20 bytes of SHA-1 become 28 Base64 characters and a closing null,
  // hence the buffer of 29, cut afterwards to the returned length.
  key.resize(64);
  std::string digest = hashBehindKey(0x5c, hashBehindKey(0x36, body)), text(29, '\0');
  text.resize(EVP_EncodeBlock(bytes(text), bytes(digest), SHA_DIGEST_LENGTH));
  return text;
}

// How it behaves is told by the path of each request, so that no timing between the threads matters.
class MoodyServer {
 public:
  std::string Url(const std::string& mood) const { return _server.Url("/" + mood); }

  std::mutex mutex;
  std::vector<int> arrivals = std::vector<int>(EventCount), lostAnswers = std::vector<int>(EventCount);
  std::atomic<int> missing = EventCount, forged = 0, followed = 0;

 private:
  static std::string Reply(const std::string& status) {
    return "HTTP/1.1 " + status + "\r\nConnection: close\r\nContent-Length: 2\r\n\r\n{}";
  }

  std::string Answer(const std::string& request) {
    // The path must stand in the request line: in "POST /well HTTP" it is found at 4. A match
    // further on in the body does not count, and neither does npos, which is far above 8.
    const auto is = [&](const char* mood) { return request.find(fmt::format(" /{} HTTP", mood)) < 8; };
    if (is("elsewhere")) ++followed;
    if (is("hanging") || request.empty()) return "";
    if (is("failing")) return Reply("503 Busy");
    const std::string body = request.substr(request.find("\r\n\r\n") + 4);
    const std::string headers = fmt::format("\r\napikey: {}\r\nchecksum: {}\r\n", TestKeys.ApiKey,
                                            SignatureOf(body, TestKeys.HmacKey));
    if (request.find(headers) == std::string::npos) {
      ++forged;
      return Reply("401 Unauthorized");
    }
    // Here lies the difference between the silent moods: "mute" takes the events and then gives no
    // reply, while "hanging" has returned before this without taking them. Only the first can
    // rightly lead to a second arrival.
    Take(JsonValue::Parse(body), is("mute"));
    if (is("mute")) return "";
    if (is("slow")) std::this_thread::sleep_for(std::chrono::milliseconds(20));
    return Reply(is("redirecting") ? "307 Moved\r\nLocation: /elsewhere" : "200 OK");
  }

  void Take(JsonValue body, bool answerIsLost) {
    const JsonValue* events = body["events"].Find("numbered");
    if (!events) return;
    std::lock_guard lock(mutex);
    for (const JsonValue& event : events->AsList()) {
      const auto number = event.Find("n")->AsInteger();
      if (arrivals.at(number)++ == 0) --missing;
      lostAnswers[number] += answerIsLost;
    }
  }

  // Declared last, so that it is built after the counters its callback uses and destroyed before
  // them.
  LocalServer _server{[this](const std::string& request) { return Answer(request); }};
};

// The service as the game runs it, with real files and the real network, launch after launch.
class Launches : public Stage {
 public:
  explicit Launches(const MoodyServer& server) : Stage(NotBegun()), _server(server) { Launch(); }
  ~Launches() { Quit(); }

  void Launch() {
    Begin({.dataFolder = _folder.Path()});
    Corvanto::Core::EngineThreadDispatcher::Initialize();
    Logger().LogInfo = false;
    // Requests cut off by Quit report no end to this launch, so the count starts anew. The
    // subscriptions are made before the adapter exists, so that its first request is counted too.
    _open = 0;
    auto& dispatcher = Corvanto::Core::EventDispatcher<>::GlobalInstance();
    dispatcher.AddSubscriber("NetworkRequestStart", [this](const auto&, const auto&) { ++_open; });
    dispatcher.AddSubscriber("NetworkRequestEnd", [this](const auto&, const auto&) { --_open; });
    Tervask::Instance().ShouldPublishHttpRequestInfo = true;
    Endpoints().Address = _server.Url("well");
    _adapter.emplace(QuillonCore::MediatorLocator::ResolveOrRegister<ITervaskEvent>(false), TestKeys);
  }
  void Quit() {
    End();
    _adapter.reset();
  }

  void Tick(const std::string& mood, double timeout = 20) {
    Endpoints() = {.Address = mood == "away" ? "http://127.0.0.1:1" : _server.Url(mood),
                   .TimeoutSeconds = timeout};
    Frame(5);
    // Whatever is sent outside Tick, for instance after a pause, meets the well-behaved path.
    Endpoints() = {.Address = _server.Url("well")};
  }
  // The game's time stands still meanwhile: only Tick sends.
  void AwaitAnswers() {
    const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(30);
    while (_open > 0 && std::chrono::steady_clock::now() < end) {
      std::this_thread::sleep_for(std::chrono::microseconds(200));
      Frame(0);
    }
    // A failed assertion leaves just this method; the test's loop ends through HasFailure.
    ASSERT_EQ(_open, 0);
  }

 private:
  const MoodyServer& _server;
  TemporaryFolder _folder;
  std::optional<LwkTervaskAdapter> _adapter;
  int _open = 0;
};

TEST(Delivery, TenThousandEventsOutliveABadServerPausesAndRestarts) {
  MoodyServer server;
  Launches game(server);
  game.Allow("Exception caught during event transmission");
  game.Allow("unexpected status code:307");

  const char* moods[] = {"well", "failing", "well", "slow", "well", "away", "well", "redirecting", "well"};
  int queued = 0;
  // Queueing 15 a tick takes 667 ticks. As a package holds up to 20 events, the backlog from bad
  // ticks can be worked off well before the limit of 2000.
  for (int tick = 1; server.missing > 0 && tick < 2000 && !HasFailure(); ++tick) {
    for (int i = 0; i < 15 && queued < EventCount; ++i) {
      Tervask::Instance().Queue("numbered", fmt::format(R"({{"n":{}}})", queued++));
    }
    if (tick % 61 == 0) {  // ended with a package on its way
      game.Tick(tick % 2 ? "hanging" : "mute");
      game.Quit();
      game.Launch();
    } else if (tick % 47 == 0) {  // the answer comes in the background, and the game ends there
      game.Tick("slow");
      Application::Current().SetPaused(true);
      game.AwaitAnswers();
      game.Quit();
      game.Launch();
    } else if (tick % 37 == 0) {  // a short or a long pause, with a package on its way
      // Tick 37 is slow with a pause of 30 seconds, tick 74 slow with 300, and tick 111 failing
      // with 30, so the kinds of answer and pause get mixed.
      game.Tick(tick % 3 ? "slow" : "failing");
      Application::Current().SetPaused(true);
      game.PassTime(tick % 2 ? 30 : 300);
      Application::Current().SetPaused(false);
    } else if (tick % 53 == 0) {
      // The game goes on after this silence, so the timeout drops from 20 seconds to 0.03 to keep
      // AwaitAnswers short.
      game.Tick(tick % 2 ? "hanging" : "mute", 0.03);
    } else {
      game.Tick(moods[tick % std::size(moods)]);
    }
    game.AwaitAnswers();
  }

  EXPECT_EQ(server.missing, 0);
  EXPECT_EQ(server.forged, 0);
  EXPECT_EQ(server.followed, 0);
  std::lock_guard lock(server.mutex);
  EXPECT_THAT(server.lostAnswers, testing::Contains(1));
  // Each lost answer allows one repeat: an event taken twice in silence and then answered has 3
  // arrivals, and 1 + 2 permits them. A repeat after a redirect or a slow answer would exceed the
  // limit.
  for (int n = 0; n < EventCount; ++n) {
    ASSERT_LE(server.arrivals[n], 1 + server.lostAnswers[n]) << "event " << n;
  }
}

}  // namespace
