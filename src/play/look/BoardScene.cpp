#include "play/look/BoardScene.h"

#include "engine/draw/Camera.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/ShapeArt.h"
#include "kit/Kit.h"
#include "play/BoardGame.h"
#include "play/GameplayBounds.h"
#include "play/look/BoardOverlays.h"
#include "presentation/audio/LwkAudioManager.h"
#include "puzzle/look/BoardTemplate.h"
#include "puzzle/look/Themes.h"

namespace Play::Look {

using namespace Engine;

namespace {

ParticleEmitter& AddConfetti(SceneObject& parent) {
  auto& confetti = parent.AddChild("Confetti").Add<ParticleEmitter>();
  confetti.Object().SetLocalPosition({0, -1.6f, 4});
  confetti.playOnEnable = false;
  confetti.sortingOrder = 100;
  confetti.bursts = {{0, 80}, {0.2f, 60}};
  confetti.duration = 0.3f;
  confetti.shape = ParticleEmitter::Shape::Line;
  confetti.extent = {2, 0};
  confetti.speed = {2.8f, 5.6f};
  confetti.spread = 40;
  confetti.gravity = 4.8f;
  confetti.drag = 0.6f;
  confetti.life = {1.1f, 1.8f};
  confetti.size = {0.065f, 0.12f};
  confetti.angle = {0, 360};
  confetti.spin = {-500, 500};
  confetti.endColor.a = 0.6f;
  for (Color color : {Kit::Gold, Kit::Danger, Kit::Go, Kit::Cool, Kit::Gift, Kit::White}) {
    confetti.images.push_back(ShapeArt::Box({.color = color, .radius = 4, .side = 0, .rim = 0}, {30, 18}));
  }
  return confetti;
}

Label& AddLevelNumber(Canvas& canvas) {
  auto& plate = Kit::AddPlate(canvas, Place::At({0.5f, 1}, {330, 170}, {0, -60}));
  Kit::AddLabel(plate,
                {.text = "LEVEL", .size = Kit::SmallSize, .color = Kit::Quiet, .place = Place::Top(54, 16)});
  return Kit::AddLabel(plate, {.size = 84, .place = Place::Bottom(100, 18)});
}

void AddSounds(SceneObject& object) {
  auto& sounds = object.Add<Presentation::LwkAudioManager>();
  sounds.simpleAudioSource = object.Add<AudioSource>();
  sounds.ToggleAudio(true);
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
  camera.gradient = {{0, Color::Hex(0x4453a8)}, {0.5f, Color::Hex(0x2a3372)}, {1, Color::Hex(0x1a2050)}};
  return camera;
}

void BuildBoardScene(SceneObject& (*make)(std::string name)) {
  auto& game = make("Game").Add<Play::BoardGame>();
  game.theme = Puzzle::Look::Dusk();
  game.myCamera = AddDuskCamera(make("Camera"));
  game.confetti = AddConfetti(game.myCamera->Object());
  AddSounds(make("Sounds"));
  game.levelController =
      Instantiate<RUV::Core::LevelController>(Puzzle::Look::BoardTemplate(), &make("Table"));

  auto& canvas = Kit::AddCanvas(make("Canvas"));
  game.gameplayBounds = AddGameplayBounds(canvas, 290, 290);
  game.levelNumber = AddLevelNumber(canvas);
  game.cheer = Kit::AddLabel(canvas, {.size = 130, .place = Place::Center({1000, 200})});
  game.cheer->text = "Well done!";
  game.cheer->shadow = 8;
  game.cheer->Object().SetActive(false);

  AddPowerUpBar(canvas, *game.levelController);
  game.levelController->outOfMovesPopup = AddOutOfMovesHint(canvas);
  auto& above = make("LockedOut").Add<Canvas>();
  above.order = 10;
  game.levelController->blockedRevivePanel = AddLockOutPanel(above);
}

}  // namespace Play::Look
