/*
 * Plays the presentation of a chest as one coroutine, ShowChestAnimation, which stops at a gate
 * three times: until the player opens the chest, until the rewards have finished jumping, and
 * until the player taps to continue. Button and video callbacks do little more than open that
 * gate. _giveDoubleRewards carries the outcome of the video to the preparation of the rewards, and
 * StopAll clears it along with the visible state. The waits and fades run in real time, so a
 * paused game does not hold them up.
 */
#include "screens/chest/RewardAnimationCanvas.h"

#include "ads/RewardedVideoManager.h"
#include "engine/flow/Waits.h"
#include "engine/motion/Views.h"
#include "kit/Basics.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/ConfigurationManager.h"
#include "screens/chest/ChestArmature.h"
#include "screens/chest/RewardAnimationProperties.h"

namespace Screens {

using namespace Engine;
using Metagame::Rewards;

namespace {

// Ends slightly before the appear animation, and never below zero: 0.5 gives 0.45, 0.03 gives 0.
// The fade in, the flight of the icon and the fade out share it.
float ChestFadeSeconds(const RewardAnimationProperties& properties) {
  return std::max(0.f, properties.appearAnimationDuration - 0.05f);
}

bool ShowDoubleReward(Metagame::AnimationOrigin origin) {
  const auto& offer = Metagame::GameConfiguration::Get().DoubleRewardsConfiguration;
  return offer && offer->IsOfferedFor(origin) && Ads::RewardedVideoManager::IsRewardedAvailable();
}

}  // namespace

void RewardAnimationCanvas::OnCreate() {
  fullscreenInputButton->onClick.Add(this, &RewardAnimationCanvas::OnUserInput);
  doubleCoinsButton->onClick.Add(this, &RewardAnimationCanvas::OnShowRewardedVideo);
  // Both buttons go dead first, so that a video can no longer be started for a chest that is
  // opening.
  simpleOpenChestButton->onClick.Add(this, [this] {
    EnableOffer(false);
    OpenGate();
  });
  // Brings a new canvas into its hidden resting state.
  StopAll();
}

Task<std::optional<Rewards>> RewardAnimationCanvas::ShowChestAnimation(Metagame::AnimationOrigin origin,
                                                                       Rewards rewards,
                                                                       Box chestIconTransform,
                                                                       RewardAnimationCanvasActions actions) {
  const Properties* properties =
      Presentation::ConfigurationManager::GetConfiguration<AllChestsRewardAnimationProperties>()->Find(
          origin);
  // Returns before the presentation has begun, so there is nothing to end.
  if (!properties) co_return std::nullopt;

  co_await BeginPresentation();
  // Runs on every way out from here on, including an exception.
  const Finally end([this] { EndPresentation(); });

  co_await Appear(*properties, chestIconTransform);
  ArmatureOf(origin).Loop(properties->idleAnimationName);
  co_await RunAction(actions.ChestShownAction);
  co_await PassGate();

  Rewards lines =
      Metagame::InventoryManager::GroupItemsInABaseRewardsList(boostersAndPowerUpsItemIds, rewards);
  // Coins join before the jumps are prepared, so that they get a jump and can be doubled like the
  // other lines.
  AddCoinsToRewards(lines);
  // PrepareJumps is an argument, so it finishes before Open starts. It has to come after the first
  // gate, when it is settled whether the rewards are doubled, and it changes the lines that are
  // returned below.
  co_await Open(*properties, PrepareJumps(lines));
  ArmatureOf(origin).Loop(properties->idleOpenedAnimationName);
  co_await RunAction(actions.ChestOpenedAction);
  co_await PassGate();  // the last reward has landed

  ShowInput("lwk_rewards_tap_to_continue", false);
  co_await PassGate();
  co_await Fade(*parentCanvasGroup, 0, ChestFadeSeconds(*properties)).Unscaled().Ended();
  co_return lines;
}

void RewardAnimationCanvas::StopAll() {
  RewardCanvasBase::StopAll();
  parentCanvasGroup->alpha = 0;
  // Otherwise the next chest would inherit the doubling of this one.
  _giveDoubleRewards = false;
  HideSlots();
  HideInput();
  for (const auto& armature : {chestArmature, giftArmature, premiumChestArmature})
    armature->Hide();
}

ChestArmature& RewardAnimationCanvas::ArmatureOf(Metagame::AnimationOrigin origin) const {
  using enum Metagame::AnimationOrigin;
  // The range checks need the tournament tiers, and likewise the premium chests below, to stay
  // consecutive in the enum. Star and level chests fall through to the plain chest.
  if ((origin >= TOURNAMENT_T1 && origin <= TOURNAMENT_T5) || origin == FORTUNEWHEEL) return *giftArmature;
  return origin >= PREMIUM_CHEST1 && origin <= PREMIUM_CHEST4 ? *premiumChestArmature : *chestArmature;
}

Task<void> RewardAnimationCanvas::Appear(const Properties& properties, Box icon) {
  const Metagame::AnimationOrigin origin = properties.animationOrigin;
  const bool star = origin == Metagame::AnimationOrigin::STAR_CHEST;
  const bool fromIcon = icon && (star || origin == Metagame::AnimationOrigin::LEVEL_CHEST);

  Vector3 scale = chestArmature->Object().LocalScale();
  // The star chest is the plain one mirrored. Taking the absolute value first keeps a second star
  // chest in a row from flipping back, and turns the next plain one the right way round.
  scale.x = star ? -std::abs(scale.x) : std::abs(scale.x);
  chestArmature->Object().SetLocalScale(scale);
  ArmatureOf(origin).Wear(properties.picture);
  halo->color = properties.glow;

  // Touches are kept from what lies behind at once, but the buttons answer only after the fade.
  parentCanvasGroup->blocksTouches = true;
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->RewardChestAppear();
  ShowInput("lwk_rewards_tap_to_claim", ShowDoubleReward(origin));
  // With an icon, its flying copy stands in for the appear animation; the armature comes into view
  // when the idle loop starts.
  if (fromIcon) {
    FlyIconIn(*icon, star ? starChestJumpPower : levelChestJumpPower, ChestFadeSeconds(properties));
  } else {
    ArmatureOf(origin).PlayOnce(properties.appearAnimationName);
  }

  co_await Fade(*parentCanvasGroup, 1, ChestFadeSeconds(properties)).Unscaled().Ended();
  parentCanvasGroup->interactable = true;
  if (!fromIcon) co_await RealSeconds(properties.appearAnimationDuration);
  PlayAll(idleParticleSystems);
}

// The icon's picture grows into the place of the chest, and fades as the chest takes over.
void RewardAnimationCanvas::FlyIconIn(Rectangle& icon, float jumpPower, float seconds) {
  const Rect bounds = icon.WorldBounds();
  const Vector2 from = iconParent->ToLocal(bounds.Center());
  // World size divided by the parent's scale gives local units: 200 at a scale of 2 becomes 100.
  const Vector2 size = bounds.Size() / iconParent->Object().WorldScale().XY();

  // A copy flies, so the icon on the screen behind stays untouched.
  Picture& chest = Kit::AddIcon(*iconParent, icon.Need<Picture>().image, {});
  auto& group = chest.Add<Group>();
  group.ignoresParents = true;  // it is seen at once, while the canvas still fades in

  Rectangle& box = chest.Box();
  const auto place = [&box, from, size, jumpPower, full = iconParent->Size()](float share) {
    // A parabola that is 0 at both ends and reaches jumpPower halfway: 4 x -150 x 0.5 x 0.5 =
    // -150.
    const Vector2 arc{0, 4 * jumpPower * share * (1 - share)};
    box.Put(Place::Center(Lerp(size, full, share), from * (1 - share) + arc));
  };
  // Puts the copy over the icon before the first step of the animation, or it could flash up
  // elsewhere.
  place(0);
  Sequence()
      .Append(Animate(&box, 0.f, 1.f, seconds, place).Ease(Ease::InOutSine))
      .Append(Fade(group, 0, 0.1f))
      .OnComplete(&box, [&chest] { Destroy(&chest.Object()); })
      .Unscaled();
}

Task<void> RewardAnimationCanvas::Open(const Properties& properties, std::vector<Tween> jumps) {
  HideInput();
  if (const auto sounds = Presentation::LwkAudioManager::Get()) sounds->RewardChestOpen();
  ArmatureOf(properties.animationOrigin).PlayOnce(properties.openAnimationName);
  co_await RealSeconds(properties.openAnimationBeforeOpenDuration);

  PlayAll(burstParticleSystems);
  // The gate opens when the sequence is killed, not merely when it completes, so jumps that are
  // cut short do not leave the caller waiting.
  const Tween together = Sequence().OnKill(this, [this] { OpenGate(); });
  // All are inserted at 0 and so run side by side; any stagger has to be inside a jump.
  for (const Tween& jump : jumps)
    together.Insert(0, jump);
  co_await RealSeconds(properties.openAnimationAfterOpenDuration);
}

Task<void> RewardAnimationCanvas::RunAction(RewardAnimationCanvasAction action) {
  if (!action.Action) co_return;
  // Milliseconds become seconds, 250 giving 0.25. An empty action has returned above and costs no
  // delay.
  co_await RealSeconds(action.DelayBeforeActionInMilliseconds / 1000.0, DestroyToken());
  action.Action();
}

// --- input ---

void RewardAnimationCanvas::ShowInput(const std::string& textKey, bool withOffer) {
  fullscreenUserInputText->SetLocalizationKey(textKey);
  // With an offer the full-screen button is away, so a stray tap cannot decline the video; the
  // player has to pick one of the two buttons.
  fullscreenInputParent->SetActive(!withOffer);
  doubleCoinsInputParent->SetActive(withOffer);
  // The buttons may still be disabled from the previous chest.
  EnableOffer(true);
}

void RewardAnimationCanvas::HideInput() {
  fullscreenInputParent->SetActive(false);
  doubleCoinsInputParent->SetActive(false);
}

void RewardAnimationCanvas::EnableOffer(bool enabled) {
  doubleCoinsButton->interactable = simpleOpenChestButton->interactable = enabled;
}

void RewardAnimationCanvas::OnUserInput() {
  // Hidden before the gate opens, so a double tap does not open it a second time.
  HideInput();
  OpenGate();
}

void RewardAnimationCanvas::OnShowRewardedVideo() {
  // Neither button may answer while the video is up; only a cancelled one enables them again.
  EnableOffer(false);
  Ads::RewardedVideoManager::ShowRewardedVideo({this, &RewardAnimationCanvas::OnRewardUser},
                                               {this, &RewardAnimationCanvas::OnAdCanceled}, "", {}, {}, {},
                                               true);
}

void RewardAnimationCanvas::OnRewardUser() {
  // Set before the gate opens, since the code waiting there goes on to read it.
  _giveDoubleRewards = true;
  OpenGate();
}

// The gate stays shut, so the player can try the video again or open the chest without it.
void RewardAnimationCanvas::OnAdCanceled() {
  _giveDoubleRewards = false;
  EnableOffer(true);
}

}  // namespace Screens
