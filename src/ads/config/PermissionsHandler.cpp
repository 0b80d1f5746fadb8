/*
 * Works out which kinds of advertisement are allowed, narrowing step by step: first by which units
 * have an id, then by the player's VIP status and items.
 */
#include "ads/config/PermissionsHandler.h"

#include "framework/storage/InventoryExtensions.h"

namespace Ads {

AdsPermissions PermissionsHandler::GetAdsPermissions(const Quillon::IInventory* inventory,
                                                     const Store::IVip* vip, const AdsConfig* adsConfig) {
  // With no config there are no ids to judge by, so everything is allowed and the player's items
  // are not looked at.
  if (!adsConfig) return {true, true, true, true};
  AdsPermissions allowed{.IsFooterAllowed = !adsConfig->FooterUnitId.empty(),
                         .IsMrecAllowed = !adsConfig->MrecUnitId.empty(),
                         .IsInterstitialAllowed = !adsConfig->InterstitialUnitId.empty(),
                         .IsRewardedAllowed = !adsConfig->RewardedUnitId.empty()};
  // From here on the items are needed; without them the ids alone decide.
  if (!inventory) return allowed;

  using Items = Quillon::InventoryAdsExtension;
  const bool isVip = vip && vip->IsActive();
  const bool open = !isVip && !Items::HasNoAdsItem(*inventory);
  // The &= can only take a permission away: a footer without an id stays off whatever the player
  // owns.
  allowed.IsFooterAllowed &= open && !Items::HasNoFootersItem(*inventory);
  allowed.IsMrecAllowed &= open && !Items::HasNoMrecsItem(*inventory);
  allowed.IsInterstitialAllowed &= open && !Items::HasNoInterstitialsItem(*inventory);
  // Leaves out open, so an active VIP who also owns the no-ads item can still watch rewarded
  // videos.
  allowed.IsRewardedAllowed &= !Items::HasNoRewardedItem(*inventory);
  return allowed;
}

}  // namespace Ads
