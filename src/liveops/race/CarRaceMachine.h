#pragma once

#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/SceneObject.h"

namespace LiveOps {

class CarRaceCarBot;
class CarRaceController;
class CarRaceRewardBanner;

// The track with its five cars. They keep copies of their entries, so a race that is over in the record can
// still be driven to its end.
class CarRaceMachine final : public Engine::Component {
 public:
  Engine::Ref<CarRaceController> controller;
  std::vector<Engine::Ref<CarRaceCarBot>> carBots;  // by lane; the first is the player's
  Engine::Ref<Engine::SceneObject> board;           // the main and the ended panel share it
  Engine::Ref<Engine::SceneObject> firstToken;      // over the leading car
  Engine::Ref<CarRaceRewardBanner> rewardBanner;

  void CreateNewEntries();  // when it throws, nothing has changed
  // Brings a running race up to date and records who has won it. Offline the bots stand still.
  void LoadData(bool haveInternet);
  void UpdateSavedEntries(bool hasInternet);

  std::vector<CarRaceCarBot*> GetCars() const;
  CarRaceCarBot* CheckForWinner() const;
  std::vector<CarRaceCarBot*> SortCarRaceCarBots() const;  // the leader first; ties by lane
  std::vector<CarRaceCarBot*> SortCarRaceCarBotsBasedOnPosition() const;
  CarRaceCarBot& GetFirstCar() const { return *SortCarRaceCarBots().front(); }
  int PlaceOf(const CarRaceCarBot& car) const;  // from 0

  // Takes the board into a panel, with every car where it was last seen.
  void SetInitialSpace(Engine::SceneObject& boardParent);
  // Drives the cars to their scores and marks the leader or the winner. A failure is reported, so the task
  // always succeeds.
  Engine::Task<void> MoveBots();

 private:
  Engine::Task<void> Drive();
  void MarkLeader() const;

  int _showing = 0;  // tells a drive that a later one has taken over
};

}  // namespace LiveOps
