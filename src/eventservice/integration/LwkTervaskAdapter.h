#pragma once

#include "eventservice/client/Event.h"
#include "eventservice/integration/ITervaskAdapter.h"

namespace EventService {

// For a game with our meta-game, which reports levels, purchases and advertisements itself.
class LwkTervaskAdapter final : public ITervaskAdapter, public ITervaskSpecialAdapter {
 public:
  LwkTervaskAdapter(TervaskBus& mediator, EnvironmentProperties keys);

  // Milliseconds since the last call, 0 at the first: each message that carries the time uses it up.
  static std::int64_t GetAndUpdateUserEngagementTime();

  void HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) override;
  void HandleInAppPurchase(const TervaskSpecialInAppPurchase& message) override;
  void HandleRewardedVideo(const TervaskSpecialRewardedVideo& message) override;
  void HandleAttribution(const TervaskGeneralAttribution& message) override;
  void HandleAdRevenue(const TervaskSpecialAdRevenue& message) override;
  void HandleMatchStart(const TervaskSpecialMatchStart& message) override;
  void HandleMatchEnd(const TervaskSpecialMatchEnd& message) override;
  void HandleChallengeStart(const TervaskSpecialChallengeStart& message) override;
  void HandleChallengeEnd(const TervaskSpecialChallengeEnd& message) override;
};

}  // namespace EventService
