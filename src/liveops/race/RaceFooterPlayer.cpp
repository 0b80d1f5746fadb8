/*
 * Dresses one entry of the strip and pops it in after a delay. Setup can be repeated, because it
 * hides the plate and kills the running arrival before it builds the next one.
 */
#include "liveops/race/RaceFooterPlayer.h"

#include "engine/motion/Moves.h"
#include "liveops/race/CarRaceCarBot.h"

namespace LiveOps {

void RaceFooterPlayer::Setup(const CarBot& data, float delaySeconds) {
  playerNameText->text = CarRaceCarBot::NameOf(data);
  playerNameText->color = data.isPlayer ? playerNameColor : Engine::Color();
  playerPositionText->text = std::to_string(data.rank);
  backgroundImage->image = data.isPlayer ? playerBackgroundSprite : botBackgroundSprite;
  // The place decides these colors, whether the player or a bot holds it.
  const PlaceColors& colors = data.rank == 1 ? firstColors : nonFirstColors;
  positionBackgroundCircle->color = colors.inner;
  positionBackgroundCircleOutline->color = colors.outline;
  playerPositionText->color = colors.text;

  Hide();
  Engine::SceneObject& plate = backgroundImage->Object();
  // The plate overshoots to 1.1 and settles at 1. With a delay of 0.3 seconds it stands still
  // after 0.45.
  _arrival = Engine::Sequence();
  _arrival.Unscaled()
      .Target(this)
      .AppendInterval(delaySeconds)
      .Append(Engine::Scale(plate, 1.1f, 0.1f))
      .Append(Engine::Scale(plate, 1, 0.05f));
}

void RaceFooterPlayer::Hide() {
  _arrival.Kill();
  backgroundImage->Object().SetLocalScale(0);
}

}  // namespace LiveOps
