/*
 * Puts together the board as an object template: the components that run a level, the libraries
 * and prefabs for its parts, and the effects. The LevelController is the hub that the others are
 * handed to: the crumbs' template goes to the PieceExitController, and that goes to the
 * LevelController. Both templates are local statics, constructed at the first call, so the
 * references stay valid while the program runs.
 */
#include "puzzle/look/BoardTemplate.h"

#include "engine/draw/Camera.h"
#include "engine/draw/ParticleEmitter.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/exiting/PieceExitController.h"
#include "puzzle/exiting/PieceExitEffects.h"
#include "puzzle/look/Effects.h"
#include "puzzle/look/ExitTemplates.h"
#include "puzzle/look/Labels.h"
#include "puzzle/look/PieceTemplates.h"
#include "puzzle/look/Screws.h"
#include "puzzle/look/Tray.h"
#include "puzzle/look/Walls.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/movement/PieceMovement.h"

namespace Puzzle::Look {

using Engine::ObjectTemplate;
using Engine::SceneObject;

namespace {

// Crumbs in the piece's colour fly out behind the exit.
const ObjectTemplate& ExitEffectsTemplate() {
  static const ObjectTemplate effects("ExitEffects", [](SceneObject& root) {
    auto& exiting = root.Add<RUV::Core::PieceExitEffects>();
    exiting.spriteMask = root.AddChild("Mask").Add<Engine::PictureMask>();
    auto& crumbs = root.AddChild("Crumbs").Add<Engine::ParticleEmitter>();
    crumbs.sortingOrder = CrateOrder;
    // The crumbs don't fly as soon as the object appears; the emitter waits to be started through
    // the reference that exiting gets below.
    crumbs.playOnEnable = false;
    crumbs.shape = Engine::ParticleEmitter::Shape::Line;
    // Outlasts the last burst at 0.8, whose crumbs live 0.4 at most and are gone by 1.2.
    crumbs.duration = 1.1f;
    // While it slides; the last ones have faded when all this goes with the piece.
    crumbs.bursts = {{0.4f, 8}, {0.5f, 10}, {0.6f, 12}, {0.7f, 12}, {0.8f, 10}};
    crumbs.life = {0.25f, 0.4f};
    crumbs.speed = {1, 4};
    crumbs.spread = 70;
    crumbs.drag = 2;
    crumbs.size = {0.12f, 0.28f};
    crumbs.endSize = 0.2f;
    exiting.particles = crumbs;
  });
  return effects;
}

}  // namespace

const ObjectTemplate& BoardTemplate() {
  static const ObjectTemplate board("Board", [](SceneObject& root) {
    auto& controller = root.Add<RUV::Core::LevelController>();
    root.Add<RUV::Core::Movement::PieceInputManager>();
    auto& exiting = root.Add<RUV::Core::PieceExitController>();
    exiting.pieceExitEffectsPrefab = ExitEffectsTemplate();
    controller.pieceExitController = exiting;
    controller.pieceLibrary = Pieces();
    controller.exitLibrary = Exits();
    controller.screwsLibrary = Screws();
    controller.superObstaclePrefab = WallTemplate();
    controller.superCratePrefab = CrateTemplate();
    controller.inGameObstaclePrefab = GateTemplate();
    root.Add<Tray>().levelController = controller;
    // Fills further fields of the same controller and hangs the effects below its object.
    AddEffects(controller);
  });
  return board;
}

}  // namespace Puzzle::Look
