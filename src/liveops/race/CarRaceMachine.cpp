/*
 * Keeps the cars in step with the saved race and plays their drive on the board. Entries flow one
 * way: the bots are calculated in the record, copied to the cars with the player's score, and then
 * ranked and searched for a winner on the cars. UpdateSavedEntries must therefore come before a
 * ranking or CheckForWinner. For the show, SetInitialSpace takes the board into a panel and
 * MoveBots then drives; the counter _showing links the two.
 */
#include "liveops/race/CarRaceMachine.h"

#include <algorithm>

#include "engine/motion/Moves.h"
#include "framework/Guarded.h"
#include "liveops/race/CarRaceBotController.h"
#include "liveops/race/CarRaceCarBot.h"
#include "liveops/race/CarRaceController.h"
#include "liveops/race/CarRaceRewardBanner.h"

namespace LiveOps {

void CarRaceMachine::CreateNewEntries() {
  const TierOptions& tier = controller->GetCurrentTierSettings();
  CarRaceDataManager& data = controller->Data();
  // The new bots are complete before they are assigned, so an exception from the generator leaves
  // the old race whole.
  data.carBots =
      CarRaceBotController::GenerateBotData(tier.requiredWins, CarRaceController::HomeNow().Ticks(), tier);
  data.eventStartDate = controller->EventStartDate.Ticks();
  // Must be 0 before UpdateSavedEntries copies the score to the player's car.
  data.SetCurrentScore(0);
  for (const auto& car : carBots)
    car->ResetCar();
  // Passing true also stores the present time, which gives a later offline update a moment to hold
  // the bots at.
  UpdateSavedEntries(true);
}

void CarRaceMachine::LoadData(bool haveInternet) {
  if (!controller->RaceStarted()) return;
  UpdateSavedEntries(haveInternet);
  // Offline the cars are refreshed but the stored outcome stays as it was.
  if (!haveInternet) return;
  const CarRaceCarBot* winner = CheckForWinner();
  // The flag that opens the race is left alone here, because LoseLevel may just have set it.
  if (!winner) return controller->Data().SetRaceLost(false);  // nobody is through by a clock put right
  controller->Data().SetOutcome(winner->GetIfPlayer(), !winner->GetIfPlayer());
}

void CarRaceMachine::UpdateSavedEntries(bool hasInternet) {
  CarRaceDataManager& data = controller->Data();
  // Offline the bots are calculated for the last online moment again, which is why they don't
  // advance.
  const std::int64_t time =
      hasInternet ? CarRaceController::HomeNow().Ticks() : data.lastTimeBotsWereUpdatedTicks;
  CarRaceBotController::CalculateBots(data.carBots, time, controller->GetCastProperties().resetOnLoss);
  if (hasInternet) data.SetLastTimeBotsUpdated(time);

  CarRaceCarBot& player = *carBots.front();
  // The player has no entry among the saved bots; this one is built anew from the score at each
  // update.
  player.SetData({.botName = "You",
                  .score = data.currentScore,
                  .isPlayer = true,
                  .maxScore = controller->GetCurrentTierSettings().requiredWins});
  // Saved bot 0 goes to car 1, bot 1 to car 2 and so on. Cars without a saved bot get an empty
  // entry instead of keeping an old one.
  for (std::size_t bot = 0; bot + 1 < carBots.size(); ++bot)
    carBots[bot + 1]->SetData(bot < data.carBots.size() ? data.carBots[bot] : CarBot());
  // Comes after the cars have their entries, since PlaceOf sorts by the scores they hold.
  controller->UpdateButtonsRanks(PlaceOf(player));
}

std::vector<CarRaceCarBot*> CarRaceMachine::GetCars() const {
  return {carBots.begin(), carBots.end()};
}

// A player who has come through wins, even when a bot was there before anybody looked.
CarRaceCarBot* CarRaceMachine::CheckForWinner() const {
  CarRaceCarBot* winner = nullptr;
  for (CarRaceCarBot* car : carBots) {
    if (!car->IsWinner()) continue;
    if (car->GetIfPlayer()) return car;
    // Among bots the earliest finish wins: of 300 and 200 ticks, 200. At equal times the lower
    // lane stays.
    if (!winner || car->GetData().FinishTime() < winner->GetData().FinishTime()) winner = car;
  }
  return winner;
}

std::vector<CarRaceCarBot*> CarRaceMachine::SortCarRaceCarBots() const {
  std::vector<CarRaceCarBot*> cars = GetCars();
  // Stable, and the player is in the first lane, so a tie goes to the player: with 3 for the
  // player and 3 for a bot, the player is ahead.
  std::ranges::stable_sort(cars, std::greater(),
                           [](const CarRaceCarBot* car) { return car->GetData().score; });
  return cars;
}

std::vector<CarRaceCarBot*> CarRaceMachine::SortCarRaceCarBotsBasedOnPosition() const {
  std::vector<CarRaceCarBot*> cars = GetCars();
  std::ranges::stable_sort(cars, {}, [](const CarRaceCarBot* car) { return car->GetData().position; });
  return cars;
}

int CarRaceMachine::PlaceOf(const CarRaceCarBot& car) const {
  const std::vector<CarRaceCarBot*> cars = SortCarRaceCarBots();
  // Finds the car by its address. If the player has 2 and the bots 4, 2, 1 and 0, the player's
  // place is 1. A car from elsewhere would give the number of cars.
  return static_cast<int>(std::ranges::find(cars, &car) - cars.begin());
}

// --- the show ---

void CarRaceMachine::SetInitialSpace(Engine::SceneObject& boardParent) {
  // Makes a drive that is still waiting from an earlier showing stop before it marks anything.
  ++_showing;
  board->SetParent(&boardParent, false);
  // Stopped before the token is hidden, as a running tween would scale it up again.
  Engine::KillTweens(*firstToken);
  firstToken->SetLocalScale(0);
  rewardBanner->Reset();
  for (const auto& car : carBots)
    car->SetInitialSpace();
}

Engine::Task<void> CarRaceMachine::MoveBots() {
  return Quillon::Guarded("Failed to show the car race", Drive());
}

Engine::Task<void> CarRaceMachine::Drive() {
  const int showing = _showing;
  const Engine::Ref<CarRaceMachine> self = this;
  // Chosen before the cars set off, so the drive and the banner after it speak of the same winner.
  const Engine::Ref<CarRaceCarBot> winner = CheckForWinner();
  std::vector<Engine::Task<void>> drives;
  for (const auto& car : carBots)
    drives.push_back(car->MoveCar(winner && winner->GetIfPlayer()));
  co_await Engine::All(std::move(drives));

  // The machine may be gone after the wait, so self is tested before the member _showing is read.
  if (!self || showing != _showing) co_return;
  if (!winner) co_return MarkLeader();
  co_await rewardBanner->SetSpecs(winner);
}

void CarRaceMachine::MarkLeader() const {
  // The token was scaled to 0 by SetInitialSpace; it is placed over the leader first, then grows
  // to 1.1 and settles at 1.
  firstToken->SetPosition(GetFirstCar().winToken->Position());
  Engine::Sequence()
      .Unscaled()
      .Target(*firstToken)
      .Append(Engine::Scale(*firstToken, 1.1f, 0.1f))
      .Append(Engine::Scale(*firstToken, 1, 0.1f));
}

}  // namespace LiveOps
