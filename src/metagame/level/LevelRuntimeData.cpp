/*
 * Records one attempt at a level: its time, result, revives and collected items. The constructor
 * fetches the collectables and sets the timer, and later questions about time go to that shared
 * timer. OnLevelLost sets the lose type that CountRevive uses to pick its counters, so the loss
 * must be recorded before the revive is counted, and Reset must not come between them.
 */
#include "metagame/level/LevelRuntimeData.h"

#include <algorithm>

#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "metagame/time/GameplayTimer.h"

namespace Metagame {

using Engine::Text::Format;
using Quillon::Debug;

namespace {

// The fallback for a level that needs a countdown but brings no duration.
constexpr int SecondsOfUntimedLevel = 180;

// The returned test holds a reference to the wanted collectable, so it must be used while that
// still exists; the searches below use it at once.
auto IsLike(const CollectableData& wanted) {
  return [&wanted](const CollectableData& one) {
    return one.IsSameCollectable(wanted.GetCollectableScriptable()) &&
           one.IconVariationIndex == wanted.IconVariationIndex;
  };
}

}  // namespace

std::string LevelRuntimeInformation::ToString() const {
  return Format("IndexInProgression: {0}, IsEndless: {1}, Hashcode: {2}, timeDuration: {3}",
                IndexInProgression, IsEndless, Hashcode,
                DefaultLevelTimeDuration ? std::to_string(*DefaultLevelTimeDuration) : "");
}

// The timer must not be null, as the body uses it unchecked. The collectables are fetched by the
// global index, not by the index in progression.
LevelRuntimeData::LevelRuntimeData(int globalLevelIndex, LevelRuntimeInformation levelRuntimeInformation,
                                   const std::function<Collectables(int)>& getCollectablesForLevel,
                                   std::shared_ptr<Metagame::GameplayTimer> gameplayTimer)
    : GlobalLevelIndex(globalLevelIndex),
      _information(std::move(levelRuntimeInformation)),
      _collectables(getCollectablesForLevel(globalLevelIndex)),
      _gameplayTimer(std::move(gameplayTimer)) {
  if (_gameplayTimer->CountDownTimeEnabled()) {
    if (!_information.DefaultLevelTimeDuration) {
      Debug::LogHandledException(
          {nullptr, this, "Gameplay requires time but LevelDefaultLevelTimeDuration is null"});
      // The missing duration is logged, but the attempt goes on with 180 seconds. The value is
      // written into the information, so later readers see it too.
      _information.DefaultLevelTimeDuration = SecondsOfUntimedLevel;
    }
    AdjustedLevelTime = _gameplayTimer->AdjustLevelTime(_information.DefaultLevelTimeDuration);
  }
  // Without a countdown AdjustedLevelTime is still 0 here, and the timer is reset to that.
  _gameplayTimer->ResetTimer(AdjustedLevelTime);
}

float LevelRuntimeData::TimeRemaining() const {
  return _gameplayTimer->GetTimeRemaining();
}

float LevelRuntimeData::CompletionTime() const {
  return _gameplayTimer->TotalTimePlayed();
}

void LevelRuntimeData::OnLevelWon(int starsEarned) {
  LevelWon = true;
  // -1 marks stars not yet earned, so a second call can't change them: 3 followed by 1 stays 3.
  if (Stars == -1) Stars = starsEarned;
}

void LevelRuntimeData::OnLevelLost(Metagame::LoseType loseType) {
  LevelWon = false;
  LoseType = loseType;
}

void LevelRuntimeData::Dispose() {
  _gameplayTimer->OnLevelDisposed();
  _gameplayTimer->Dispose();
}

// A revive paid with coins after step 1 of a time-out raises three counters by one: the total, the
// one after step 1 and the one for coins. Lose types other than the two below count nothing.
void LevelRuntimeData::CountRevive(bool usingCoins, bool afterStep1) {
  if (LoseType == Metagame::LoseType::TimeRunsOut) {
    ++TotalTimeRunsOutRevivesUsed;
    // The bool adds 1 or 0.
    TimeIsUpRevivesUsedAfterStep1 += afterStep1;
    ++(usingCoins ? TimeIsUpRevivesCountUsingCoins : TimeIsUpRevivesCountUsingRewardedVideo);
  } else if (LoseType == Metagame::LoseType::NoMoreMoves) {
    ++TotalNoMoreMovesRevivesUsed;
    NoMoreMovesRevivesUsedAfterStep1 += afterStep1;
    ++(usingCoins ? NoMoreMovesRevivesCountUsingCoins : NoMoreMovesRevivesCountUsingRewardedVideo);
  }
}

LevelRuntimeData::Collectables LevelRuntimeData::GetCollectedCollectables(bool includeNonLosableItems) const {
  Collectables collected;
  for (const CollectableData& one : _collectables) {
    // Items with nothing collected are left out. Without the non-losable ones, the list holds just
    // what the player stands to lose.
    if (one.AmountCollected() > 0 && (includeNonLosableItems || one.losableItem)) collected.push_back(one);
  }
  return collected;
}

int LevelRuntimeData::GetCollectedCollectableAmount(const CollectableData& collectable) const {
  const auto found = std::find_if(_collectables.begin(), _collectables.end(), IsLike(collectable));
  if (found != _collectables.end()) return found->AmountCollected();
  Debug::LogHandledException({nullptr, this,
                              "Requested to get a collectable that is not in the list of the current "
                              "runnning collectibles in Level"});
  return 0;
}

// Ignores the icon: with 2 of one icon and 3 of another of the same kind it returns 5, where the
// method above gives 2 or 3. A kind that isn't in the level gives 0 without a log entry.
int LevelRuntimeData::GetGroupCollectedCollectableAmount(const CollectableData& collectable) const {
  int amount = 0;
  for (const CollectableData& one : _collectables) {
    if (one.IsSameCollectable(collectable.GetCollectableScriptable())) amount += one.AmountCollected();
  }
  return amount;
}

void LevelRuntimeData::OnCollectCollectable(const CollectableData& collectable, int amount) {
  const auto found = std::find_if(_collectables.begin(), _collectables.end(), IsLike(collectable));
  // The amount goes to the level's own entry, not to the object passed in, which only serves to
  // find it. If no entry matches, the amount is logged and not counted.
  if (found != _collectables.end()) return found->CollectAmount(amount);
  Debug::LogException(
      Engine::Error(Format("OnCollectCollectable: {0}, amount: {1}", collectable.Name(), amount)));
}

std::string LevelRuntimeData::ToString() const {
  std::string collectables;
  for (const CollectableData& one : _collectables)
    collectables += one.ToString();
  return Format("{0}, Collectables: [{1}]", _information.ToString(), collectables);
}

}  // namespace Metagame
