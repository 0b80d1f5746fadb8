/*
 * Keeps the running count for one kind of token during an attempt. Counts are stored in tokens,
 * and the multiplier is applied only when a worth is read, so collecting and reading can alternate
 * freely. Name, priority and icons are looked up in the shared record.
 */
#pragma once

#include <memory>
#include <string>

#include "metagame/collectables/Collectable.h"
#include "metagame/collectables/CollectableGameplayData.h"

namespace Metagame {

// One kind of collectable, with one of its icons, in one attempt at a level.
class CollectableData {
 public:
  // Starts a fresh count at zero. The record is dereferenced here for its LosableItem, so
  // `data.Collectable` must be set.
  explicit CollectableData(const CollectableGameplayData& data)
      : CollectableData(data.IconVariationIndex, data.Collectable, data.AmountToInstantiate, 0,
                        data.AmountMultiplier, data.Collectable->LosableItem) {}
  // `collectedAmount` is in tokens. Passing another object's AmountCollected() would multiply
  // twice: 3 tokens at multiplier 2 are worth 6, and would then read as 12.
  CollectableData(int iconVariationIndex, Engine::Record<Collectable> collectable, int amount,
                  int collectedAmount, int amountMultiplier, bool losableItem)
      : startingAmount(amount),
        losableItem(losableItem),
        IconVariationIndex(iconVariationIndex),
        _kind(collectable.Get()),
        _amountCollected(collectedAmount),
        _multiplier(amountMultiplier) {}

  int startingAmount;  // how many pieces of the level carry one
  bool losableItem;
  int IconVariationIndex;

  int StartingAmountWithMultiplier() const { return startingAmount * _multiplier; }
  int AmountCollected() const { return _amountCollected * _multiplier; }  // their worth
  void CollectAmount(int amount) { _amountCollected += amount; }          // tokens

  const std::string& Name() const { return _kind->recordName; }
  int Priority() const { return _kind->priority; }
  Engine::Image Icon() const { return _kind->Icon(IconVariationIndex); }
  Engine::Image GameplayIcon() const { return _kind->gameplayIcon; }  // on the piece; may be none
  Engine::Image GroupIcon() const { return _kind->groupIcon; }
  Engine::Record<Collectable> GetCollectableScriptable() const { return _kind; }
  // Compares the record's identity; neither its name nor the icon variation counts.
  bool IsSameCollectable(const Engine::Record<Collectable>& kind) const { return kind.Get() == _kind; }

  // The copy has its own counts but shares the kind's record.
  CollectableData CreateClone() const { return *this; }
  std::string ToString() const;

 private:
  std::shared_ptr<Collectable> _kind;
  int _amountCollected, _multiplier;
};

}  // namespace Metagame
