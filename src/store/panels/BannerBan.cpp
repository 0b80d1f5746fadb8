/*
 * Puts a panel's visibility ban on the ad types and takes it off again. Both types share one ban
 * object, and Remove lifts both, whichever way the ban was added.
 */
#include "store/panels/BannerBan.h"

#include "ads/AdVisibilityBanManager.h"

namespace Store {

using Ads::AdVisibilityBanManager;
using Quillon::QZAdType;

void BannerBan::Add() const {
  AddForMediumRectangleOnly();
  AdVisibilityBanManager::AddBan(QZAdType::Banner, _ban);
}

void BannerBan::AddForMediumRectangleOnly() const {
  AdVisibilityBanManager::AddBan(QZAdType::MediumRect, _ban);
}

void BannerBan::Remove() const {
  AdVisibilityBanManager::RemoveBan(QZAdType::MediumRect, _ban);
  AdVisibilityBanManager::RemoveBan(QZAdType::Banner, _ban);
}

}  // namespace Store
