/*
 * Declares what teaches the player in a level: the stored steps, the windows that show them and
 * the routine that goes through both. A caller runs StartTutorialSteps, can ask IsTeaching
 * meanwhile, and calls Stop if it drops the routine. Each step that is due becomes a Lesson, which
 * joins the record to be marked with the routine to be played.
 */
#pragma once

#include <functional>
#include <vector>

#include "ads/AdVisibilityBan.h"
#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/storage/Record.h"
#include "puzzle/Words.h"

namespace Engine {
class Camera;
class Canvas;
}  // namespace Engine
namespace Metagame {
struct TutorialStep;
}

namespace Play {

class RuvPowerUpButton;
class TutorialBackgroundModule;

// Ties a button to the step that teaches it. The step itself says from which level on it is due.
struct PowerUpTutorialStep {
  Engine::Ref<RuvPowerUpButton> powerUpButton;
  Engine::Record<Metagame::TutorialStep> tutorialStep;
  Engine::Image sprite;
};

struct GameMechanicTutorialStep {
  Puzzle::GameMechanicType gameMechanicType{};
  Engine::Record<Metagame::TutorialStep> tutorialStep;
  Engine::Image sprite;
};

// Teaches, once each, what is new in a level before it can be played. The clock stands while the player
// reads.
class RuvTutorialController final : public Engine::Component {
 public:
  using Piece = Engine::Ref<RUV::Core::GridElements::Piece>;

  Engine::Ref<Engine::Camera> gameCamera;
  Engine::Ref<Engine::Canvas> tutorialCanvas;
  Engine::Ref<Engine::SceneObject> tutorialStepsParent;  // holds nothing but the lessons' windows
  Engine::Ref<TutorialBackgroundModule> tutorialBackgroundModule;
  Engine::ObjectTemplate collectableTutorialPrefab, level1TutorialPrefab, powerUpPrefab, gameMechanicPrefab;

  Engine::Record<Metagame::TutorialStep> level1Step;
  std::vector<GameMechanicTutorialStep> gameMechanicSteps;  // both in the order of teaching
  std::vector<PowerUpTutorialStep> powerUpSteps;

  Engine::Routine StartTutorialSteps(int globalLevelIndex, Puzzle::GameMechanicType levelMechanics,
                                     std::vector<Piece> pieces);
  // For who stops that routine early: takes away all that it has left standing.
  void Stop();
  // Stays true between lessons too, and after the last one until the game can go on.
  bool IsTeaching() const { return _isTeaching; }

  void EnableHighlight(bool showBlackBackground, Engine::Callback<> onComplete = {});
  void DisableHighlight(bool hideBlackBackground, bool isInstant);

  // All bits of toCheck must be set: 6 has 2, but 2 doesn't have 6. A toCheck of 0 is found in
  // every level.
  static bool HasMechanic(Puzzle::GameMechanicType current, Puzzle::GameMechanicType toCheck) {
    return (current & toCheck) == toCheck;
  }

 private:
  struct Lesson {
    Engine::Record<Metagame::TutorialStep> step;
    // Makes its window only when called, so all lessons can be gathered before the first one is
    // shown.
    std::function<Engine::Routine()> play;
    // When false, the lesson is played without Teach, so without its wait and its input lock.
    bool stopsTheGame = true;
  };

  std::vector<Lesson> GatherTutorialSteps(int globalLevelIndex, Puzzle::GameMechanicType levelMechanics,
                                          const std::vector<Piece>& pieces);
  Engine::Routine Teach(Lesson lesson);
  Engine::Routine AnimateCollectableStep(Engine::Record<Metagame::TutorialStep> step, Piece piece);
  Engine::Routine AnimateLevel1Step(Piece piece);
  Engine::Routine AnimateGameMechanicTutorialStep(GameMechanicTutorialStep entry);
  Engine::Routine AnimatePowerUp(PowerUpTutorialStep entry);
  void PowerUpButtonOnOnPowerUpSelectedForPhaseTwo(RuvPowerUpButton& button);
  void EndTeaching();
  Engine::Vector2 OnCanvas(Engine::Vector3 onBoard) const;

  const Ads::AdVisibilityBan _tutorialAdBan{"Tutorial"};
  // Set while a power-up lesson waits for this button to be chosen; setting it to null ends the
  // wait.
  Engine::Ref<RuvPowerUpButton> _awaitedButton;
  bool _isTeaching = false;
};

}  // namespace Play
