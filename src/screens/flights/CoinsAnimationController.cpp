/*
 * Sends a stream of coins from a point to the counter registered for a screen. Each coin is a
 * fresh instance that supplies its own paused flight, and one sequence starts these flights at
 * fixed intervals. The first arrival makes the counter react and runs the caller's callback; the
 * completion callback waits for the whole stream. A counter must be registered before coins are
 * sent to its screen.
 */
#include "screens/flights/CoinsAnimationController.h"

#include <cmath>

#include "engine/base/EnumName.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/flights/AmountTextAnimated.h"
#include "screens/flights/CoinsTargetAnimation.h"
#include "screens/flights/MovingCoinView.h"

namespace Screens {

using namespace Engine;

namespace {

// The first, the middle and the last coin are heard.
int ArrivalSoundOf(int coin, int count) {
  // The order of the tests matters for short streams: a single coin gets 0, and the second of two
  // gets 1. Of ten coins, numbers 0, 5 and 9 sound.
  if (coin == 0) return 0;
  if (coin == count / 2) return 1;
  return coin == count - 1 ? 2 : MovingCoinView::NoSound;
}

std::vector<Vector3> WayTo(const CoinsTargetAnimation& counter) {
  std::vector<Vector3> path;
  for (const auto& point : counter.coinsPath)
    path.push_back(point->Position());
  return path;
}

Callback<> Greeting(Ref<CoinsTargetAnimation> counter, Callback<> then) {
  // The counter is checked at the arrival, since it may be gone by then; the caller's callback
  // runs regardless.
  return [counter, then] {
    if (counter) {
      counter->coinsBankParticles->Play();
      counter->coinsBankAnimator->SetTrigger(CoinsAnimationController::OnAddCoinAnimTrigger);
    }
    if (then) then();
  };
}

void PlayStartOfCoins(bool shortSound) {
  const auto sounds = Presentation::LwkAudioManager::Get();
  if (!sounds) return;
  shortSound ? sounds->CoinStartAnimationToTopBarShort() : sounds->CoinStartAnimationToTopBar();
}

}  // namespace

void CoinsAnimationController::AddAnimationOrigin(Origin screenOrigin,
                                                  CoinsTargetAnimation& targetAnimation) {
  // An entry whose counter is gone doesn't count, so a screen that is built again can register
  // anew.
  if (HasAnimationOrigin(screenOrigin)) throw ArgumentError("That screen has a coin counter already.");
  _animationReferences[screenOrigin] = targetAnimation;
}

bool CoinsAnimationController::HasAnimationOrigin(Origin screenOrigin) const {
  const auto found = _animationReferences.find(screenOrigin);
  return found != _animationReferences.end() && found->second;
}

Task<void> CoinsAnimationController::AnimateCoinsEarned(Origin screenOrigin, Vector3 startingPosition,
                                                        int coinsAmount, Callback<> onFirstCoinReachTarget,
                                                        Callback<> onComplete, bool shortSound) {
  if (!HasAnimationOrigin(screenOrigin)) {
    Log::Error("Target animation not found for " + std::string(EnumName(screenOrigin)));
    co_return;
  }
  const Ref<CoinsTargetAnimation> counter = _animationReferences[screenOrigin];
  const std::vector<Vector3> path = WayTo(*counter);
  const bool single = coinsAmount < 2;
  // The number of coins doesn't grow with the amount: 2 and 500 both send ten by default.
  // Fractions round up, so 9.2 gives ten as well.
  const int count = single ? 1 : static_cast<int>(std::ceil(multipleCoinsAmount));

  const Tween stream = Sequence();
  for (int i = 0; i < count; ++i) {
    auto& coin = Instantiate<MovingCoinView>(coinPrefab, coinsParent);
    // Hidden until its turn; the coin's own sequence shows it when it starts.
    coin.Object().SetActive(false);
    // A lone coin leaves from the exact point, while several are scattered around it.
    const Vector3 start =
        single ? startingPosition : GetRandomPositionInRadius(startingPosition, coin.Object());
    const Callback<> arrival = i == 0 ? Greeting(counter, onFirstCoinReachTarget) : Callback<>();
    // With an interval of 0.2, coin 9 starts after 1.8 seconds.
    stream.Insert(static_cast<float>(i) * intervalBetweenCoins,
                  coin.SetupSequence(start, path, arrival, ArrivalSoundOf(i, count)));
  }
  PlayStartOfCoins(shortSound);
  // Shows the full amount, however many coins fly.
  amountTextAnimated->Animate(coinsAmount, startingPosition);
  co_await stream.Ended();
  if (onComplete) onComplete();
}

Vector3 CoinsAnimationController::GetRandomPositionInRadius(Vector3 middle, const SceneObject& coin) const {
  // Measured on the coin as it appears in the scene. Both axes vary on their own, so the coins
  // fill a square: with a radius of 1 and a coin 80 wide, up to 80 each way.
  const float radius = coinsSpawnRadius * coin.Need<Rectangle>().WorldBounds().width;
  middle.x += Random::Range(-radius, radius);
  middle.y += Random::Range(-radius, radius);
  return middle;
}

void CoinsAnimationController::Test() {
  if (!HasAnimationOrigin(debugTopHudCoinsTargetForTestAnimation)) {
    Log::Error("Screen origin is not added in this configuration");
    return;
  }
  // Nobody waits for this flight, so the task is let go to finish by itself.
  AnimateCoinsEarned(debugTopHudCoinsTargetForTestAnimation, debugStartingPosition->Position(), 10).Detach();
}

}  // namespace Screens
