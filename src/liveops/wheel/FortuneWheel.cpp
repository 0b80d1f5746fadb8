/*
 * Builds a wheel of fortune from a number of rewards and a configuration, places rewards on it and
 * works out what the spin button offers. Initialize comes first, as it creates the slices, the try
 * toggles and the click handler; SetCurrentSpin then supplies the counts that SetupBeforeShow
 * turns into the button's state. Slices and rewards lie on two layers that TurnTo keeps at the
 * same angle.
 */
#include "liveops/wheel/FortuneWheel.h"

#include <fmt/format.h>

#include <cmath>
#include <numbers>

namespace LiveOps {

using namespace Engine;

namespace {

// Shaded at the rim and the hub. One opaque picture hides what lies behind it, so without a graphics card it
// turns several times faster than its slices would one by one.
Image WheelFace(float radius, const std::vector<Color>& slices) {
  const float step = 360 / static_cast<float>(slices.size()), angle = step * std::numbers::pi_v<float> / 180;
  const auto byte = [](float channel) { return std::lround(channel * 255); };
  std::string sectors, lines;
  for (float turn = 0; const Color& color : slices) {
    // Draws up to the rim, along the arc and back, then rotates the sector into place. With 8
    // slices of radius 100 the arc ends at (70.7, -70.7), y being downwards in SVG. The large-arc
    // flag is 0, which suits slices of at most 180 degrees.
    sectors += fmt::format(
        R"svg(<path transform="rotate({0})" d="M0 0V-{1}A{1} {1} 0 0 1 {2} {3}Z" fill="rgb({4},{5},{6})"/>)svg",
        turn, radius, radius * std::sin(angle), -radius * std::cos(angle), byte(color.r), byte(color.g),
        byte(color.b));
    // Kept apart and drawn last, since the sectors on either side would otherwise cover parts of
    // the line between them.
    lines += fmt::format(R"svg(<path transform="rotate({})" d="M0 0V-{}"/>)svg", turn, radius);
    turn += step;
  }
  // The origin moves to the middle. The rim's shade is a stroke 0.05 of the radius wide around
  // 0.975 of it, so it runs from 0.95 to the edge.
  return Image::FromSvg(fmt::format(
      R"svg(<svg width="{0}" height="{0}"><g transform="translate({1} {1})"><circle r="{1}" fill="#ffe9a0"/>{2})svg"
      R"svg(<circle r="{3}" fill="none" stroke="#301040" stroke-opacity="0.18" stroke-width="{4}"/>)svg"
      R"svg(<circle r="{5}" fill="#301040" fill-opacity="0.1"/><g stroke="#ffe9a0" stroke-width="8">{6}</g></g></svg>)svg",
      2 * radius, radius, sectors, radius * 0.975f, radius * 0.05f, radius * 0.42f, lines));
}

}  // namespace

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
  const float step = 360 / static_cast<float>(rewardsCount);
  std::vector<Color> colours;
  for (int slot = 0; slot < rewardsCount; ++slot) {
    auto& piece = Instantiate<FortuneWheelPiece>(wheelPiece, &piecesParent->Object());
    piece.Setup(step * static_cast<float>(slot), step / 2);
    colours.push_back(_configuration.GetSlotColour(slot));
    _pieces.emplace_back(piece);
  }
  face->image = WheelFace(piecesParent->Width() / 2, colours);
}

void FortuneWheel::SetRewardPosition(int pieceIndex, Rectangle& reward, bool rotateTowardsCenter) const {
  const float radius = piecesParent->Width() * rewardRadiusPosition / 2;
  const float angle = CentreOf(pieceIndex) * std::numbers::pi_v<float> / 180;
  reward.Object().SetParent(&rewardsParent->Object(), false);
  // The angle runs clockwise from the top: 90 degrees gives (radius, 0). With a width of 800 and
  // rewardRadiusPosition 0.7 the radius is 280.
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
  // A busy wheel keeps its angle and its button; just the pointer and the lights are reset.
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
  // The order decides: VIP spins win even when the day's spins are used up. With 1 free spin and a
  // maximum of 5, a count of 0 is free, 1 to 4 need an ad, and 5 closes the button.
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
  // The first toggles stand for the spins left: with 5 a day and 2 used, three are on and two off.
  for (int i = 0; const auto& toggle : _tries)
    toggle->SetOnWithoutNotice(i++ < _configuration.maxSpinsPerDay - _currentSpin);
}

}  // namespace LiveOps
