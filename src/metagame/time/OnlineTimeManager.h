#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/flow/Task.h"
#include "metagame/time/OnlineTimeServices.h"

namespace Metagame {

// A designer record. Without any address the platform tells the time.
struct OnlineTimeSettings {
  int requestTimeoutInSeconds = 30;
  std::vector<std::string> siteAddresses;
  std::string worldTimeServer;
};
BOOST_DESCRIBE_STRUCT(OnlineTimeSettings, (), (requestTimeoutInSeconds, siteAddresses, worldTimeServer))

struct FetchedTimeInformation {
  std::optional<Engine::DateTime> Time;  // local
  std::string Source;                    // who told it, or why nobody did
};

// Asks all services at once and takes the first time that one of them tells.
class OnlineTimeManager {
 public:
  explicit OnlineTimeManager(const OnlineTimeSettings& settings);

  // Never fails. While a fetch is under way its time is shared.
  Engine::Task<FetchedTimeInformation> ForceFetchTime();

 private:
  using Fetch = Engine::Task<FetchedTimeInformation>;

  Fetch FetchFirstTime();
  Fetch GetTimeAsync(std::shared_ptr<IOnlineTimeService> service, Engine::CancellationToken token) const;

  std::vector<std::shared_ptr<IOnlineTimeService>> _services;
  int _timeoutInSeconds;
  Fetch _latest;
};

}  // namespace Metagame
