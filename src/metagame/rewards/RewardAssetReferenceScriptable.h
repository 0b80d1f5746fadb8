/*
 * Ties a list of item ids to the icon and the template that show it. Icon() is virtual, so a
 * record can choose its picture when asked.
 */
#pragma once

#include <vector>

#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "metagame/inventory/InventoryItemId.h"
#include "metagame/rewards/IWeeklyTokenSource.h"

namespace Metagame {

// A designer record: how rewards with these ids, in this order, look.
struct RewardAssetReferenceScriptable {
  // RewardViewDatabase builds its key from these, so the same ids in another order are another
  // entry.
  std::vector<Engine::Record<InventoryItemId>> RewardIds;
  Engine::Image icon;
  Engine::ObjectTemplate rewardViewPrefab;  // carries a RewardView

  virtual ~RewardAssetReferenceScriptable() = default;
  virtual Engine::Image Icon() const { return icon; }
};
BOOST_DESCRIBE_STRUCT(RewardAssetReferenceScriptable, (), (RewardIds, icon, rewardViewPrefab))

struct DoubleWeeklyTokenRewardAssetReferenceScriptable final : RewardAssetReferenceScriptable {
  // Asked anew each time, so a source that appears later is still used.
  Engine::Image Icon() const override { return IWeeklyTokenSource::SpriteOr(icon); }
};
// Naming the base brings in its three described fields.
BOOST_DESCRIBE_STRUCT(DoubleWeeklyTokenRewardAssetReferenceScriptable, (RewardAssetReferenceScriptable), ())

}  // namespace Metagame
