#pragma once

#include <functional>

#include "eventservice/client/Event.h"
#include "eventservice/integration/ITervaskAdapter.h"

namespace EventService {

// For a game that tells no more than the framework knows.
class TervaskGeneralAdapter final : public ITervaskAdapter, public ITervaskGeneralAdapter {
 public:
  // The number of finished rounds stands in for the level.
  TervaskGeneralAdapter(TervaskBus& mediator, std::function<float()> getTotalEndGame,
                        EnvironmentProperties keys);

  void HandleClientInitExtended(const TervaskGeneralClientInitExtended& message) override;
  void HandleInAppPurchase(const TervaskGeneralInAppPurchase& message) override;
  void HandleRewardedVideo(const TervaskGeneralRewardedVideo& message) override;
  void HandleInterstitial(const TervaskGeneralInterstitial& message) override;
  void HandleAttribution(const TervaskGeneralAttribution& message) override;
  void HandleAdRevenue(const TervaskGeneralAdRevenue& message) override;
  void HandleMatchStart(const TervaskGeneralMatchStart& message) override;
  void HandleMatchEnd(const TervaskGeneralMatchEnd& message) override;

 private:
  std::function<float()> _getTotalEndGame;
};

}  // namespace EventService
