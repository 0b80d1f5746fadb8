/*
 * Describes the board as a template: a LevelController with its input and exit handling, the
 * libraries of pieces, exits and screws, and the templates for walls, crates and gates. Nothing
 * here belongs to a particular level; the controller gets the parts from which levels can be made.
 * Both templates are function statics, built on the first call and shared by later ones, which is
 * why they are handed out as const references.
 */
#include "content/BoardTemplate.h"

#include "content/board/Effects.h"
#include "content/board/ExitTemplates.h"
#include "content/board/Labels.h"
#include "content/board/PieceTemplates.h"
#include "content/board/Screws.h"
#include "content/board/Tray.h"
#include "content/board/Walls.h"
#include "engine/draw/Camera.h"
#include "engine/draw/ParticleEmitter.h"
#include "puzzle/LevelController.h"
#include "puzzle/elements/Crate.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/exiting/PieceExitController.h"
#include "puzzle/exiting/PieceExitEffects.h"
#include "puzzle/movement/PieceInputManager.h"
#include "puzzle/movement/PieceMovement.h"

namespace Content {

using Engine::ObjectTemplate;
using Engine::SceneObject;

namespace {

// Crumbs in the piece's colour fly out behind the exit.
const ObjectTemplate& ExitEffectsTemplate() {
  static const ObjectTemplate effects("ExitEffects", [](SceneObject& root) {
    auto& exiting = root.Add<RUV::Core::PieceExitEffects>();
    exiting.spriteMask = root.AddChild("Mask").Add<Engine::PictureMask>();
    auto& crumbs = root.AddChild("Crumbs").Add<Engine::ParticleEmitter>();
    crumbs.sortingOrder = Board::CrateOrder;
    // Crumbs must not fly when the object appears, but only once the exit effect starts them.
    crumbs.playOnEnable = false;
    crumbs.shape = Engine::ParticleEmitter::Shape::Line;
    // Has to outlast the last burst, at 1. The six bursts throw 8 + 10 + 12 + 12 + 10 + 6 = 58
    // crumbs, most thickly around 0.6 and 0.7.
    crumbs.duration = 1.1f;
    crumbs.bursts = {{0.4f, 8}, {0.5f, 10}, {0.6f, 12}, {0.7f, 12}, {0.85f, 10}, {1, 6}};  // while it slides
    crumbs.life = {0.3f, 0.6f};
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
    // The exit controller gets the template and not an object, so effects can be made from it when
    // they are needed.
    exiting.pieceExitEffectsPrefab = ExitEffectsTemplate();
    controller.pieceExitController = exiting;
    controller.pieceLibrary = Board::Pieces();
    controller.exitLibrary = Board::Exits();
    controller.screwsLibrary = Board::Screws();
    controller.superObstaclePrefab = Board::WallTemplate();
    controller.superCratePrefab = Board::CrateTemplate();
    controller.inGameObstaclePrefab = Board::GateTemplate();
    // The tray and the effects take the controller, so they come after it and its libraries are
    // set.
    root.Add<Board::Tray>().levelController = controller;
    Board::AddEffects(controller);
  });
  return board;
}

}  // namespace Content
