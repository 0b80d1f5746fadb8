#include "play/look/BoardScene.h"

#include "engine/draw/Camera.h"
#include "kit/Kit.h"
#include "play/BoardDriver.h"
#include "play/GameplayBounds.h"
#include "play/RuvGamePlayManager.h"
#include "play/look/BoardOverlays.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"

namespace Play::Look {

using namespace Engine;

namespace {

// LATER(level): the top HUD takes the place of this
void AddLevelAndTime(Canvas& canvas, Play::RuvGamePlayManager& game) {
  const auto addPlate = [&](float x) -> Label& {
    return Kit::AddLabel(Kit::AddPlate(canvas, Place::At({0.5f, 1}, {280, 140}, {x, -70})),
                         {.size = Kit::BigSize});
  };
  game.levelNumber = addPlate(-155);
  game.timeLeft = addPlate(155);
  game.restartButton = Kit::AddButton(canvas, {.color = Kit::Plain,
                                               .icon = "restart",
                                               .place = Place::At({0, 1}, {130, 130}, {50, -70}),
                                               .name = "RestartButton"});
  game.pauseButton = Kit::AddButton(canvas, {.color = Kit::Plain,
                                             .icon = "pause",
                                             .place = Place::At({1, 1}, {130, 130}, {-50, -70}),
                                             .name = "PauseButton"});
}

}  // namespace

Play::GameplayBounds& AddGameplayBounds(Canvas& canvas, float above, float below) {
  auto& bounds = canvas.Object().Add<Play::GameplayBounds>();
  auto& area = AddWidget<Rectangle>(canvas, "Bounds", Place::Fill());
  bounds.boundsRect = area;
  bounds.centerRect = AddWidget<Rectangle>(area, "Center", Place::Center({}));
  bounds.topBound = AddWidget<Rectangle>(canvas, "Above", Place::At({0.5f, 1}, {}, {0, -above}));
  bounds.bottomBound = AddWidget<Rectangle>(canvas, "Below", Place::At({0.5f, 0}, {}, {0, below}));
  return bounds;
}

Camera& AddDuskCamera(SceneObject& eye) {
  auto& camera = eye.Add<Camera>();
  camera.backdrop = Image::Load("board/backdrop");
  return camera;
}

void BuildGameplayScene(SceneObject& (*make)(std::string name)) {
  auto& game = make("Game").Add<Play::RuvGamePlayManager>();
  auto& board = game.Add<Play::BoardDriver>();
  game.board = board;
  board.theme = Puzzle::Look::Dusk();
  board.myCamera = AddDuskCamera(make("Camera"));
  board.levelController =
      Instantiate<RUV::Core::LevelController>(Puzzle::Look::BoardTemplate(), &make("Table"));

  auto& canvas = Kit::AddCanvas(make("Canvas"));
  board.gameplayBounds = AddGameplayBounds(canvas, 290, 290);
  AddLevelAndTime(canvas, game);
  AddPowerUpBar(canvas, *board.levelController);
  board.levelController->outOfMovesPopup = AddOutOfMovesHint(canvas);
  auto& above = make("LockedOut").Add<Canvas>();
  above.order = 10;
  board.levelController->blockedRevivePanel = AddLockOutPanel(above);
}

}  // namespace Play::Look
