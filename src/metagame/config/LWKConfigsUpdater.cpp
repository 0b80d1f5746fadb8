/*
 * Copies remote values into shared settings and into records that can update themselves. On waking
 * it collects the records once, subscribes to fetches and applies the values at hand, and the same
 * pass runs again after a fetch. Each value or record is applied under its own guard. Listeners
 * are told at the end of the pass, when the settings have been updated.
 */
#include "metagame/config/LWKConfigsUpdater.h"

#include <algorithm>
#include <limits>

#include "ads/midgame/InterstitialMidGameConfig.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "framework/RemoteConfig.h"
#include "metagame/config/AdsStartingLevelConfigs.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "metagame/config/MissingRemoteValue.h"
#include "metagame/config/RewardedVideoConfig.h"
#include "metagame/config/ScriptableValues.h"
#include "metagame/flow/GoalReachedBehaviours.h"
#include "metagame/flow/ResultsScreenFlow.h"
#include "metagame/rewards/DoubleRewardsConfiguration.h"
#include "metagame/segmentation/EngagementLevelController.h"
#include "metagame/welcomeback/WelcomeBackBonusConfiguration.h"

namespace Metagame {
namespace {

using Quillon::RemoteConfig;

constexpr auto ApplyingFailed = "A remote value can't be applied";

// One bad value is reported and doesn't keep the others from being applied.
template <class Apply>
void ApplyGuarded(Apply apply) {
  Quillon::Guarded(ApplyingFailed, apply);
}

// For keys that are expected to exist: a missing one is logged with the given context and the
// setting keeps its present value.
template <class Apply>
void ApplyRequired(const std::string& key, Apply apply, const Quillon::LogContext& context = {}) {
  if (!RemoteConfig::Instance().HasValue(key))
    return Quillon::Debug::LogHandledException({nullptr, context, MissingRemoteValue(key)});
  ApplyGuarded([&] { apply(RemoteConfig::Instance().GetValue(key)); });
}

// Clamps before narrowing, since a plain cast would wrap: 3000000000 becomes 2147483647 instead of
// -1294967296.
int AsInt(const RemoteConfig::Value& value) {
  using Limits = std::numeric_limits<int>;
  return static_cast<int>(std::clamp<std::int64_t>(value.LongValue(), Limits::min(), Limits::max()));
}

void UpdateAll(const std::vector<IRemoteConfigurable*>& configurables) {
  // Empty entries are normal here, as AsConfigurable gives null for absent records, and are
  // skipped.
  for (IRemoteConfigurable* configurable : configurables) {
    if (configurable) ApplyGuarded([&] { configurable->UpdateFromRemoteConfig(); });
  }
}

// None for a record that is absent or takes no remote values.
template <class T>
IRemoteConfigurable* AsConfigurable(const Engine::Record<T>& record) {
  // The cast needs the complete type of T. GameConfiguration.h only declares the record types, so
  // their headers must stay included here.
  return dynamic_cast<IRemoteConfigurable*>(record.Get().get());
}

}  // namespace

void LWKConfigsUpdater::OnAwake() {
  // Must come before OnConfigFetched, which walks the lists that this fills.
  GatherReferences();
  RemoteConfig::Instance().OnConfigFetched.AddOnce(this, &LWKConfigsUpdater::OnConfigFetched);
  // Applies the values already available without waiting for a fetch.
  OnConfigFetched();
}

// Appends without clearing, so it is meant to run once; a second run would update everything
// twice. Challenges that join the configuration afterwards are not picked up.
void LWKConfigsUpdater::GatherReferences() {
  GameConfiguration& game = GameConfiguration::Get();
  _common.push_back(AsConfigurable(game.adsStartingLevelConfigs));
  _common.push_back(AsConfigurable(game.DoubleRewardsConfiguration));

  _common.push_back(AsConfigurable(game.AGoalReachedBehaviour));
  // Passed by address because the configuration makes it on request, so it is never absent. Asking
  // for it here creates it if nobody has yet.
  _common.push_back(&game.ResultsScreenFlow());

  _common.push_back(&game.EngagementLevelController());
  _common.push_back(AsConfigurable(game.WelcomeBackBonusConfig));

  _common.push_back(AsConfigurable(game.InterstitialMidGameConfig));

  const bool iap = game.MonetizationStrategy == MonetizationStrategy::IAP;
  if (iap) {
    _ofStrategy.push_back(AsConfigurable(game.liveRequestProperties));
    _ofStrategy.push_back(AsConfigurable(game.RewardedVideoConfig));
  }
  for (const auto& challenge : game.challenges) {
    const ChallengeStrategyType type = challenge->challengeStrategyType;
    // A challenge tied to neither strategy is updated in every game. Otherwise its type must fit:
    // with `iap` true, an Iap challenge is taken (true == true) and an Ads one left out (false ==
    // true); with `iap` false it is the other way round.
    if (type != ChallengeStrategyType::Iap && type != ChallengeStrategyType::Ads) {
      _common.push_back(AsConfigurable(challenge));
    } else if ((type == ChallengeStrategyType::Iap) == iap) {
      _ofStrategy.push_back(AsConfigurable(challenge));
    }
  }
}

void LWKConfigsUpdater::OnConfigFetched() {
  UpdateSharedValues();
  UpdateAll(_common);
  // Without lives the interval isn't asked for, so its missing key isn't reported either.
  if (GameFeatures::LivesEnabled()) UpdateLivesInterval();
  UpdateAll(_ofStrategy);
  Quillon::TellAll(ApplyingFailed, OnRemoteConfigUpdated);
}

void LWKConfigsUpdater::UpdateSharedValues() {
  const RemoteConfig& remote = RemoteConfig::Instance();
  // This key is optional: when it is missing, the switch stays as it was and nothing is logged.
  if (remote.HasValue(CountdownTimerRcKey)) {
    ApplyGuarded([&] { GameFeatures::UpdateCountdownTimerFeature(remote.GetBoolean(CountdownTimerRcKey)); });
  }
  // Read after the switch above has been updated, so a fetch that turns the countdown on also
  // brings its multiplier in the same pass.
  if (GameFeatures::CountdownTimeEnabled()) {
    ApplyRequired(TimeMultiplierRcKey, [](const RemoteConfig::Value& value) {
      // Zero and negative values are ignored and the previous multiplier stays.
      if (AsInt(value) > 0) SharedValues::TimeMultiplier().floatValue = static_cast<float>(AsInt(value));
    });
  }
  ApplyRequired(IapCatLevelLimitRcKey, [](const RemoteConfig::Value& value) {
    SharedValues::IapCatLevelLimit().intValue = AsInt(value);
  });
  ApplyRequired(EnableSaleModesRcKey, [](const RemoteConfig::Value& value) {
    SharedValues::EnableAllSaleModes().boolValue = value.BooleanValue();
  });
}

void LWKConfigsUpdater::UpdateLivesInterval() {
  const auto apply = [](const RemoteConfig::Value& value) {
    // An interval must be positive; with 0 or less the earlier one stays in force.
    if (AsInt(value) > 0) SharedValues::LivesRegenerationInterval().intValue = AsInt(value);
  };
  ApplyRequired(LivesRegenerationIntervalKey, apply, this);
}

}  // namespace Metagame
