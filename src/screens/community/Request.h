#pragma once

#include <string>
#include <vector>

#include "engine/values/DateTime.h"

namespace LiveRequestsSystem {

// Somebody asks the community for lives. Shared by its views.
struct Request {
  bool IsActive = false;  // from the first update after its start on
  std::string Name;
  Engine::DateTime StartDateTime, EndDateTime;
  std::vector<int> BotResponsesInSecondsSinceStart;  // ascending
  int ValidatedBotResponsesCount = 0;                // those that have arrived
  bool UserResponded = false;
  bool ForceUpdate = false;  // the next update announces it, changed or not

  int GetTheNumberOfResponses() const { return ValidatedBotResponsesCount + (UserResponded ? 1 : 0); }
};

}  // namespace LiveRequestsSystem
