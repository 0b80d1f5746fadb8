#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "liveops/cycle/CycleProperties.h"
#include "liveops/renovation/RenovateEvents.h"
#include "metagame/rewards/AnimationOrigin.h"

namespace LiveOps {

class IRenovateEventPicker;
class RenovateDataManager;

// The renovation's designer record: its cycle, its themes, its tiers of steps and how tokens are drawn.
// `eventAddressables` are RenovateEventContent records; `tiers` go by tier number.
struct RenovateProperties : CycleProperties {
  static constexpr const char* RenovateRcKey = "LWK_renovate";
  static constexpr int OpeningStep = 1;  // alone in tier 0; it needs no tokens

  struct Step {
    int ItemType = 0;  // from 1, unique over all tiers: the step's place in a theme
    int RequiredAmount = 6;
    float Probability = 0;  // its weight in the draw
  };
  struct Tier {
    int TierNumber = 0;
    std::vector<Step> Steps;
  };

  RenovateEvents renovateEvents;
  // That a level holds 0, 1 ... tokens.
  std::vector<float> probabilities{0.02f, 0.05f, 0.1f, 0.15f, 0.18f, 0.2f, 0.12f, 0.1f, 0.08f};
  std::vector<std::string> keys, values;  // the themes' names, and the keys of their contents
  std::string RenovateEventPickerVersion = "RenovateEventPickerVersion";  // a key of the preferences
  std::vector<Tier> renovateTiers = DefaultTiers();

  // --- tiers and steps; an index beyond the tiers means the nearest one ---
  const Tier& GetTierOptionsBasedOnIndex(int index) const;
  int GetMaximumTierID() const;
  const Step& GetStepBasedOnStepIndex(int stepIndex) const;                   // by its type
  const Step& GetStepBasedOnStepIndexAndTier(int tierIndex, int step) const;  // by its position
  float GetProbabilityOfStep(int tierIndex, int stepIndex) const {
    return GetStepBasedOnStepIndexAndTier(tierIndex, stepIndex).Probability;
  }

  // --- tokens ---
  int GetAmountOfCollectablesForLevel() const;
  // By step type, in the order of the draw, and never more than a step lacks. The share of a full one is
  // dropped.
  Engine::OrderedMap<int, int> GetCollectablesOfLevel(int tierIndex, RenovateDataManager& record) const;

  // --- rewards; a tier may have none ---
  Engine::Record<RenovateJigsawRewardLwk> GetRewardObjectBasedOnTierIndex(int tier) const;
  Metagame::Rewards GetRewardsBaseOnTierIndex(int tier) const;
  static Metagame::AnimationOrigin GetChestViewBasedOnTierIndex(int tier);

  // --- themes; an empty text stands for none ---
  std::string GetEventName(Engine::DateTime activationDate, int index,
                           IRenovateEventPicker& eventPicker) const;
  std::string GetSeasonalEventNameByDate(Engine::DateTime date) const;
  std::string GetCurrentEventTheme(const std::string& eventName) const;  // the key of its content

  void UpdateFromRemoteConfig() override;
  void UpdateNormalEventsFromRemoteConfig(std::vector<std::string> events);

 private:
  static std::vector<Tier> DefaultTiers();
  const std::map<std::string, std::string>& NameWithGuidMap() const;

  mutable std::optional<std::map<std::string, std::string>> _nameWithGuidMap;
};
BOOST_DESCRIBE_STRUCT(RenovateProperties::Step, (), (ItemType, RequiredAmount, Probability))
BOOST_DESCRIBE_STRUCT(RenovateProperties::Tier, (), (TierNumber, Steps))
BOOST_DESCRIBE_STRUCT(RenovateProperties, (CycleProperties),
                      (renovateEvents, probabilities, keys, values, RenovateEventPickerVersion,
                       renovateTiers))

}  // namespace LiveOps
