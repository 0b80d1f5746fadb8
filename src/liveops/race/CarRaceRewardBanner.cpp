/*
 * Shows who won in a banner that slides in at the height of the winner's car, and lets the player
 * claim the prize. Reset hides it before a showing, and SetSpecs prepares it and plays the
 * arrival. For the player the end of the arrival enables the button, which leads to ClaimAndClose;
 * for a bot the banner just stays.
 */
#include "liveops/race/CarRaceRewardBanner.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "framework/Guarded.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "presentation/audio/LwkAudioManager.h"

namespace LiveOps {

void CarRaceRewardBanner::OnCreate() {
  claimButton->onClick.Add(this, [this] { ClaimAndClose().Detach(); });
}

void CarRaceRewardBanner::Reset() {
  // Stopped first, since a running arrival could still bring up the confetti and the button on a
  // hidden banner.
  _arrival.Kill();
  confetti->SetActive(false);
  Object().SetActive(false);
}

Engine::Task<void> CarRaceRewardBanner::SetSpecs(Engine::Ref<CarRaceCarBot> winner) {
  constexpr float SlideSeconds = 0.1f, ChestSeconds = 0.62f;
  const bool isPlayer = winner->GetIfPlayer();
  claimState->SetActive(isPlayer);
  enemyState->SetActive(!isPlayer);
  // Stays off until OfferClaim, so the prize can't be claimed while the banner is arriving.
  claimButton->interactable = false;
  myImage->image = isPlayer ? playerSprite : enemySprite;
  firstPlace->color.a = 0;
  firstPlace->Object().SetLocalScale(0);
  // Starts one banner width to the side, set before the object is shown so that it isn't seen at
  // its goal first.
  myRectTransform->SetAnchoredPosition({myRectTransform->Width(), 0});
  Object().SetPosition({Object().Position().x, winner->winToken->Position().y, 0});
  Object().SetActive(true);

  Presentation::LwkAudioManager::Get()->CarRaceWin();
  _arrival = Engine::Sequence();
  // The slide takes 0 to 0.1 s and the chest 0.1 to 0.72 s. The two inserts start at 0.1 s and end
  // by 0.3 s, so they don't lengthen the sequence.
  _arrival.Unscaled()
      .Target(this)
      .Append(Engine::MoveAnchoredX(*myRectTransform, 0, SlideSeconds).Ease(Engine::Ease::Linear))
      .AppendCallback(this, [this] { chestAnimator->SetTrigger("play"); })
      .AppendInterval(ChestSeconds)
      .Insert(SlideSeconds, Engine::Scale(firstPlace->Object(), 1, 0.2f).Ease(Engine::Ease::OutBounce))
      .Insert(SlideSeconds, Engine::Fade(*firstPlace, 1, 0.1f));
  if (isPlayer) _arrival.OnComplete(this, [this] { OfferClaim(); });
  // The drive that awaits this task is thus finished when the banner has arrived, not when the
  // prize is claimed.
  co_await _arrival.Ended();
}

void CarRaceRewardBanner::OfferClaim() const {
  confetti->SetActive(true);
  claimButton->interactable = true;
}

// The panel stays until the chest has been seen: its closing lets the rewards fly and opens the next race.
Engine::Task<void> CarRaceRewardBanner::ClaimAndClose() {
  // A local copy, because the banner itself may be gone after the wait; from there on the code
  // uses no member.
  const Engine::Ref<CarRaceController> race = controller;
  // Both buttons go off, so the claim can't be pressed twice and the panel can't be closed under
  // the chest.
  claimButton->interactable = race->challengeMainPanel->closeButton->interactable = false;
  // A failed show is reported and doesn't throw, so the panels below still close.
  co_await Quillon::Guarded("Failed to claim the car race", race->ClaimRace());
  if (!race) co_return;
  race->CloseMainPanel(false);
  race->CloseEndedPanel(false);
}

}  // namespace LiveOps
