#include "ads/AdVisibilityBanManager.h"

#include <algorithm>
#include <map>

#include "engine/base/Run.h"
#include "framework/Debug.h"

namespace Ads {

namespace {

// The address only tells bans apart and is never followed: its owner may be gone.
struct StandingBan {
  const AdVisibilityBan* identity;
  std::string reason;
};

struct BanRegistry {
  std::map<QZAdType, std::vector<StandingBan>> standing;
  AdVisibilityBanManager::BanEvent added, removed;
};

Engine::RunLocal<BanRegistry> banRegistry;

}  // namespace

AdVisibilityBanManager::BanEvent& AdVisibilityBanManager::OnVisibilityBanAdded() {
  return banRegistry->added;
}

AdVisibilityBanManager::BanEvent& AdVisibilityBanManager::OnVisibilityBanRemoved() {
  return banRegistry->removed;
}

bool AdVisibilityBanManager::HasBan(QZAdType adType, const AdVisibilityBan& ban) {
  const auto& bans = banRegistry->standing[adType];
  return std::any_of(bans.begin(), bans.end(), [&](const StandingBan& one) { return one.identity == &ban; });
}

bool AdVisibilityBanManager::AddBan(QZAdType adType, const AdVisibilityBan& ban) {
  if (HasBan(adType, ban)) return false;
  banRegistry->standing[adType].push_back({&ban, ban.BanReason});
  banRegistry->added(adType, ban);
  return true;
}

bool AdVisibilityBanManager::RemoveBan(QZAdType adType, const AdVisibilityBan& ban) {
  if (!std::erase_if(banRegistry->standing[adType],
                     [&](const StandingBan& one) { return one.identity == &ban; }))
    return false;
  banRegistry->removed(adType, ban);
  return true;
}

void AdVisibilityBanManager::SetOnBannerAndMrec(const AdVisibilityBan& ban, bool stands) {
  for (const QZAdType type : {QZAdType::Banner, QZAdType::MediumRect})
    stands ? AddBan(type, ban) : RemoveBan(type, ban);
}

void AdVisibilityBanManager::RemoveAllBans(QZAdType adType) {
  auto& bans = banRegistry->standing[adType];
  for (const StandingBan& ban : std::vector(bans)) {
    if (std::erase_if(bans, [&](const StandingBan& one) { return one.identity == ban.identity; })) {
      banRegistry->removed(adType, AdVisibilityBan(ban.reason));
    }
  }
}

bool AdVisibilityBanManager::CanBeShown(QZAdType adType) {
  return banRegistry->standing[adType].empty();
}

std::vector<std::string> AdVisibilityBanManager::BanReasons(QZAdType adType) {
  std::vector<std::string> reasons;
  for (const StandingBan& ban : banRegistry->standing[adType])
    reasons.push_back(ban.reason);
  return reasons;
}

void AdVisibilityBanManager::LogBanReasonsForType(QZAdType adType) {
  for (const std::string& reason : BanReasons(adType))
    Quillon::Debug::Log("[QzAds] Not showing ad because : " + reason);
}

}  // namespace Ads
