/*
 * Dresses an entrant's token and moves it between seats, onto boats and into the water. Jumps and
 * falls share one arc and are returned as tweens for the caller to await. A token is pooled, so
 * its tweens, fade and tilt are cleared whenever it is enabled, disabled or returned.
 */
#include "liveops/river/board/RiverAdventureBot.h"

#include "engine/base/Random.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "kit/Basics.h"
#include "metagame/bots/DataFromCSV.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/common/PoolManager.h"
#include "presentation/localization/LocalizationController.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps {

using namespace Engine;
using Loomwick::LWKPoolManager::Scripts::PoolManager;

namespace {
constexpr float RiverJumpSeconds = 0.4f, RiverPlayerScale = 1.25f;
constexpr int LongestRiverName = 9;
}  // namespace

void RiverAdventureBot::SetData(const RiverBot& data) {
  myData = data;
  // A made-up name would tell the player nothing.
  const bool nameless = data.isPlayer && !Screens::LWKLeaderBoardController::HasChosenName();
  const std::string you = Brisoka::Localization::Core::LocalizationController::Get("lwk_river_you", "You");
  myName->text = nameless ? you : Metagame::TruncateName(data.botName, LongestRiverName, you);
  myImage->color = data.isPlayer ? playerColor : data.bgColor;
  // Follows the picture's colour, so it has to come after that is set.
  Kit::WriteOn(*myName, myImage->color);
  playerFrame->SetActive(data.isPlayer);
  body->SetLocalScale(data.isPlayer ? RiverPlayerScale : 1);
}

// A fall cut short leaves the token half faded and tilted, and killing the tween alone would not
// undo that.
void RiverAdventureBot::StopAnimations() {
  KillTweens(Object());
  canvasGroup->alpha = 1;
  Object().SetLocalAngles({});
}

void RiverAdventureBot::PlaceBot(SceneObject& seat) {
  Object().SetActive(false);
  Object().SetParent(&seat);
  Object().MoveFirst();
  Object().SetLocalPosition({});
}

// Heights are in the interface's units, places in pixels.
Tween RiverAdventureBot::Arc(Vector3 to, float baseY, float extraHeight) {
  // The path bends through a point halfway to the target, raised by a random 100 to 200 units plus
  // the extra, times the token's scale on screen.
  const Vector3 from = Object().Position();
  const float height = (static_cast<float>(Random::Range(100, 200)) + extraHeight) * Object().WorldScale().y;
  return MoveAlong(Object(), {{(from.x + to.x) / 2, baseY + height, (from.z + to.z) / 2}, to},
                   RiverJumpSeconds);
}

Tween RiverAdventureBot::MoveBot(SceneObject& seat, int index, float extraHeight) {
  Object().SetActive(true);
  // Each index adds a hundredth of a second, so token 26 starts 0.26 seconds after token 0.
  const float delay = static_cast<float>(index) / 100;
  return Sequence()
      .Target(Object())
      .Unscaled()
      .Insert(delay, Arc(seat.Position(), seat.Position().y, extraHeight))
      .InsertCallback(delay, this, [this, index] { PlayJumpSound(index); })
      .InsertCallback(delay + RiverJumpSeconds / 2, this,
                      [this, seat = Ref<SceneObject>(seat)] {
                        // The token changes seats halfway through the jump, so the two short moves
                        // at the end are relative to the new seat and finish exactly on it.
                        Object().SetParent(seat);
                        Object().MoveFirst();
                      })
      .Append(MoveLocal(Object(), {0, 5}, 0.1f))  // the seat isn't where it was when the window has changed
      .Append(MoveLocal(Object(), {}, 0.05f));
}

void RiverAdventureBot::PlayJumpSound(int index) const {
  const auto audio = Presentation::LwkAudioManager::Get();
  if (myData.isPlayer) {
    audio->RiverAdventurePlayerCardMove();
  } else if (index % 3 == 0) {
    // With many jumps close together only every third opponent is heard, those with index 3, 6, 9
    // and so on.
    audio->RiverAdventureCardMove();
  }
}

Tween RiverAdventureBot::KillBot(Vector3 deathPoint, SceneObject& island) {
  const float tumble = deathPoint.x > Object().Position().x ? -40 : 40;
  // The fade begins at 0.3 seconds and takes 0.1, so it ends together with the 0.4 second arc.
  return Sequence()
      .Target(Object())
      .Unscaled()
      .Append(Arc(deathPoint, Object().Position().y, 0).Ease(Ease::Linear))
      .Join(Rotate(Object(), tumble, RiverJumpSeconds))
      .Insert(0.3f, Fade(*canvasGroup, 0, 0.1f))
      .OnComplete(this, [this, island = Ref<SceneObject>(island)] {
        // The splash is placed while the token is still where it fell, and hangs from the island
        // so that it stays when the token goes back to the pool.
        PoolManager::InstantiatePooledObject(deathSplash, island.Get()).SetPosition(Object().Position());
        PoolThis();
      });
}

void RiverAdventureBot::PoolThis() {
  StopAnimations();  // a hidden one is not disabled again
  PoolManager::Return(*this);
}

}  // namespace LiveOps
