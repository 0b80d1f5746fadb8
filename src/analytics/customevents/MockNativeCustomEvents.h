#pragma once

#include "analytics/customevents/Data.h"

namespace Quillon::CustomEvents {

// Takes the library's place when a migration is tried out: it counts, but neither saves nor sends.
class MockNativeCustomEvents final : public ICustomEventLibIosMig {
 public:
  void IncreaseEvent(CustomEventTrigger trigger, std::int64_t amount, bool checkEvents) override;
  CustomEvents::Data& Data() override { return _data; }
  void Save() override {}

  void PrintEventCounters(const std::string& extra) const;

 private:
  CustomEvents::Data _data;
};

}  // namespace Quillon::CustomEvents
