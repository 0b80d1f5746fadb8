/*
 * Declares the fast interstitial, which takes its loading and showing from AFastUnit and adds only
 * its creation and its own announcements.
 */
#pragma once

#include "ads/units/AFastUnit.h"

namespace Ads {

class FastInterstitialUnit final : public AFastUnit, public IInterstitialUnit {
 public:
  using AFastUnit::AFastUnit;

  static std::shared_ptr<IInterstitialUnit> Create(ClientCreation<IFullscreenAdClient> clientCreator,
                                                   CoreMediator mediator,
                                                   Engine::Callback<> defaultOnShowAction,
                                                   Engine::Callback<> defaultOnCloseAction);

 private:
  // These overrides are private because the base classes call them; callers use the interface that
  // Create returns.
  void HandleOnAdOpening() override;
  void HandleOnAdImpressionRecorded() override;
  void AnnounceClose(const CallbackActions& callbacks) override;
};

}  // namespace Ads
