/*
 * Animates one piece leaving the board. SetupAndRun moves the effect to the piece, cuts the
 * piece's drawables off at the exit line, places and starts the particles, then builds the
 * sequence that sinks the exit, slides the piece and raises the exit again. The helpers read the
 * piece and exit that SetupAndRun keeps, so they work only after it has set them. Reset kills the
 * sequence.
 */
#include "puzzle/exiting/PieceExitEffects.h"

#include <utility>

#include "engine/draw/ParticleEmitter.h"
#include "engine/draw/PictureRenderer.h"
#include "engine/motion/Moves.h"
#include "engine/storage/Records.h"
#include "presentation/HapticsManager.h"
#include "puzzle/elements/Exit.h"
#include "puzzle/elements/Piece.h"

namespace RUV::Core {
namespace {

constexpr float ExitMoveSeconds = 0.15f;
constexpr float RaisedDepth = -0.625f, SunkDepth = 0.625f;
constexpr float SlideStart = 0.4f;
constexpr float FarAway = 100;

// From the board through the exit.
Vector2 DirectionOf(ExitTypes side) {
  // Cells count y downwards and the world upwards, so a step of (0, -1) becomes the direction (0,
  // 1).
  const Cell step = Utilities::StepTowards(side);
  return {static_cast<float>(step.x), static_cast<float>(-step.y)};
}

void Vibrate() {
  // Without a haptics manager nothing happens.
  if (auto haptics = Presentation::HapticsManager::Instance()) {
    haptics->Vibrate(*Engine::Records::Get<Presentation::HapticsConfiguration>("PieceLeaves"));
  }
}

}  // namespace

void PieceExitEffects::SetupAndRun(GridElements::Piece& piece, GridElements::Exit& exit, float duration,
                                   Callback<> onAnimationComplete) {
  _piece = piece;
  _exit = exit;
  // Comes before the rest, as MovePieceThroughExit takes its start from this position.
  Object().SetPosition(piece.Object().Position());
  CutOffBeyondExit();
  if (particles) {
    PlaceParticles();
    particles->startColor = particles->otherStartColor =
        Utilities::GetGridElementColor(piece.ElementColor(), 1);
    particles->Play();
  }
  MovePieceThroughExit(duration, std::move(onAnimationComplete));
}

void PieceExitEffects::Reset() {
  _exitSequence.Kill();
}

void PieceExitEffects::CutOffBeyondExit() {
  const Vector2 direction = DirectionOf(_exit->ExitType());
  const Vector3 line = _exit->GetCenterPositionOfExit();
  for (const auto& renderer : _piece->MeshRenderers) {
    if (renderer) renderer->clip = Engine::ClipLine{direction, line};
  }
  if (!spriteMask) {
    return;
  }
  // The address makes the name unique among running effects, so one exit's mask doesn't cut the
  // piece at another.
  spriteMask->group = "exit " + std::to_string(reinterpret_cast<std::uintptr_t>(this));
  const Vector2 edge = (line - spriteMask->Object().Position()).XY();
  // The area is a square of side 200 whose far side lies on the exit line. For a right exit 3
  // units from the mask, the centre is at x = 3 - 100 = -97 and the area runs from -197 to 3.
  const Vector2 center = direction * (edge.Dot(direction) - FarAway);
  spriteMask->area = {center.x - FarAway, center.y - FarAway, 2 * FarAway, 2 * FarAway};
  for (auto* drawable : _piece->Object().GetAllInChildren<Engine::WorldDrawable>(true)) {
    const auto* renderer = dynamic_cast<Engine::PictureRenderer*>(drawable);
    // Renderers with a clip line are cut already; the rest need the mask.
    if (!renderer || !renderer->clip) {
      drawable->maskGroup = spriteMask->group;
    }
  }
}

void PieceExitEffects::PlaceParticles() {
  const CellRect& rect = _piece->PieceStructureRect();
  const auto width = static_cast<float>(rect.width), height = static_cast<float>(rect.height);
  const Vector2 corner{static_cast<float>(rect.x), -static_cast<float>(rect.y)};
  struct Place {
    Vector2 position;
    float angle, extent;
  };
  // A piece 2 wide and 1 high with its corner at (0, 0), leaving to the right, gets position (2.5,
  // -0.5), angle -90 and extent 1.
  const Place place = [&]() -> Place {
    switch (_exit->ExitType()) {
      case ExitTypes::Left:
        return {corner + Vector2{-0.5f, -height / 2}, 90, height};
      case ExitTypes::Right:
        return {corner + Vector2{width + 0.5f, -height / 2}, -90, height};
      case ExitTypes::Top:
        return {corner + Vector2{width / 2, 0.5f}, 0, width};
      default:
        return {corner + Vector2{width / 2, -height - 0.25f}, 180, width};
    }
  }();
  Engine::SceneObject& emitter = particles->Object();
  emitter.SetLocalPosition(Vector3(place.position, emitter.LocalPosition().z));
  emitter.SetLocalAngles({0, 0, place.angle});
  particles->extent.x = place.extent;
}

void PieceExitEffects::MovePieceThroughExit(float duration, Callback<> onAnimationComplete) {
  const CellRect& rect = _piece->PieceStructureRect();
  const Vector2 direction = DirectionOf(_exit->ExitType());
  // One unit more than the piece's size along the way out: 2 cells wide and leaving to the right
  // gives (3, 0).
  const Vector2 way =
      direction * Vector2{static_cast<float>(rect.width) + 1, static_cast<float>(rect.height) + 1};
  const Vector3 start = Object().Position();
  Engine::SceneObject& piece = _piece->Object();
  Engine::SceneObject& exit = _exit->Object();

  _exitSequence =
      Engine::Sequence()
          .Append(MoveZ(exit, SunkDepth, ExitMoveSeconds))
          .InsertCallback(ExitMoveSeconds, Vibrate)
          .InsertCallback(SlideStart, Vibrate)
          .Append(direction.x != 0 ? MoveX(piece, start.x + way.x, duration)
                                   : MoveY(piece, start.y + way.y, duration))
          .AppendCallback(this,
                          [this] {
                            if (!_exit) return;
                            // Runs while the exit is still sunk. The list is emptied before the
                            // calls, so each callback runs once and may add new ones without
                            // disturbing the loop.
                            for (const Callback<>& callback : std::exchange(_exit->OnExitAboutToMoveUp, {})) {
                              callback();
                            }
                          })
          .Append(MoveZ(exit, RaisedDepth, ExitMoveSeconds))
          .OnComplete(std::move(onAnimationComplete));
}

}  // namespace RUV::Core
