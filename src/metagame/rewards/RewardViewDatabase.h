#pragma once

#include <map>
#include <string>
#include <vector>

#include "metagame/rewards/BaseReward.h"
#include "metagame/rewards/RewardAssetReferenceScriptable.h"

namespace Metagame {

// A designer record: the look of every reward, found by the ids of its lines.
class RewardViewDatabase {
 public:
  std::vector<Engine::Record<RewardAssetReferenceScriptable>> m_RewardPrefabs;
  Engine::Record<RewardAssetReferenceScriptable> fallback;  // a gift, for several items at once

  void Init();  // two entries for the same ids are an ArgumentError
  static std::string GetStringCombo(const std::vector<Engine::Record<InventoryItemId>>& itemIds);
  // Several lines without an entry get the fallback; so does a single one, which is reported once.
  const RewardAssetReferenceScriptable& GetRewardPrefabFor(const std::vector<RewardContents>& lines);

 private:
  std::map<std::string, Engine::Record<RewardAssetReferenceScriptable>> _byCombo;
};
BOOST_DESCRIBE_STRUCT(RewardViewDatabase, (), (m_RewardPrefabs, fallback))

}  // namespace Metagame
