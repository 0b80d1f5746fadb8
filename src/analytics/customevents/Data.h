#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "analytics/customevents/ICustomEventLib.h"
#include "engine/base/OrderedMap.h"
#include "engine/values/DateTime.h"

namespace Quillon::CustomEvents {

// What can be rescued of a saved record whose dates no longer read.
struct PartialData {
  std::vector<std::string> WaitingToBeSentEvents;  // until the services are ready
  std::vector<std::string> TriggeredConditions;    // never sent again
  Engine::OrderedMap<CustomEventTrigger, std::int64_t> Events;

  std::int64_t CountOf(CustomEventTrigger trigger) const {
    return Events.contains(trigger) ? Events.at(trigger) : 0;
  }
  void Increase(CustomEventTrigger trigger, std::int64_t amount) {
    constexpr std::int64_t most = 1'000'000'000'000;  // a damaged count must not run over
    Events[trigger] = std::clamp(CountOf(trigger), -most, most) + std::clamp(amount, -most, most);
  }
  bool IsWaiting(const std::string& name) const {
    return std::ranges::count(WaitingToBeSentEvents, name) > 0;
  }
  bool IsTriggered(const std::string& name) const {
    return std::ranges::count(TriggeredConditions, name) > 0;
  }
  void MarkTriggered(const std::string& name) {
    if (!IsTriggered(name)) TriggeredConditions.push_back(name);
  }
};
BOOST_DESCRIBE_STRUCT(PartialData, (), (WaitingToBeSentEvents, TriggeredConditions, Events))

// The library's saved record; a new one begins today.
struct Data : PartialData {
  Data() { Events[CustomEventTrigger::DailySession] = 1; }
  explicit Data(PartialData rescued) : PartialData(std::move(rescued)) {}

  Engine::DateTime InstalationDate = Engine::DateTime::UtcNow();  // spelled as it is stored
  Engine::DateTime DailySessionTimeStamp = InstalationDate;       // the last launch or level that began a day
};
BOOST_DESCRIBE_STRUCT(Data, (PartialData), (InstalationDate, DailySessionTimeStamp))

// What a migrator needs of the library.
class ICustomEventLibIosMig {
 public:
  virtual ~ICustomEventLibIosMig() = default;
  virtual void IncreaseEvent(CustomEventTrigger trigger, std::int64_t amount, bool checkEvents) = 0;
  virtual CustomEvents::Data& Data() = 0;
  virtual void Save() = 0;
};

}  // namespace Quillon::CustomEvents
