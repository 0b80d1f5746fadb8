/*
 * Runs the mine cart: whether it waits outside the mine is decided on enabling, from a stored
 * time. A loaded cart then rolls out, rests, rolls in and comes again, each move starting the next
 * on completion, until a tap pays the reward and ends the round. One tween, _rolling, holds
 * whichever move is under way.
 */
#include "liveops/river/board/RiverAdventureMineCart.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "engine/values/Period.h"
#include "liveops/river/RiverAdventureController.h"
#include "presentation/common/PoolManager.h"

namespace LiveOps {

using namespace Engine;
using Loomwick::LWKPoolManager::Scripts::PoolManager;

namespace {
constexpr float CartRollSeconds = 2, CartRestSeconds = 12, CartCoinSeconds = 1;
constexpr int HoursBetweenCarts = 1;
}  // namespace

void RiverAdventureMineCart::OnEnable() {
  _rolling.Kill();
  // The stored time is the end of the wait: after a tap at 10:00 it is 11:00. It is checked only
  // here.
  const bool loaded =
      Period::Until(DateTime(controller->Data().mineCartTime), TimeSpan::FromHours(HoursBetweenCarts))
          .IsOver(RiverAdventureController::HomeNow());
  myButton->interactable = false;
  mineCart->SetActive(loaded);
  mineCart->SetLocalPosition(hidePosition->LocalPosition());
  if (loaded) RollOut(0);
}

Tween RiverAdventureMineCart::RollTo(const SceneObject& place) const {
  return MoveLocal(*mineCart, place.LocalPosition(), CartRollSeconds).Unscaled();
}

void RiverAdventureMineCart::RollOut(float delay) {
  myButton->interactable = false;
  _rolling = RollTo(*shownPosition).Delay(delay).OnComplete(this, &RiverAdventureMineCart::RollInAfterDelay);
}

void RiverAdventureMineCart::RollInAfterDelay() {
  myButton->interactable = true;
  // The button stays live for the 12 seconds of rest and the 2 of rolling in; RollOut then turns
  // it off.
  _rolling =
      RollTo(*hidePosition).Delay(CartRestSeconds).OnComplete(this, [this] { RollOut(CartRestSeconds); });
}

void RiverAdventureMineCart::GetCoin() {
  // Killing the move breaks the loop. The last roll has no completion step, so the cart stays in.
  _rolling.Kill();
  myButton->interactable = false;
  controller->GrantRewards(newListRewards);
  controller->Data().SetMineCartTime(RiverAdventureController::HomeNow().AddHours(HoursBetweenCarts).Ticks());
  TossCoin();
  _rolling = RollTo(*hidePosition).Delay(CartCoinSeconds);
}

void RiverAdventureMineCart::TossCoin() {
  auto& coin = PoolManager::InstantiatePooledObject<Group>(coinPrefab, &Object());
  coin.alpha = 1;
  coin.Object().SetLocalScale(0);
  Sequence()
      .Target(coin)
      .Unscaled()
      .Append(Scale(coin.Object(), 0.8f, CartCoinSeconds))
      .Join(MoveLocal(coin.Object(), {0, 100, 0}, CartCoinSeconds))
      .Insert(0.8f, Fade(coin, 0, 0.2f))
      .OnComplete(&coin, [&coin] { PoolManager::Return(coin); });
}

}  // namespace LiveOps
