#include "ads/AdVisibilityBanManager.h"

#include <map>
#include <set>

#include "ads/AdVisibilityBan.h"
#include "engine/base/Run.h"

namespace Ads {

namespace {

std::set<const AdVisibilityBan*>& BansOn(Quillon::QZAdType adType) {
  static Engine::RunLocal<std::map<Quillon::QZAdType, std::set<const AdVisibilityBan*>>> bans;
  return (*bans)[adType];
}

}  // namespace

bool AdVisibilityBanManager::AddBan(Quillon::QZAdType adType, const AdVisibilityBan& ban) {
  return BansOn(adType).insert(&ban).second;
}

bool AdVisibilityBanManager::RemoveBan(Quillon::QZAdType adType, const AdVisibilityBan& ban) {
  return BansOn(adType).erase(&ban) > 0;
}

bool AdVisibilityBanManager::CanBeShown(Quillon::QZAdType adType) {
  return BansOn(adType).empty();
}

}  // namespace Ads
