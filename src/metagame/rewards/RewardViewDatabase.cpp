/*
 * Finds the look of a reward by a text key made from its item ids. Init() must run first, or
 * lookups find only the fallback.
 */
#include "metagame/rewards/RewardViewDatabase.h"

#include "framework/Debug.h"

namespace Metagame {

void RewardViewDatabase::Init() {
  // Also drops the fallbacks that lookups have stored.
  _byCombo.clear();
  for (const auto& entry : m_RewardPrefabs) {
    const std::string combo = GetStringCombo(entry->RewardIds);
    Quillon::Debug::Log("KEY IS : " + combo);
    if (!_byCombo.emplace(combo, entry).second) {
      throw Engine::ArgumentError("An item with the same key has already been added. Key: " + combo);
    }
  }
}

// A limited "coins" followed by an unlimited "lives" gives "coins_Falselives_True", so the order
// counts.
std::string RewardViewDatabase::GetStringCombo(const std::vector<Engine::Record<InventoryItemId>>& itemIds) {
  std::string combo;
  for (const auto& id : itemIds)
    combo += id->ItemId + (id->IsUnlimited ? "_True" : "_False");
  return combo;
}

const RewardAssetReferenceScriptable& RewardViewDatabase::GetRewardPrefabFor(
    const std::vector<RewardContents>& lines) {
  std::vector<Engine::Record<InventoryItemId>> ids;
  for (const RewardContents& line : lines)
    ids.push_back(line.ItemIdToReward);
  const std::string combo = GetStringCombo(ids);
  if (const auto entry = _byCombo.find(combo); entry != _byCombo.end()) return *entry->second;

  // Only a reward of fewer than two lines is reported; unknown combinations take the fallback
  // quietly.
  if (ids.size() < 2) {
    Quillon::Debug::LogHandledException(
        {std::make_exception_ptr(Engine::KeyNotFoundError(combo)), "A reward has no view"});
  }
  // Stored under the key, so the same miss is reported once until the next Init().
  return *(_byCombo[combo] = fallback);
}

}  // namespace Metagame
