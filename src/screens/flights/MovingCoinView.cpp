/*
 * Prepares one coin's flight as a paused sequence for a caller to place in a larger one. The coin
 * shows itself at the start, arrives shortly before the end and is destroyed when the sequence
 * completes.
 */
#include "screens/flights/MovingCoinView.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "presentation/audio/LwkAudioManager.h"

namespace Screens {

using namespace Engine;

Tween MovingCoinView::SetupSequence(Vector3 startingPosition, std::vector<Vector3> path,
                                    Callback<> onComplete, int playSoundOnArrivalIndex) {
  Object().SetPosition(startingPosition);
  // By default the arrival comes at 1.5 * 0.8 = 1.2 seconds, and the fade of 0.3 fills the rest.
  return Sequence()
      .AppendCallback(this, [this] { Object().SetActive(true); })
      .Append(MoveAlong(Object(), std::move(path), duration).Ease(moveEase))
      .InsertCallback(
          duration * fadeOutOnPercentage, this,
          [this, onComplete, playSoundOnArrivalIndex] { Arrive(onComplete, playSoundOnArrivalIndex); })
      .OnComplete(this, [this] { Destroy(&Object()); })
      .Pause();
}

void MovingCoinView::Arrive(const Callback<>& onComplete, int soundIndex) {
  const auto sounds = Presentation::LwkAudioManager::Get();
  // NoSound is negative and so stays silent.
  if (sounds && soundIndex >= 0) sounds->CoinLandsOnTopBarAudioClip(soundIndex);
  if (onComplete) onComplete();
  Fade(*canvasGroup, 0, fadeOutDuration);
}

}  // namespace Screens
