/*
 * Keeps for each kind of advertisement a list of pointers to its standing bans, in the order they
 * were added; a kind can be shown while its list is empty. A change is made first and then told to
 * the listeners, and a call that changes nothing tells nobody. A ban that is destroyed during a
 * run takes itself out of every list, so that no pointer to it is left.
 */
#include "ads/AdVisibilityBanManager.h"

#include <algorithm>
#include <map>

#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"

namespace Ads {

namespace {

struct BanRegistry {
  std::map<QZAdType, std::vector<const AdVisibilityBan*>> standing;
  AdVisibilityBanManager::BanEvent added, removed;
};

Engine::RunLocal<BanRegistry> banRegistry;

}  // namespace

AdVisibilityBan::~AdVisibilityBan() {
  if (!Engine::Run::Exists()) return;
  // By number: the rectangle before the footer, which it would only chase away again.
  for (auto& [adType, bans] : banRegistry->standing) {
    // The erasing comes first in the test, so the pointer goes even while the game quits; only the
    // news is withheld.
    if (std::erase(bans, this) && !Engine::Application::Current().IsQuitting())
      Quillon::TellAll("A listener failed when a ban ended", banRegistry->removed, adType, *this);
  }
}

AdVisibilityBanManager::BanEvent& AdVisibilityBanManager::OnVisibilityBanAdded() {
  return banRegistry->added;
}

AdVisibilityBanManager::BanEvent& AdVisibilityBanManager::OnVisibilityBanRemoved() {
  return banRegistry->removed;
}

bool AdVisibilityBanManager::HasBan(QZAdType adType, const AdVisibilityBan& ban) {
  return std::ranges::count(banRegistry->standing[adType], &ban) > 0;
}

bool AdVisibilityBanManager::AddBan(QZAdType adType, const AdVisibilityBan& ban) {
  // The same object stands once at most, so a single removal lifts it however often it was added.
  if (HasBan(adType, ban)) return false;
  banRegistry->standing[adType].push_back(&ban);
  banRegistry->added(adType, ban);
  return true;
}

bool AdVisibilityBanManager::RemoveBan(QZAdType adType, const AdVisibilityBan& ban) {
  if (!std::erase(banRegistry->standing[adType], &ban)) return false;
  banRegistry->removed(adType, ban);
  return true;
}

void AdVisibilityBanManager::SetOnBannerAndMrec(const AdVisibilityBan& ban, bool stands) {
  for (const QZAdType type : {QZAdType::Banner, QZAdType::MediumRect})
    Set(type, ban, stands);
}

void AdVisibilityBanManager::RemoveAllBans(QZAdType adType) {
  // Goes over a copy, because RemoveBan erases from the list itself.
  for (const AdVisibilityBan* ban : std::vector(banRegistry->standing[adType]))
    RemoveBan(adType, *ban);
}

bool AdVisibilityBanManager::CanBeShown(QZAdType adType) {
  // The lookup makes an empty list for a kind not seen before, so that kind can be shown.
  return banRegistry->standing[adType].empty();
}

std::vector<std::string> AdVisibilityBanManager::BanReasons(QZAdType adType) {
  std::vector<std::string> reasons;
  for (const AdVisibilityBan* ban : banRegistry->standing[adType])
    reasons.push_back(ban->BanReason);
  return reasons;
}

void AdVisibilityBanManager::LogBanReasonsForType(QZAdType adType) {
  for (const std::string& reason : BanReasons(adType))
    Quillon::Debug::Log("[QzAds] Not showing ad because : " + reason);
}

}  // namespace Ads
