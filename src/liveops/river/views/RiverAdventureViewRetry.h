/*
 * Declares the waiting panel, to be opened with OnShow rather than ShowPanel, since only OnShow
 * sets the ad ban.
 */
#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"

namespace LiveOps {

class RiverAdventureController;

// Counts down to the next adventure.
class RiverAdventureViewRetry final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<RiverAdventureController> controller;
  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<Engine::Label> timerText;

  void OnCreate() override;
  void Update() override;
  // Goes through the button, so that its handler also lifts the ad ban.
  void OnBackButtonPressed() override { closeButton->Click(); }
  void OnShow();

 private:
  void BanAds(bool ban) const;

  const Ads::AdVisibilityBan _ban{"River Adventure View Retry"};
};

}  // namespace LiveOps
