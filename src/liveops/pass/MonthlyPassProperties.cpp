#include "liveops/pass/MonthlyPassProperties.h"

#include <optional>

#include "engine/storage/Json.h"
#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "metagame/config/MissingRemoteValue.h"

namespace LiveOps {

Metagame::Rewards MonthlyPassReward::Items() const {
  Metagame::Rewards items;
  for (const Metagame::RewardContents& line : reward.RewardContents)
    items.push_back({{line}});
  return items;
}

int MonthlyPassProperties::GetTierCost(int tierIndex) const {
  return tierIndex >= 0 && tierIndex < TierCount() ? tiers[tierIndex].tierCost : 0;
}

void MonthlyPassProperties::UpdateFromRemoteConfig() {
  const Quillon::RemoteConfig& remote = Quillon::RemoteConfig::Instance();
  if (!remote.HasValue(MonthlyPassRcKey)) {
    return Quillon::Debug::LogError(Metagame::MissingRemoteValue(MonthlyPassRcKey));
  }
  try {
    const std::string text = remote.GetString(MonthlyPassRcKey);
    const auto data = Engine::Json::Read<std::optional<MonthlyPassRcData>>(text.empty() ? "null" : text);
    if (!data) return;
    isEnabled = data->Enabled;
    minimumLevel = data->ActivationLevel;
  } catch (const std::exception& error) {
    Quillon::Debug::LogError(std::string("Error while parsing MonthlyPassRcData: ") + error.what());
  }
}

}  // namespace LiveOps
