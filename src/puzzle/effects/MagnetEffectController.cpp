/*
 * Builds one sequence in which the magnet unfolds and the pieces are lifted, float and fly to
 * alternating poles. The caller's callback waits in _destroyPieces until the sequence completes,
 * or until another pull cuts it short. Finish hands it over, while ResetMagnet drops it. Both put
 * the magnet back into the pose that OnCreate stored, so OnCreate has to run before a pull.
 */
#include "puzzle/effects/MagnetEffectController.h"

#include <utility>

#include "engine/base/Random.h"
#include "engine/motion/Moves.h"
#include "puzzle/effects/ExplosionShake.h"
#include "puzzle/effects/PlaySound.h"
#include "puzzle/elements/Piece.h"
#include "puzzle/themes/ColorEffectsDatabase.h"

namespace Puzzle {

using Engine::Ease;
using Engine::Vector3;
using RUV::Core::GridElements::Piece;

namespace {

constexpr float Stagger = 0.15f;  // from one piece to the next
constexpr float MostStagger = 1;  // from the first to the last
constexpr float CloseSeconds = 0.25f;

Vector3 RandomTilt() {
  auto angle = [] { return Engine::Random::Range(-25.f, 25.f); };
  return {angle(), angle(), angle()};
}

}  // namespace

void MagnetEffectController::OnCreate() {
  // Read before a pull shrinks and tilts the magnet; ResetMagnet returns to these values.
  _restScale = magnet->LocalScale();
  _restAngles = magnet->LocalAngles();
  magnetEffectParent->SetActive(false);
}

void MagnetEffectController::SetMagnetPosition(Vector3 position) {
  magnetEffectParent->SetPosition(position + offsetPosition);
}

void MagnetEffectController::PlayMagnetEffect(Engine::Callback<> onDestroyMoment, const Pieces& pieces) {
  if (_sequence.IsActive()) {
    // The earlier callback has to run before _destroyPieces is overwritten, or its pieces would
    // never be reported.
    Finish();
  }
  PlaySound(audioClip);
  // With nothing to pull, the caller is answered at once and the magnet stays hidden. The code
  // below needs a first piece for its colour.
  if (pieces.empty()) {
    onDestroyMoment();
    return;
  }
  _destroyPieces = std::move(onDestroyMoment);
  ColorParticles(pieces.front()->ElementColor());
  AttractObjects(pieces);
}

void MagnetEffectController::AttractObjects(const Pieces& targets) {
  const Vector3 tilt = RandomTilt();
  magnet->SetLocalScale(0);
  magnet->SetLocalAngles(tilt);
  magnetEffectParent->SetActive(true);

  const auto count = static_cast<float>(targets.size());
  // Six pieces would take 0.9 seconds and keep the stagger of 0.15; ten would take 1.5, so theirs
  // shrinks to 0.1.
  const float stagger = count * Stagger < MostStagger ? Stagger : MostStagger / count;
  _sequence = Engine::Sequence().Target(this);
  _sequence.Insert(0, Engine::Scale(*magnet, _restScale, liftDelay).Ease(Ease::OutBack));
  _sequence.Insert(0, Engine::Rotate(*magnet, _restAngles, liftDelay));
  _sequence.InsertCallback(liftDelay, this, [this] { electrifiedEffect->Play(); });
  for (int i = 0; i < static_cast<int>(targets.size()); ++i) {
    Attract(targets[static_cast<std::size_t>(i)], i, stagger);
  }
  const float close = liftDelay + liftDuration + stagger * count + moveSpeed;
  _sequence.InsertCallback(close, this, [this] { electrifiedEffect->Stop(); });
  _sequence.Insert(close, Engine::Scale(*magnet, 0, CloseSeconds));
  _sequence.Insert(close, Engine::Rotate(*magnet, tilt, CloseSeconds));
  _sequence.OnComplete(this, &MagnetEffectController::Finish);
}

// Adds one piece's part to the sequence. With the default times and a stagger of 0.15, the third
// piece (index 2) waits 0.3 seconds, leaves for the left pole at 2.6, begins to shrink at 2.75 and
// arrives at 2.9.
void MagnetEffectController::Attract(const Engine::Ref<Piece>& piece, int index, float stagger) {
  Engine::SceneObject& object = piece->Object();
  const bool goesLeft = index % 2 == 0;
  const float lifted = object.Position().z - liftAmount;
  const float wait = stagger * static_cast<float>(index);
  const float leave = liftDuration + floatDuration + wait;
  // Copied into the callbacks with its own Ref, as the parameter doesn't outlive this call. The
  // Ref is tested each time because the callbacks run much later.
  auto light = [piece](bool on) {
    if (piece) {
      piece->ToggleHighlight(on);
    }
  };
  _sequence.Insert(std::max(0.f, liftDelay - 0.1f),
                   Engine::Rotate(object, RandomTilt(), floatDuration + wait));
  _sequence.Insert(liftDelay, Engine::MoveZ(object, lifted, liftDuration));
  _sequence.InsertCallback(liftDelay, [light] { light(true); });
  _sequence.Insert(liftDuration,
                   Engine::MoveZ(object, lifted + floatAmplitude, floatDuration / 2).Ease(Ease::InOutSine));
  _sequence.Insert(leave, Engine::Move(object, (goesLeft ? leftPole : rightPole)->Position(), moveSpeed));
  _sequence.Insert(leave + moveSpeed / 2, Engine::Scale(object, 0, moveSpeed / 2));
  _sequence.InsertCallback(leave + moveSpeed / 2, this, [this] { impactShake->Shake(); });
  _sequence.InsertCallback(leave + moveSpeed, this, [this, light, goesLeft] {
    light(false);
    (goesLeft ? leftImpact : rightImpact)->Play();
  });
}

void MagnetEffectController::Finish() {
  // Taken out first because ResetMagnet clears the member. It is called last, when the magnet is
  // back at rest, so the callback may start another pull.
  const Engine::Callback<> destroyPieces = std::exchange(_destroyPieces, {});
  ResetMagnet();
  destroyPieces();
}

void MagnetEffectController::ResetMagnet() {
  // A pull that is reset from outside never reports its pieces; the caller has to deal with them
  // itself.
  _destroyPieces = {};
  _sequence.Kill();
  magnet->SetLocalScale(_restScale);
  magnet->SetLocalAngles(_restAngles);
  magnetEffectParent->SetActive(false);
}

void MagnetEffectController::ColorParticles(ElementColor elementColor) {
  colorEffectsDatabase->Tint(particlesToColor, elementColor);
}

}  // namespace Puzzle
