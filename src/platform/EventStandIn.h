#pragma once

#include "platform/EventParameter.h"
#include "platform/StandIn.h"

namespace Platform {

struct RecordedEvent {
  std::string name;
  EventParameters parameters;

  // A value as text, numbers in their shortest form; empty when there is no such parameter.
  std::string TextOf(const std::string& parameter) const;
  std::string ToString() const;  // level_end(level="3", coins=20)
};

// Base of the stand-ins of analytics services: it keeps the events that the real one would upload.
class EventStandIn : public StandIn {
 public:
  using StandIn::StandIn;

  std::vector<RecordedEvent> events;  // the latest few thousand

  std::vector<std::string> EventNames() const;
  int CountEvents(const std::string& name) const;
  const RecordedEvent& LastEvent(const std::string& name) const;  // throws KeyNotFoundError
};

}  // namespace Platform
