/*
 * Declares the fast rewarded unit, which adds a step before the show, its opening event and the
 * reward decision to AFastUnit.
 */
#pragma once

#include "ads/units/AFastUnit.h"

namespace Ads {

class FastRewardedUnit final : public AFastUnit, public IRewardedUnit {
 public:
  using AFastUnit::AFastUnit;

  // Its clients are rewarded ones.
  static std::shared_ptr<IRewardedUnit> Create(ClientCreation<IFullscreenAdClient> clientCreator,
                                               CoreMediator mediator, Engine::Callback<> defaultOnShowAction,
                                               Engine::Callback<> defaultOnCloseAction);

  // No revenue is tracked here, so both answers are a constant 0, whatever has been shown.
  std::int64_t CurrentAdRevenue() const override { return 0; }
  std::int64_t PreviousAdRevenue() const override { return 0; }

 private:
  void BeforeShow() override;
  void HandleOnAdOpening() override;
  void AnnounceClose(const CallbackActions& callbacks) override;
};

}  // namespace Ads
