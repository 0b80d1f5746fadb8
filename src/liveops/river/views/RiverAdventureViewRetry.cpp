/*
 * Shows the time left until the next adventure and keeps banner and MREC ads away meanwhile.
 * OnShow sets the ban and the close button's handler lifts it, so the two must stay paired.
 */
#include "liveops/river/views/RiverAdventureViewRetry.h"

#include "ads/AdVisibilityBanManager.h"
#include "liveops/river/RiverAdventureController.h"
#include "presentation/localization/CountdownText.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

void RiverAdventureViewRetry::OnCreate() {
  PanelWithBackground::OnCreate();
  closeButton->onClick.Add(this, [this] {
    BanAds(false);
    HidePanel();
  });
}

void RiverAdventureViewRetry::OnShow() {
  BanAds(true);
  ShowPanel();
}

void RiverAdventureViewRetry::Update() {
  using namespace Brisoka::Localization;
  if (!parentCanvas->Enabled()) return;
  // Once the controller no longer asks for a wait, an open panel changes from the countdown to
  // "Now".
  timerText->text = controller->ShouldShowRetryPanel()
                        ? Helpers::CountdownText::Of(controller->RetryTimeRemaining(),
                                                     Helpers::CountdownStyle::DaysToSeconds)
                        : Core::LocalizationController::Get("lwk_river_now", "Now");
}

void RiverAdventureViewRetry::BanAds(bool ban) const {
  // The same _ban goes in both times, so lifting it ends this view's own ban.
  Ads::AdVisibilityBanManager::SetOnBannerAndMrec(_ban, ban);
}

}  // namespace LiveOps
