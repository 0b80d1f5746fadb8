#pragma once

#include <map>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/flow/Task.h"
#include "presentation/shared/RewardsScreenOrigin.h"

namespace Screens {

class AmountTextAnimated;
class CoinsTargetAnimation;

// Lets earned coins fly to the coin counter of a screen. It only shows: they were granted before.
class CoinsAnimationController final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<CoinsAnimationController> {
 public:
  using Origin = Presentation::RewardsScreenOrigin;
  static constexpr const char* OnAddCoinAnimTrigger = "Add";

  Engine::Ref<AmountTextAnimated> amountTextAnimated;
  Engine::ObjectTemplate coinPrefab;
  Engine::Ref<Engine::SceneObject> coinsParent;
  float multipleCoinsAmount = 10;  // how many fly for any amount above 1
  float coinsSpawnRadius = 1;      // in widths of a coin
  float intervalBetweenCoins = 0.2f;
  Engine::Ref<Engine::SceneObject> debugStartingPosition;
  Origin debugTopHudCoinsTargetForTestAnimation = Origin::Home;

  // One counter a screen; a second one is an ArgumentError.
  void AddAnimationOrigin(Origin screenOrigin, CoinsTargetAnimation& targetAnimation);
  bool HasAnimationOrigin(Origin screenOrigin) const;  // without one nothing flies, and no callback runs

  // From a point in pixels. Ends with the flight of the last coin.
  Engine::Task<void> AnimateCoinsEarned(Origin screenOrigin, Engine::Vector3 startingPosition,
                                        int coinsAmount, Engine::Callback<> onFirstCoinReachTarget = {},
                                        Engine::Callback<> onComplete = {}, bool shortSound = false);
  void Test();

 private:
  Engine::Vector3 GetRandomPositionInRadius(Engine::Vector3 middle, const Engine::SceneObject& coin) const;

  std::map<Origin, Engine::Ref<CoinsTargetAnimation>> _animationReferences;
};

}  // namespace Screens
