#include "liveops/wheel/FortuneWheelProperties.h"

#include <algorithm>

#include "engine/storage/Json.h"
#include "framework/Debug.h"
#include "framework/RemoteConfig.h"
#include "metagame/config/MissingRemoteValue.h"

namespace LiveOps {

const Metagame::BaseReward& FortuneWheelSlotReward::After(int wins) const {
  const int step = std::min(wins, static_cast<int>(increasedRewards.size()));
  return step > 0 ? increasedRewards[step - 1] : baseReward;
}

void FortuneWheelProperties::UpdateFromRemoteConfig() {
  if (!Quillon::RemoteConfig::Instance().HasValue(FortuneWheelRcKey)) {
    return Quillon::Debug::LogError(Metagame::MissingRemoteValue(FortuneWheelRcKey));
  }
  try {
    const std::string text = Quillon::RemoteConfig::Instance().GetString(FortuneWheelRcKey);
    const auto remote = Engine::Json::Read<std::optional<FortuneWheelRcData>>(text);
    if (!remote) return;
    isEnabled = remote->Enabled;
    minimumLevel = remote->ActivationLevel;
  } catch (const Engine::Error& error) {
    Quillon::Debug::LogError(std::string("Error while parsing FortuneWheelRcData: ") + error.what());
  }
}

}  // namespace LiveOps
