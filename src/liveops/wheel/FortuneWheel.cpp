#include "liveops/wheel/FortuneWheel.h"

#include <cmath>
#include <numbers>

namespace LiveOps {

using namespace Engine;

void FortuneWheel::Initialize(int rewardsCount, const FortuneWheelConfiguration& configuration, Owner owner) {
  _configuration = configuration;
  _owner = std::move(owner);
  GenerateWheel(rewardsCount);
  for (int i = 0; i < configuration.maxSpinsPerDay; ++i)
    _tries.emplace_back(Instantiate<Toggle>(wofTryToggle, wofTriesParent));
  spinButton->button->onClick.Add(this, &FortuneWheel::OnSpinButtonClick);
  lights->EnableLights(false);
}

void FortuneWheel::SetCurrentSpin(int currentSpin, bool chestCollected, int currentVipSpin) {
  _currentSpin = currentSpin;
  _chestCollected = chestCollected;
  _currentVipSpin = currentVipSpin;
}

// --- slices ---

void FortuneWheel::GenerateWheel(int rewardsCount) {
  const float share = 1 / static_cast<float>(rewardsCount), step = 360 * share;
  for (int slot = 0; slot < rewardsCount; ++slot) {
    auto& piece = Instantiate<FortuneWheelPiece>(wheelPiece, &piecesParent->Object());
    piece.Setup(step * static_cast<float>(slot), share, _configuration.GetSlotColour(slot), step / 2);
    _pieces.emplace_back(piece);
  }
}

void FortuneWheel::SetRewardPosition(int pieceIndex, Rectangle& reward, bool rotateTowardsCenter) const {
  const float radius = piecesParent->Width() * rewardRadiusPosition / 2;
  const float angle = CentreOf(pieceIndex) * std::numbers::pi_v<float> / 180;
  reward.Object().SetParent(&rewardsParent->Object(), false);
  reward.SetAnchoredPosition(Vector2{std::sin(angle), std::cos(angle)} * radius);
  reward.Object().SetLocalScale(GetRewardScale(pieceIndex));
  if (rotateTowardsCenter) reward.Object().SetLocalAngles({0, 0, -CentreOf(pieceIndex)});
}

void FortuneWheel::TurnTo(float angle) {
  for (const auto& layer : {piecesParent, rewardsParent})
    layer->Object().SetLocalAngles({0, 0, angle});
}

// --- showing ---

void FortuneWheel::SetupBeforeShow() {
  pointer->StopShiningAnimation();
  lights->StartIdling();
  if (IsBusy()) return;
  TurnTo(0);
  SetupButton();
}

void FortuneWheel::StopAnimations() {
  pointer->StopShiningAnimation();
  lights->StopIdling();
}

// --- the button ---

FortuneWheel::State FortuneWheel::NextState() const {
  if (_owner.hasVipSpins()) return State::Interactable | State::Vip;
  if (_currentSpin < _configuration.freeSpinsPerDay) return State::Interactable;
  if (_currentSpin >= _configuration.maxSpinsPerDay) return State::NonInteractable;
  return State::Interactable | State::RewardedAd;
}

void FortuneWheel::SetupButton() {
  const State state = NextState();
  wofTriesParent->SetActive(!HasFlag(state, State::Vip));
  ShowRemainingSpins();
  SetButtonStyleAndInteractability(state);
}

void FortuneWheel::SetButtonStyleAndInteractability(State state) {
  spinButton->SetState(state);
  spinButtonOutline->color = spinButtonBackground->color =
      HasFlag(state, State::Vip) ? vipOutlineColor : normalOutlineColor;
}

void FortuneWheel::ShowRemainingSpins() {
  for (int i = 0; const auto& toggle : _tries)
    toggle->SetOnWithoutNotice(i++ < _configuration.maxSpinsPerDay - _currentSpin);
}

}  // namespace LiveOps
