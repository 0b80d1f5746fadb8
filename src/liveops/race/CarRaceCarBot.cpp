/*
 * Shows one entry of the race as a car and a bar. SetData comes first, since the car's place is a
 * share of maxScore; SetInitialSpace then parks the car at the stored score, and MoveCar drives it
 * on to the new one and stores that.
 */
#include "liveops/race/CarRaceCarBot.h"

#include <algorithm>

#include "engine/storage/Preferences.h"
#include "framework/TestDevice.h"
#include "liveops/race/CarRaceCarBotDebugTooltip.h"
#include "metagame/bots/DataFromCSV.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/TransformExtensions.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

using Engine::Preferences;

std::string CarRaceCarBot::NameOf(const CarBot& entry) {
  constexpr int LongestName = 9;
  const std::string you = Brisoka::Localization::Core::LocalizationController::Get("lwk_race_you", "You");
  return entry.isPlayer ? you : Metagame::TruncateName(entry.botName, LongestName, you);
}

void CarRaceCarBot::OnCreate() {
  carBotButton->interactable = Quillon::TestDevice::Instance().IsEnabled();
  carBotButton->onClick.Add(this, [this] {
    // The player has no timeline that the tooltip could list.
    if (!GetIfPlayer()) debugTooltip->OnShow(_myData, carBotButton->Object().Position());
  });
}

void CarRaceCarBot::SetData(CarBot entry) {
  _myData = std::move(entry);
  nameLabel->text = NameOf(_myData);
  scoreLabel->text = std::to_string(_myData.score);
}

float CarRaceCarBot::ShareOf(int score) const {
  // A score of 3 out of 10 gives 0.3. Before SetData maxScore is 0, which would divide by zero.
  return _myData.maxScore > 0
             ? Engine::Clamp01(static_cast<float>(score) / static_cast<float>(_myData.maxScore))
             : 0;
}

void CarRaceCarBot::ParkAt(int score) {
  car->ParkAt(ShareOf(score) * trackLength);
  progressSlider->FillAmount(ShareOf(score));
}

void CarRaceCarBot::ResetCar() {
  ParkAt(0);
  Preferences::SetInt(TrackPositionKey(), 0);
}

void CarRaceCarBot::SetInitialSpace() {
  nameLabel->text = NameOf(_myData);  // the language may have changed
  MarkSteps();
  ParkAt(Preferences::GetInt(TrackPositionKey()));
}

void CarRaceCarBot::MarkSteps() {
  constexpr int MostMarks = 30;
  LoomwickCommon::Extensions::TransformExtensions::DestroyChildren(*stepMarks);
  if (_myData.maxScore > MostMarks) return;
  // Both ends get a mark, so 10 wins make 11 marks.
  for (int score = 0; score <= _myData.maxScore; ++score) {
    const Engine::Vector2 anchor{ShareOf(score), 0.5f};
    Engine::Instantiate<Engine::Rectangle>(stepMarkPrefab, stepMarks).SetAnchors(anchor, anchor);
  }
}

Engine::Task<void> CarRaceCarBot::MoveCar(bool playerHasWon) {
  const int score = std::min(_myData.score, _myData.maxScore);
  const bool moved = score != Preferences::GetInt(TrackPositionKey());
  // A bot that has reached the full score crosses the line only if the player has not won;
  // otherwise it goes no further than the end of the bar.
  const bool finishes = IsWinner() && (GetIfPlayer() || !playerHasWon);
  Preferences::SetInt(TrackPositionKey(), score);
  // A winner parked at the end of the bar still has the way to the finish line to drive, even with
  // an unchanged score.
  if (!moved && !finishes) co_return ParkAt(score);

  const Engine::Tween drive = car->DriveTo(finishes ? winPosition : ShareOf(score) * trackLength);
  drive.InsertCallback(RaceCar::StartDelay, this,
                       [] { Presentation::LwkAudioManager::Get()->CarRaceMove(); });
  drive.OnUpdate(
      this, [this] { progressSlider->FillAmount(car->carTransform->AnchoredPosition().x / trackLength); });
  co_await drive.Ended();
}

}  // namespace LiveOps
