#pragma once

#include "liveops/renovation/RenovateEvents.h"

namespace LiveOps {

// Chooses among the normal themes. An index is the number of themes that have been picked so far.
class IRenovateEventPicker {
 public:
  virtual ~IRenovateEventPicker() = default;
  virtual int Version() const = 0;
  virtual std::string GetEventName(int index, const RenovateEvents& events) = 0;  // empty when there is none
  virtual void Migrate(int oldVersion, int currentEventIndex, const RenovateEvents& events) = 0;
};

// The theme that was never shown, or longest ago. The preferences hold each theme's latest pick.
class RenovateEventPickerLowestViewCount final : public IRenovateEventPicker {
 public:
  int Version() const override { return 1; }
  std::string GetEventName(int index, const RenovateEvents& events) override;
  void Migrate(int oldVersion, int currentEventIndex, const RenovateEvents& events) override;
};

}  // namespace LiveOps
