/*
 * Looks up a theme's steps by type and derives its title key from the record's name.
 */
#include "liveops/renovation/RenovateEventContent.h"

#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"

namespace LiveOps {

// Types count from 1, so type 1 is the first entry. Type 0 or one past the list is logged by its
// position and gives null, which callers have to check.
const RenovateStep* RenovateEventConfiguration::GetStep(int stepIndex) const {
  if (stepIndex >= 1 && stepIndex <= std::ssize(steps))
    return &steps[static_cast<std::size_t>(stepIndex - 1)];
  Quillon::Debug::LogError(Engine::Text::Format("Step {0} not found", stepIndex - 1));
  return nullptr;
}

std::string RenovateEventContent::EventTitleKey() const {
  return Engine::Text::ToLower(recordName, Engine::Culture::Invariant());
}

Engine::Image RenovateEventContent::GetSprite(int stepIndex) const {
  const RenovateStep* step = eventConfiguration.GetStep(stepIndex);
  return step ? step->icon : Engine::Image();
}

}  // namespace LiveOps
