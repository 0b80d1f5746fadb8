/*
 * Builds the sample's screen in code and hands each part to the matching field of
 * FooGameplayManager. The manager is made first, so that widgets can be stored in it as they are
 * added. The canvas starts disabled, and OpenLevel turns it on.
 */
#include "play/sample/look/SampleScene.h"

#include "kit/Kit.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "play/sample/FooGameplayManager.h"
#include "play/sample/FooPowerUpButton.h"

namespace Foo::Core {

using namespace Engine;
using namespace Kit;
using Metagame::ConstantsLWK;

namespace {

// SetupCollectables asks each copy for its Button and its Picture, so both must be here. The
// picture stays empty until then, when it gets the collectable's icon.
void BuildSampleToken(SceneObject& root) {
  root.Add<Rectangle>().Put(Place::Center({140, 140}));
  root.Add<Picture>().preserveAspect = true;
  root.Add<Button>();
}

FooPowerUpButton& AddSamplePowerUp(Parent parent, const std::string& key) {
  auto& button =
      AddButton<FooPowerUpButton>(parent, {.text = key, .color = Gift, .place = Place::Center({230, 180})});
  button.PowerUpTag = key;
  // The key and the amount take two lines, so they get a label of their own under the same parent
  // as the button's.
  button.txt = AddLabel(*LabelOf(button).Object().Parent(), {.size = SmallSize});
  LabelOf(button).SetEnabled(false);  // it has one line
  button.imgLocked = AddIcon(button, "lock", Place::Center({100, 100})).Object();
  return button;
}

}  // namespace

void BuildSampleScene(SceneObject& (*make)(std::string name)) {
  auto& game = make("Game").Add<FooGameplayManager>();
  auto& canvas = AddCanvas(make("Canvas"));
  canvas.SetEnabled(false);
  game.gameCanvas = canvas;
  AddBackground(canvas);
  game.txtCoins = AddCapsule(canvas, {.place = Place::At({0, 1}, {280, 80}, {80, -80})}).label;
  game.txtTimeRemaining = AddTitle(canvas, "", Place::Top(130, 220));
  game.txtFrozenRemaining = AddLabel(canvas, {.color = Quiet, .place = Place::Top(70, 350)});
  // The label is its own parent here: nothing else belongs to the freeze, so hiding its object is
  // enough.
  game.timeFrozenParent = game.txtFrozenRemaining->Object();
  game.btnPause = AddButton(
      canvas,
      {.color = Plain, .icon = "pause", .place = Place::At({1, 1}, {130, 130}, {-50, -50}), .name = "Pause"});
  game.collectablesParent = AddLine(canvas, Place::Top(160, 450)).Object();
  game.collectablePrefab = ObjectTemplate("Token", BuildSampleToken);

  auto& moves = AddColumn(canvas, Place::Center({700, 620}), 60);
  const Place size = Place::Center({700, 150});
  game.btnLevelWon = AddButton(moves, {.text = "Win", .place = size});
  game.btnLevelLostMoves = AddButton(moves, {.text = "Lose", .color = Danger, .place = size});
  game.btnLevelVisualyCompleted = AddButton(moves, {.text = "End animation", .color = Other, .place = size});

  auto& bar = AddLine(canvas, Place::Bottom(200, 120), 24);
  game.bottomHud = bar.Add<Group>();
  // A further key in this list is all that another power-up needs, as the manager goes through
  // whatever buttons it has been given.
  for (const char* key : {ConstantsLWK::POWERUP1_KEY, ConstantsLWK::POWERUP2_KEY, ConstantsLWK::POWERUP3_KEY,
                          ConstantsLWK::FREEZE_KEY}) {
    game.powerUpButtons.emplace_back(AddSamplePowerUp(bar, key));
  }
}

}  // namespace Foo::Core
