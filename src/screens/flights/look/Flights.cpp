/*
 * Builds the canvas for flying coins and rewards by adding both controllers to one root and
 * handing them templates, particles and a label. The flying coin and the glow are passed on as
 * builder functions inside templates, while the sparkles and the label for the earned amount are
 * made at once. Settings written here replace the defaults in the controllers' headers, such as
 * 0.35 instead of 0.45 seconds for a reward's appearing.
 */
#include "screens/flights/look/Flights.h"

#include "kit/Kit.h"
#include "screens/flights/AmountTextAnimated.h"
#include "screens/flights/CoinsAnimationController.h"
#include "screens/flights/CoinsTargetAnimation.h"
#include "screens/flights/MovingCoinView.h"
#include "screens/flights/RewardsAnimationController.h"
#include "screens/flights/RewardsTargetAnimation.h"
#include "screens/flights/look/Sparkles.h"

namespace Screens::Look {

using namespace Engine;

namespace {

// The clips find the picture by its name "Face", so that name has to stay the same in all three
// places. Only this child is scaled, which leaves the root's own scale and the trail out of it.
// Pop swells from 0.3 past full size to 1.25 and settles at 0.24 seconds; Spin then narrows the
// width to 0.3 and back, which looks like a turning coin.
void BuildFlyingCoin(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({104, 104}));
  auto& coin = root.Add<MovingCoinView>();
  coin.canvasGroup = root.Add<Group>();
  coin.duration = 0.9f;
  coin.fadeOutDuration = 0.15f;
  auto& trail = AddTwinkles(root, 26);
  // AddTwinkles leaves its emitter waiting and gives a radius of 26 a rate of only 26 / 36, about
  // 0.7, far too thin for a trail.
  trail.playOnEnable = trail.staysBehind = true;
  trail.rate = 22;
  trail.life = {0.3f, 0.5f};
  trail.size = {28, 54};

  Kit::AddIcon(root, "coin", Place::Fill()).Object().SetName("Face");
  Clip pop, spin;
  pop.Scale("Face", {{0, 0.3}, {0.14f, 1.25, Ease::OutQuad}, {0.24f, 1}});
  spin.Scale("Face", {{0, 1}, {0.16f, {0.3, 1, 1}}, {0.32f, 1}});
  root.Add<Animator>().states = {{"Pop", pop, 1, "Spin"}, {"Spin", spin, 2}};
}

// The root has no size of its own; picture and sparkles are centred on its point.
void BuildRewardGlow(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({}));
  Kit::AddIcon(root, "rewards/glow", Place::Center({330, 330})).color = Color::Hex(0xffe9a8);
  AddSparkles(root, 10, 130).playOnEnable = true;
}

AmountTextAnimated& AddEarnedAmount(SceneObject& root) {
  auto& label = Kit::AddLabel(root, {.size = 110,
                                     .color = Color::Hex(0xffd54a),
                                     .oneLine = true,
                                     .shadow = 8,
                                     .outline = 9,
                                     .place = Place::Center({640, 150}),
                                     .name = "Earned"});
  auto& amount = label.Add<AmountTextAnimated>();
  amount.textComponent = label;
  amount.canvasGroup = label.Add<Group>();
  amount.animDuration = 1.35f;  // gone when the last coin is: the other rewards gather there next
  label.Object().SetActive(false);
  return amount;
}

}  // namespace

void BuildFlights(SceneObject& root) {
  Kit::AddCanvas(root, Kit::CanvasOrder::Flights + 1).touchable = false;

  auto& rewards = root.Add<RewardsAnimationController>();
  rewards.appearTimings.duration = 0.35f;
  rewards.moveUpTimings.duration = 0.2f;
  rewards.appearParticles = ObjectTemplate("RewardGlow", BuildRewardGlow);
  Canvas& sparkles =
      Kit::AddCanvas(root.AddChild("Sparkles"), Kit::CanvasOrder::Results + 10);  // below popups
  rewards.finalParticles = {AddSparkles(sparkles, 16, 240), AddSparkles(sparkles, 26, 320),
                            AddSparkles(sparkles, 40, 440)};

  auto& coins = root.Add<CoinsAnimationController>();
  coins.intervalBetweenCoins = 0.05f;  // the player waits for the last one
  coins.coinPrefab = ObjectTemplate("FlyingCoin", BuildFlyingCoin);
  // The assignment runs from right to left, so one and the same "Coins" object becomes the coins'
  // parent and the debug start.
  coins.debugStartingPosition = coins.coinsParent =
      AddWidget<Rectangle>(root, "Coins", Place::Fill()).Object();
  coins.amountTextAnimated = AddEarnedAmount(root);
}

}  // namespace Screens::Look
