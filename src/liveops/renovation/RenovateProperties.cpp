/*
 * Answers what the renovation asks of its settings: which steps a tier has, how many tokens a
 * level holds and for which steps, what a tier pays and which theme is on. Tokens are drawn in two
 * stages, first their number and then a step for each. A theme goes from a name, seasonal or
 * picked, through the map of names to the key of its content. The same map filters the names that
 * come from the remote configuration.
 */
#include "liveops/renovation/RenovateProperties.h"

#include <algorithm>
#include <numeric>

#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/storage/Json.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Format.h"
#include "framework/RemoteConfig.h"
#include "liveops/renovation/RenovateDataManager.h"
#include "liveops/renovation/RenovateEventPicker.h"

namespace LiveOps {

using Engine::Preferences;
using Engine::Random;
using Engine::Text::Format;

// --- tiers and steps ---

std::vector<RenovateProperties::Tier> RenovateProperties::DefaultTiers() {
  // Tier 0 has the opening step alone; tiers 1 to 5 have three each, so types 2 to 4 fall to tier
  // 1 and 14 to 16 to tier 5.
  std::vector<Tier> all{{0, {{OpeningStep, 0, 0}}}};
  int type = OpeningStep;
  for (const int required : {20, 30, 50, 100, 200}) {
    Tier tier{static_cast<int>(all.size()), {}};
    for (const float weight : {0.52f, 0.28f, 0.2f})
      tier.Steps.push_back({++type, required, weight});
    all.push_back(std::move(tier));
  }
  return all;
}

const RenovateProperties::Tier& RenovateProperties::GetTierOptionsBasedOnIndex(int index) const {
  // Index -1 becomes 0, and 9 becomes 5 when there are six tiers. An empty list makes at() throw.
  return renovateTiers.at(std::min(static_cast<std::size_t>(std::max(index, 0)), renovateTiers.size() - 1));
}

int RenovateProperties::GetMaximumTierID() const {
  return renovateTiers.at(renovateTiers.size() - 1).TierNumber;
}

const RenovateProperties::Step& RenovateProperties::GetStepBasedOnStepIndex(int stepIndex) const {
  for (const Tier& tier : renovateTiers) {
    const auto found = std::ranges::find(tier.Steps, stepIndex, &Step::ItemType);
    if (found != tier.Steps.end()) return *found;
  }
  throw Engine::Error(Format("proved step {0} does not match any of the possible steps", stepIndex));
}

const RenovateProperties::Step& RenovateProperties::GetStepBasedOnStepIndexAndTier(int tierIndex,
                                                                                   int step) const {
  const std::vector<Step>& steps = GetTierOptionsBasedOnIndex(tierIndex).Steps;
  if (step < 0 || step >= std::ssize(steps))
    throw Engine::Error(
        Format("proved step {0} is outside of Renovate tier {1} steps list", step, tierIndex));
  return steps[static_cast<std::size_t>(step)];
}

// --- tokens ---

int RenovateProperties::GetAmountOfCollectablesForLevel() const {
  // The weights need not add up to 1. With the default ones a draw of 0.1 passes the sums 0.02 and
  // 0.07, stops at 0.17 and gives 2 tokens.
  const float drawn = Random::Range(0.f, std::accumulate(probabilities.begin(), probabilities.end(), 0.f));
  int amount = 0;  // a draw at the very end of the range takes the last amount that has a weight
  float sum = 0;
  for (std::size_t index = 0; index < probabilities.size() && sum <= drawn; ++index) {
    sum += probabilities[index];
    if (probabilities[index] > 0) amount = static_cast<int>(index);
  }
  return amount;
}

Engine::OrderedMap<int, int> RenovateProperties::GetCollectablesOfLevel(int tierIndex,
                                                                        RenovateDataManager& record) const {
  const std::vector<Step>& steps = GetTierOptionsBasedOnIndex(tierIndex).Steps;
  float total = 0;
  for (const Step& step : steps)
    total += step.Probability;

  Engine::OrderedMap<int, int> tokens;
  for (int left = GetAmountOfCollectablesForLevel(); left > 0; --left) {
    const float drawn = Random::Range(0.f, total);
    float sum = 0;
    for (const Step& step : steps) {
      // A copy of the saved state, to which the tokens already drawn here are added, so one level
      // cannot overfill a step.
      RenovateTierStepSaveData reached = record.GetStepData(step.ItemType);
      if (const int* carried = tokens.Find(step.ItemType)) reached.currentAmount += *carried;
      // A full step adds no weight, which moves the later ones forward. With weights 0.52, 0.28
      // and 0.2 and the first step full, a draw of 0.3 goes to the third step, and one of 0.6
      // passes 0.48 and yields no token.
      if (reached.IsFull()) continue;
      sum += step.Probability;
      if (drawn >= sum) continue;
      ++tokens[step.ItemType];
      break;
    }
  }
  return tokens;
}

// --- rewards ---

Engine::Record<RenovateJigsawRewardLwk> RenovateProperties::GetRewardObjectBasedOnTierIndex(int tier) const {
  if (tier < 0 || tier >= std::ssize(tiers)) return {};
  return tiers[static_cast<std::size_t>(tier)].rewardScriptable;
}

Metagame::Rewards RenovateProperties::GetRewardsBaseOnTierIndex(int tier) const {
  const auto reward = GetRewardObjectBasedOnTierIndex(tier);
  return reward ? reward->rewards : Metagame::Rewards();
}

Metagame::AnimationOrigin RenovateProperties::GetChestViewBasedOnTierIndex(int tier) {
  using enum Metagame::AnimationOrigin;
  constexpr Metagame::AnimationOrigin Chests[] = {TOURNAMENT_T5, TOURNAMENT_T4, TOURNAMENT_T3, TOURNAMENT_T2,
                                                  TOURNAMENT_T1};
  // Tier 1 has the chest TOURNAMENT_T5 and tier 5 has TOURNAMENT_T1; tier 0 has none and throws.
  if (tier < 1 || tier > std::ssize(Chests)) throw Engine::Error("NO CHEST FOUND");
  return Chests[tier - 1];
}

// --- themes ---

std::string RenovateProperties::GetEventName(Engine::DateTime activationDate, int index,
                                             IRenovateEventPicker& eventPicker) const {
  // The migration needs the old version, so it comes before the new one is stored, and before the
  // pick, which reads the numbers it writes.
  eventPicker.Migrate(Preferences::GetInt(RenovateEventPickerVersion), index, renovateEvents);
  Preferences::SetInt(RenovateEventPickerVersion, eventPicker.Version());
  const std::string seasonal = GetSeasonalEventNameByDate(activationDate);
  // A seasonal theme leaves the picker unasked, so no normal theme uses up its turn.
  return seasonal.empty() ? eventPicker.GetEventName(index, renovateEvents) : seasonal;
}

// By month and day, since not every year has a 29 February.
std::string RenovateProperties::GetSeasonalEventNameByDate(Engine::DateTime date) const {
  const std::pair day{date.Month(), date.Day()};
  for (const auto& [name, start, end] : renovateEvents.seasonalEvents) {
    // Pairs compare the month first, so 2 July lies between 20 June and 5 July. Of overlapping
    // seasons the first in the list wins.
    if (std::pair{start.month, start.day} <= day && day <= std::pair{end.month, end.day}) return name;
  }
  return {};
}

std::string RenovateProperties::GetCurrentEventTheme(const std::string& eventName) const {
  const auto entry = NameWithGuidMap().find(eventName);
  if (eventName.empty() || entry == NameWithGuidMap().end()) return {};
  // A known name is not enough: its key must also be listed in eventAddressables.
  return std::ranges::count(eventAddressables, entry->second) > 0 ? entry->second : std::string();
}

const std::map<std::string, std::string>& RenovateProperties::NameWithGuidMap() const {
  if (_nameWithGuidMap) return *_nameWithGuidMap;
  // The map is set before the check, so lists of unequal length are reported once and later calls
  // get the empty map.
  auto& map = _nameWithGuidMap.emplace();
  if (keys.size() != values.size()) {
    Engine::Log::Error(Format(
        "Discrepancy between keys and values. Keys count:{0}, values count:{1}. Defaults isn't deserialized!",
        std::to_string(keys.size()), std::to_string(values.size())));
    return map;
  }
  for (std::size_t index = 0; index < keys.size(); ++index)
    map[keys[index]] = values[index];
  return map;
}

void RenovateProperties::UpdateFromRemoteConfig() {
  if (HasRemoteValue(RenovateRcKey)) {
    const std::string text = Quillon::RemoteConfig::Instance().GetString(RenovateRcKey);
    if (text.empty()) return;
    const auto events = Engine::Json::Read<std::vector<std::string>>(text);
    if (events.empty()) return;
    UpdateNormalEventsFromRemoteConfig(events);
  }
  CycleProperties::UpdateFromRemoteConfig();
}

// A list may be meant for a later version of the game; without a known theme the event would have no content.
void RenovateProperties::UpdateNormalEventsFromRemoteConfig(std::vector<std::string> events) {
  std::erase_if(events, [this](const std::string& name) { return !NameWithGuidMap().contains(name); });
  // When no name is known, the list already held stays in use.
  if (!events.empty()) renovateEvents.normalEvents = std::move(events);
}

}  // namespace LiveOps
