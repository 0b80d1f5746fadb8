/*
 * Publishes the player's engagement group as an analytics user property, chosen by the level
 * reached. A configuration update with groups replaces the whole list and evaluates it, and a won
 * level evaluates it again. While a custom engagement is set, it is published instead and the
 * group is left as it was.
 */
#include "metagame/segmentation/EngagementLevelController.h"

#include <algorithm>

#include "analytics/Analytics.h"
#include "metagame/DataManager.h"
#include "metagame/config/RemoteRecord.h"
#include "metagame/events/LoomwickEventsManager.h"

namespace Metagame {

void EngagementLevelController::UpdateFromRemoteConfig() {
  if (const auto hub = LoomwickEventsManager::Get()) {
    // Subscribed before the record is read, because the method returns early when there are no
    // groups.
    hub->OnLevelWonStarsEvent.AddOnce(this, &EngagementLevelController::OnLevelWon);
  }
  auto groups = ReadRemoteRecord<std::vector<LevelSegmentation>>(RcKey);
  if (!groups || groups->empty()) return;
  _levelGroups = std::move(*groups);
  UpdateUserProperty();
}

void EngagementLevelController::UpdateUserProperty() {
  if (!_customEngagement.empty()) {
    Analytics::Analytics::SetUserProperty(UserPropertyId, _customEngagement);
    return;
  }
  const auto data = DataManager::Get();
  if (!data) return;
  // The search runs from the back and relies on the rising order: with groups starting at 1, 10
  // and 50, level 12 fails 50 and takes 10.
  const auto group = std::find_if(
      _levelGroups.rbegin(), _levelGroups.rend(),
      [&](const LevelSegmentation& one) { return one.startingLevel <= data->GlobalLevelIndex(); });
  if (group == _levelGroups.rend() || group->engagement.empty() || group->engagement == _groupName) return;
  _groupName = group->engagement;
  Analytics::Analytics::SetUserProperty(UserPropertyId, _groupName);
}

void EngagementLevelController::SetCustomUserEngagement(const std::string& customEngagement) {
  _customEngagement = customEngagement;
  Analytics::Analytics::SetUserProperty(UserPropertyId, _customEngagement);
}

}  // namespace Metagame
