/*
 * Builds the main playing scene in code: camera with confetti, sounds, board, and the canvases
 * with their labels and panels. BuildBoardScene makes the root objects and wires the parts into
 * BoardGame and the board's LevelController, which drive them afterwards. Order counts where one
 * part needs another: the confetti hangs on the camera, and the power-up bar and popups need the
 * board's controller.
 */
#include "content/BoardScene.h"

#include "content/BoardOverlays.h"
#include "content/BoardTemplate.h"
#include "content/board/Themes.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/ShapeArt.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Picture.h"
#include "play/BoardGame.h"
#include "presentation/audio/LwkAudioManager.h"
#include "play/GameplayBounds.h"

namespace Content {

using namespace Engine;

namespace {

// A child of the camera, so that it keeps its place in the view when the camera moves. It waits to
// be started, as playOnEnable is off. The duration of 0.3 must cover the later burst at 0.2;
// together the two throw 80 + 60 = 140 pieces.
ParticleEmitter& AddConfetti(SceneObject& parent) {
  auto& confetti = parent.AddChild("Confetti").Add<ParticleEmitter>();
  confetti.Object().SetLocalPosition({0, -4, 10});
  confetti.playOnEnable = false;
  confetti.sortingOrder = 100;
  confetti.bursts = {{0, 80}, {0.2f, 60}};
  confetti.duration = 0.3f;
  confetti.shape = ParticleEmitter::Shape::Line;
  confetti.extent = {5, 0};
  confetti.speed = {7, 14};
  confetti.spread = 40;
  confetti.gravity = 12;
  confetti.drag = 0.6f;
  confetti.life = {1.1f, 1.8f};
  confetti.size = {0.12f, 0.26f};
  confetti.startColor = Color::Hex(0xffc93c);
  confetti.otherStartColor = Color::Hex(0x6ee7a8);
  return confetti;
}

Label& AddLabel(Component& parent, const std::string& name, const Place& place, float size) {
  auto& label = AddWidget<Label>(parent, name, place);
  label.size = size;
  return label;
}

// Returns the number's label, not the panel, because only the number changes. Its text is left for
// the game to set.
Label& AddLevelPanel(Canvas& canvas) {
  auto& panel = AddWidget<Picture>(canvas, "Level", Place::At({0.5f, 1}, {330, 170}, {0, -60}));
  panel.image = ShapeArt::Box({.color = Color::Hex(0x2b3677),
                               .side = 12,
                               .sideColor = Color::Hex(0x141a44),
                               .rim = 0});
  // Lets the small box image stretch to 330 by 170 without distorting its corners.
  panel.sliced = true;
  auto& caption = AddLabel(panel, "Caption", Place::Top(54, 16), 38);
  caption.text = "LEVEL";
  caption.color = Color::Hex(0xaab6f5);
  return AddLabel(panel, "Number", Place::Bottom(100, 18), 84);
}

void AddSounds(SceneObject& object) {
  auto& sounds = object.Add<Presentation::LwkAudioManager>();
  sounds.simpleAudioSource = object.Add<AudioSource>();
  sounds.ToggleAudio(true);
}

}  // namespace

// The bounds are empty rectangles that serve as markers. Above and below are distances from the
// canvas's top and bottom edges: with 290 each on a canvas 1920 high, 1920 - 580 = 1340 is left
// between them. The centre is that of the whole canvas, so with unequal margins it is not the
// middle of the space between.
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
  game.theme = Board::Dusk();
  game.myCamera = AddDuskCamera(make("Camera"));
  game.confetti = AddConfetti(game.myCamera->Object());
  AddSounds(make("Sounds"));
  // Creates the board from its template under "Table"; the returned controller is what the bar and
  // the popups below are attached to.
  game.levelController = Instantiate<RUV::Core::LevelController>(BoardTemplate(), &make("Table"));

  auto& canvas = make("Canvas").Add<Canvas>();
  game.gameplayBounds = AddGameplayBounds(canvas, 290, 290);
  game.levelNumber = AddLevelPanel(canvas);
  game.cheer = AddLabel(canvas, "Cheer", Place::Center({1000, 200}), 130);
  game.cheer->text = "Well done!";
  game.cheer->shadow = 8;
  // Hidden from the start, with its text already in place, so that showing it takes no more than
  // making it active.
  game.cheer->Object().SetActive(false);

  AddPowerUpBar(canvas, *game.levelController);
  game.levelController->outOfMovesPopup = AddOutOfMovesHint(canvas);
  // A canvas of its own with a higher order, so that the lock-out panel is drawn over everything
  // on the main canvas.
  auto& above = make("LockedOut").Add<Canvas>();
  above.order = 10;
  game.levelController->blockedRevivePanel = AddLockOutPanel(above);
}

}  // namespace Content
