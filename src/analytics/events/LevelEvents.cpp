/*
 * Reports the start and end of a level in two forms. The SendLevel methods put parameter lists
 * together from the small builders in LevelFacts, join them with Send and pass them on as sampled
 * game events. The Tervask methods fill one typed match message, raise it for the event service,
 * and then copy its fields into a second message on the core mediator, so both receivers get the
 * same numbers. Level facts come from LevelRuntimeData, what is left in stock comes from the
 * caller or the InventoryManager, and the progression id comes from Progress.
 */
#include "analytics/Analytics.h"
#include "analytics/events/Progress.h"
#include "eventservice/integration/LwkTervaskAdapter.h"
#include "eventservice/integration/TervaskSpecialMessages.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/level/LevelRuntimeData.h"

namespace Analytics {

using EventService::LwkTervaskAdapter;
using Metagame::ConstantsLWK;
using Metagame::GameFeatures;
using Metagame::LevelRuntimeData;

namespace {

// Pieces of the level events, each under the catalogue's names.
struct LevelFacts : Catalogue {
  // The position is taken from the level handed in and not from Progress, so it describes the
  // level that was played even if the player's progress has already moved on.
  static Parameters Place(const LevelRuntimeData& level) {
    return {{ParamLevelIndex, std::to_string(level.GlobalLevelIndex)},
            {ParamRefLevelIndex, std::to_string(level.LevelIndexInProgression())}};
  }

  static Parameters Boosters(int used1, int remaining1, int used2, int remaining2) {
    return {{ParamBooster1Used, used1},
            {ParamBooster1Remaining, remaining1},
            {ParamBooster2Used, used2},
            {ParamBooster2Remaining, remaining2}};
  }

  // The tier is sent as text but the attempt and badge as numbers; changing a type here changes it
  // in both start events.
  static Parameters Opening(const LevelRuntimeData& level, int attemptNumber, int crownCrush) {
    Parameters parameters{{ParamLevelDifficultyTier, std::to_string(Tier(level))},
                          {ParamAttemptNumber, attemptNumber},
                          {ParamLevelBadge, Badge(level)},
                          {ParamCrownCrush, crownCrush},
                          {ParamIsEndless, level.LevelIsEndless() ? True : False}};
    // The time limit is left out altogether when the countdown feature is off, so a missing
    // parameter is not the same as a limit of 0.
    if (GameFeatures::CountdownTimeEnabled())
      parameters.push_back({ParamLevelTimeSeconds, level.AdjustedLevelTime});
    return parameters;
  }

  // The cast drops the fraction of the completion time, so 61.9 seconds is sent as 61.
  static Parameters Outcome(const LevelRuntimeData& level, int attemptNumber, const std::string& endReason) {
    return {{ParamLevelDifficultyTier, std::to_string(Tier(level))},
            {ParamAttemptNumber, attemptNumber},
            {ParamEndReason, endReason},
            {ParamTimeElapsedSeconds, static_cast<int>(level.CompletionTime())},
            {ParamStars, std::to_string(level.Stars)},
            {ParamIsEndless, level.LevelIsEndless() ? True : False}};
  }

  // Each power-up's own id serves as the parameter name, so a new id adds a new parameter to the
  // end event. Power-ups that are not in the map are not sent at all, and an empty map adds
  // nothing.
  static Parameters PowerUps(const LevelRuntimeData& level) {
    Parameters parameters;
    for (const auto& [id, count] : level.PowerUpsUsed)
      parameters.push_back({id, count});
    return parameters;
  }

  static Parameters Lives(int count) { return {{ParamLivesRemaining, count}}; }
  static Parameters Coins(const LevelRuntimeData& level) { return {{ParamCoinsSpent, level.CoinsSpent}}; }
  static int Tier(const LevelRuntimeData& level) { return level.GetRuntimeInformation().LevelDifficultyTier; }
  static int Badge(const LevelRuntimeData& level) {
    return static_cast<int>(level.GetRuntimeInformation().LevelBadge);
  }
  static const char* Mode(const LevelRuntimeData& level) {
    return level.LevelIsEndless() ? "endless" : "classic";
  }

  // Pieces are joined in the order they are listed, and an empty piece adds nothing, which lets
  // callers leave out an optional part by passing an empty list.
  static void Send(const char* eventName, std::initializer_list<Parameters> pieces) {
    Parameters parameters;
    for (const Parameters& piece : pieces)
      Append(parameters, piece);
    Analytics::SendOrCacheSampledEvent(groupGame, eventName, std::move(parameters));
  }
};

// Fills the used and remaining fields of the match, which has to happen before it is raised.
void CountPowerUps(const LevelRuntimeData& level, const Metagame::InventoryManager& inventory,
                   EventService::TervaskSpecialMatchEnd& match) {
  const auto count = [&](const char* id, int& used, int& remaining) {
    // A power-up that was not used has no entry in the map, and at() would throw for it, so the
    // lookup is made only after contains() and the count is otherwise 0.
    used = level.PowerUpsUsed.contains(id) ? level.PowerUpsUsed.at(id) : 0;
    remaining = inventory.GetAmountOf(id);
  };
  count(ConstantsLWK::POWERUP1_KEY, match.PowerUp1Used, match.PowerUp1Remaining);
  count(ConstantsLWK::POWERUP2_KEY, match.PowerUp2Used, match.PowerUp2Remaining);
  count(ConstantsLWK::POWERUP3_KEY, match.PowerUp3Used, match.PowerUp3Remaining);
  // The fourth slot belongs to the freeze power-up and is filled only with the countdown feature
  // on; otherwise its fields keep the values the match was created with.
  if (GameFeatures::CountdownTimeEnabled())
    count(ConstantsLWK::FREEZE_KEY, match.PowerUp4Used, match.PowerUp4Remaining);
}

// Works by adding to the match, so it must run only once on each fresh match; a second run would
// count everything again.
void CountCollectables(const LevelRuntimeData& level, EventService::TervaskSpecialMatchEnd& match) {
  for (const auto& collectable : level.GetCollectedCollectables(false))
    match.CollectablesCollected += collectable.AmountCollected();
  for (const auto& collectable : level.GetStartingCollectables())
    match.CollectablesNotCollected += collectable.StartingAmountWithMultiplier();
  // The loop above summed all the collectables the level began with, so those collected are taken
  // off to leave the rest. Starting amounts of 10 and 5 with 12 collected give 15 - 12 = 3.
  match.CollectablesNotCollected -= match.CollectablesCollected;
}

}  // namespace

void Analytics::SendLevelStartEvent(const LevelRuntimeData& level, int booster1Used, int booster1Remaining,
                                    int booster2Used, int booster2Remaining, int attemptNumber,
                                    int crownCrush, int currentLives,
                                    const Parameters& openLevelExtraParameters) {
  LevelFacts::Send(EventLevelStart,
                   {LevelFacts::Place(level), LevelFacts::Lives(currentLives),
                    LevelFacts::Boosters(booster1Used, booster1Remaining, booster2Used, booster2Remaining),
                    LevelFacts::Opening(level, attemptNumber, crownCrush), openLevelExtraParameters});
}

// For games without boosters or lives in the event: those parameters are absent, not sent as 0.
void Analytics::SendLevelStartEvent(const LevelRuntimeData& level, int attemptNumber, int crownCrush,
                                    const Parameters& openLevelExtraParameters) {
  LevelFacts::Send(EventLevelStart,
                   {LevelFacts::Place(level), LevelFacts::Opening(level, attemptNumber, crownCrush),
                    openLevelExtraParameters});
}

void Analytics::SendLevelEndEvent(const LevelRuntimeData& level, int booster1Used, int booster1Remaining,
                                  int booster2Used, int booster2Remaining, int attemptNumber, Text endReason,
                                  const Parameters& inventoryParameters, int currentLives,
                                  const Parameters& endLevelExtraParameters) {
  LevelFacts::Send(
      EventLevelEnd,
      {LevelFacts::Place(level), LevelFacts::Lives(currentLives),
       LevelFacts::Outcome(level, attemptNumber, endReason),
       LevelFacts::Boosters(booster1Used, booster1Remaining, booster2Used, booster2Remaining),
       LevelFacts::Coins(level), LevelFacts::PowerUps(level), inventoryParameters, endLevelExtraParameters});
}

// This shorter form has no boosters or lives, and it sends the coins spent only when the game has
// coins, whereas the longer form above sends them in any case.
void Analytics::SendLevelEndEvent(const LevelRuntimeData& level, int attemptNumber, Text endReason,
                                  const Parameters& inventoryParameters,
                                  const Parameters& endLevelExtraParameters) {
  LevelFacts::Send(
      EventLevelEnd,
      {LevelFacts::Place(level), LevelFacts::Outcome(level, attemptNumber, endReason),
       LevelFacts::PowerUps(level), GameFeatures::HasCoins() ? LevelFacts::Coins(level) : Parameters(),
       inventoryParameters, endLevelExtraParameters});
}

void Analytics::TervaskLevelStartEventAdStrategy(const LevelRuntimeData& level, int attemptNumber,
                                                 int crownRush) {
  // The time limit is 0 when the level has no default duration, so here the field is always
  // present, unlike in the start event above. The initialisers run in the order written, which
  // must also be the order of the fields in the struct.
  const EventService::TervaskSpecialMatchStart match{
      .GameMode = LevelFacts::Mode(level),
      .LevelDifficultyTier = LevelFacts::Tier(level),
      .AttemptNumber = attemptNumber,
      .LevelBadge = LevelFacts::Badge(level),
      .LevelTimeSeconds = level.LevelDefaultLevelTimeDuration() ? level.AdjustedLevelTime : 0,
      .CrownRush = crownRush,
      .ProgressionId = Progress::ProgressionId(),
      .LevelIndex = level.GlobalLevelIndex,
      .UserEngagementTimeMs = LwkTervaskAdapter::GetAndUpdateUserEngagementTime(),
      .RefLevelIndex = level.LevelIndexInProgression(),
  };
  EventService::RaiseTervaskMessage(match);
  // Read from the finished match and not worked out again, so that the engagement time is fetched
  // and updated only once per start.
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::OstrelAnalyticsLevelStart{
      match.ProgressionId, match.LevelIndex, match.RefLevelIndex, match.LevelDifficultyTier,
      match.AttemptNumber, match.LevelBadge, match.LevelTimeSeconds, match.CrownRush});
}

void Analytics::TervaskLevelEndEventAdStrategy(const LevelRuntimeData& level, int attemptNumber,
                                               Text endReason, Metagame::InventoryManager& inventoryManager) {
  // Coins remaining are 0 in a game without coins, and the inventory is then not asked for them.
  // The power-up and collectable fields are not named here, so they begin at their defaults until
  // the two Count calls fill them.
  EventService::TervaskSpecialMatchEnd match{
      .AttemptNumber = attemptNumber,
      .CoinRemaining = GameFeatures::HasCoins() ? inventoryManager.GetAmountOf(ConstantsLWK::COINS_KEY) : 0,
      .CoinSpent = level.CoinsSpent,
      .ElapsedTime = static_cast<int>(level.CompletionTime()),
      .EndReason = endReason,
      .GameMode = LevelFacts::Mode(level),
      .LevelDifficultyTier = LevelFacts::Tier(level),
      .LevelIndex = level.GlobalLevelIndex,
      .ProgressionId = Progress::ProgressionId(),
      .RefLevelIndex = level.LevelIndexInProgression(),
      .RemainingTime = static_cast<int>(level.TimeRemaining()),
      .UserEngagementTimeMs = LwkTervaskAdapter::GetAndUpdateUserEngagementTime(),
  };
  // Both counts must come before the match is raised, since the message and the copy below take
  // the fields as they stand.
  CountPowerUps(level, inventoryManager, match);
  CountCollectables(level, match);
  EventService::RaiseTervaskMessage(match);
  QuillonCore::MediatorLocator::CoreMediator()->Raise(QuillonCore::OstrelAnalyticsLevelEnd{
      match.ProgressionId, match.LevelIndex, match.RefLevelIndex, match.LevelDifficultyTier,
      match.AttemptNumber, match.EndReason, match.ElapsedTime, match.CoinSpent, match.CoinRemaining,
      match.PowerUp1Used, match.PowerUp1Remaining, match.PowerUp2Used, match.PowerUp2Remaining,
      match.PowerUp3Used, match.PowerUp3Remaining, match.PowerUp4Used, match.PowerUp4Remaining});
}

}  // namespace Analytics
