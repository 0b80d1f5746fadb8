/*
 * Finds the current time by asking all configured servers at once and taking the first answer that
 * holds one. ForceFetchTime joins a fetch under way or starts FetchFirstTime, which runs a
 * GetTimeAsync for each service, or AskTimeService when there is none. Errors caught on the way
 * become results without a time, so a caller tests Time.
 */
#include "metagame/time/OnlineTimeManager.h"

#include "engine/flow/Waits.h"
#include "engine/net/Http.h"
#include "framework/Debug.h"
#include "platform/time/TimeService.h"

namespace Metagame {
namespace {

Engine::Task<FetchedTimeInformation> AskTimeService(int timeoutInSeconds) {
  FetchedTimeInformation result{{}, "local time service"};
  const Engine::Task<Engine::DateTime> answer = Platform::TimeService::Current().UtcNow();
  // When the timeout passes first, the result goes back with its source but without a time.
  if (!co_await Engine::Within(timeoutInSeconds, [answer] { return answer.Done(); })) co_return result;
  try {
    result.Time = answer.Result().ToLocalTime();
  } catch (const Engine::IoError& error) {
    Quillon::Debug::Log(error.what());  // as a server that can't be reached
  }
  co_return result;
}

}  // namespace

OnlineTimeManager::OnlineTimeManager(const OnlineTimeSettings& settings)
    : _timeoutInSeconds(settings.requestTimeoutInSeconds) {
  for (const std::string& address : settings.siteAddresses) {
    _services.push_back(std::make_shared<OnlineTimeHeaderService>(address));
  }
  if (!settings.worldTimeServer.empty()) {
    _services.push_back(std::make_shared<WorldTimeAPI>(settings.worldTimeServer));
  }
}

Engine::Task<FetchedTimeInformation> OnlineTimeManager::ForceFetchTime() {
  // Who joins a fetch that ends without a time goes on below and starts another.
  if (const Fetch running = _latest; running && !running.Done()) {
    if (FetchedTimeInformation shared = co_await running; shared.Time) co_return shared;
  }
  // The local copy stays with this fetch, even if another caller replaces _latest during the wait.
  const Fetch own = _latest = FetchFirstTime();
  const FetchedTimeInformation result = co_await own;
  Quillon::Debug::Log("Current Time: " + (result.Time ? result.Time->ToString() : "") + " from " +
                      result.Source);
  co_return result;
}

OnlineTimeManager::Fetch OnlineTimeManager::FetchFirstTime() {
  Engine::CancellationSource finished;
  std::vector<Fetch> pending;
  for (const auto& service : _services)
    pending.push_back(GetTimeAsync(service, finished.Token()));
  // Depends on the settings alone: servers that are configured but fail don't lead to the
  // platform's clock.
  if (pending.empty()) pending.push_back(AskTimeService(_timeoutInSeconds));

  while (!pending.empty()) {
    std::vector<Engine::Task<void>> endings;
    for (const Fetch& fetch : pending)
      endings.push_back(Engine::AsVoid(fetch));
    const std::size_t first = co_await Engine::First(std::move(endings));
    const FetchedTimeInformation result = pending[first].Result();
    if (result.Time) {
      // Ends the slower requests; GetTimeAsync catches their cancellation and returns without a
      // time.
      finished.Cancel();
      co_return result;
    }
    // The index fits pending because endings is rebuilt from it in the same order each round. If
    // the second of three ends empty, the third becomes the second.
    pending.erase(pending.begin() + static_cast<std::ptrdiff_t>(first));
  }
  co_return FetchedTimeInformation{{}, "No online time service returned a successful result."};
}

OnlineTimeManager::Fetch OnlineTimeManager::GetTimeAsync(std::shared_ptr<IOnlineTimeService> service,
                                                         Engine::CancellationToken token) const {
  FetchedTimeInformation result{{}, service->OnlineTimeUrl()};
  Engine::HttpRequest request;
  request.url = service->OnlineTimeUrl();
  request.timeout = _timeoutInSeconds;
  request.token = std::move(token);
  try {
    const Engine::HttpResponse response = co_await Engine::Http::Send(std::move(request));
    const auto time = response.Succeeded() ? service->OnlineTimeParser(response) : std::nullopt;
    if (time) result.Time = time->ToLocalTime();
  } catch (const Engine::CancelledError&) {
    // Another service was faster.
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogError("Error getting online time from " + result.Source + ": " + error.what());
  }
  co_return result;
}

}  // namespace Metagame
