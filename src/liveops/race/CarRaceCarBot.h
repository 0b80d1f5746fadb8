#pragma once

#include <string>

#include "engine/flow/Task.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "liveops/race/CarBot.h"
#include "liveops/race/RaceCar.h"
#include "liveops/views/ProgressBar.h"

namespace LiveOps {

class CarRaceCarBotDebugTooltip;

// One lane of the track. It remembers the score that it showed last, under its object's name, so that the
// next drive begins there.
class CarRaceCarBot final : public Engine::Component {
 public:
  static std::string NameOf(const CarBot& entry);  // as it fits on a plate

  Engine::Ref<Engine::Button> carBotButton;  // for testers
  Engine::Ref<CarRaceCarBotDebugTooltip> debugTooltip;
  Engine::Ref<Engine::Label> nameLabel, scoreLabel;
  Engine::Ref<ProgressBar> progressSlider;
  Engine::Ref<Engine::SceneObject> stepMarks;  // a dot on the bar for every win
  Engine::ObjectTemplate stepMarkPrefab;
  Engine::Ref<Engine::SceneObject> winToken;  // where the leader's medal and the winner's banner go
  Engine::Ref<RaceCar> car;
  float trackLength = 0, winPosition = 0;  // from the start: the end of the bar, and the finish line

  void OnCreate() override;

  void SetData(CarBot entry);
  const CarBot& GetData() const { return _myData; }
  bool GetIfPlayer() const { return _myData.isPlayer; }
  bool IsWinner() const { return _myData.maxScore > 0 && _myData.score >= _myData.maxScore; }

  void ResetCar();
  void SetInitialSpace();
  Engine::Task<void> MoveCar(bool playerHasWon);

 private:
  std::string TrackPositionKey() const { return Name() + " track position"; }
  float ShareOf(int score) const;
  void ParkAt(int score);
  void MarkSteps();

  CarBot _myData;
};

}  // namespace LiveOps
