/*
 * Joins the game's wish for a banner with the bans in force. Show records the wish and Hide clears
 * it, while a ban goes through SoftHide and leaves it. When a ban is removed, a banner still
 * wanted is shown again through Show, which checks what is allowed anew. The listeners hear of
 * real changes only, as the unit reports them.
 */
#include "ads/wrappers/ABannerAd.h"

#include "framework/Guarded.h"

namespace Ads {

using Quillon::Guarded;
using Quillon::LogFailure;

void ABannerAd::Initialize(std::shared_ptr<IBannerUnit> unit) {
  _unit = std::move(unit);
  AdVisibilityBanManager::OnVisibilityBanAdded().AddOnce(this, &ABannerAd::OnVisibilityBanAdded);
  AdVisibilityBanManager::OnVisibilityBanRemoved().AddOnce(this, &ABannerAd::OnVisibilityBanRemoved);
  // The units take some frames to change, and bans weren't heard meanwhile.
  IsAdUnitAllowedToBeShown() ? ShowAdUnitIfItWantsToBeShown() : SoftHide();
}

void ABannerAd::Cleanup() {
  // Clears the wish too, so after a cleanup the game has to ask for the banner again.
  Hide();
  AdVisibilityBanManager::OnVisibilityBanAdded().Remove(this, &ABannerAd::OnVisibilityBanAdded);
  AdVisibilityBanManager::OnVisibilityBanRemoved().Remove(this, &ABannerAd::OnVisibilityBanRemoved);
}

bool ABannerAd::Show() {
  // Set before the checks: a request refused by a ban or for want of a unit is made good later.
  _unitWantsToBeShown = true;
  // Also false when the unit was visible already, so OnAdShown isn't raised twice for one
  // appearance.
  if (!IsAdUnitAllowedToBeShown() || !_unit || !_unit->SetVisibility(true)) return false;
  Guarded<LogFailure>("Error invoking `OnAdShown` of " + _kind + " ad", OnAdShown);
  return true;
}

bool ABannerAd::ShowOnTop() {
  // The position is set even if the banner may not be shown now.
  if (_unit) _unit->SetPositionToTop();
  return Show();
}

bool ABannerAd::ShowOnBottom() {
  if (_unit) _unit->SetPositionToBottom();
  return Show();
}

void ABannerAd::ShowAdUnitIfItWantsToBeShown() {
  if (_unitWantsToBeShown) Show();
}

void ABannerAd::Hide() {
  _unitWantsToBeShown = false;
  SoftHide();
}

void ABannerAd::SoftHide() {
  if (_unit && _unit->SetVisibility(false))
    Guarded<LogFailure>("Error invoking `OnAdHidden` of " + _kind + " ad", OnAdHidden);
}

void ABannerAd::OnVisibilityBanAdded(QZAdType adType, const AdVisibilityBan&) {
  if (adType == AdType()) SoftHide();
}

void ABannerAd::OnVisibilityBanRemoved(QZAdType adType, const AdVisibilityBan&) {
  if (adType == AdType()) ShowAdUnitIfItWantsToBeShown();
}

}  // namespace Ads
