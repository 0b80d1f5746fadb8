/*
 * Gives enum values their texts for events and lists the values of an enum. Both functions go by
 * position in one list of tags per enum, so each list must match its enum in order and length. The
 * templates are defined here and instantiated by the macro, so an enum without a line at the end
 * of the file can't be used elsewhere: the program wouldn't link.
 */
#include "analytics/core/AnalyticsNames.h"

namespace Analytics {

namespace {

// In the order of the members.
template <class Enum>
const std::vector<const char*>& TagsOf();

}  // namespace

template <class Enum>
std::string GetAnalyticsName(Enum value) {
  // A negative number becomes a huge unsigned one and fails the range check, so -1 yields "-1"
  // instead of reading outside the list.
  const auto number = static_cast<std::size_t>(value);
  return number < TagsOf<Enum>().size() ? TagsOf<Enum>()[number] : std::to_string(static_cast<int>(value));
}

template <class Enum>
std::vector<Enum> AllValuesOf() {
  std::vector<Enum> values;
  for (std::size_t number = 0; number < TagsOf<Enum>().size(); ++number) {
    // Counts up from zero, so it relies on members numbered without gaps; the length comes from
    // the tags, not from the enum.
    values.push_back(static_cast<Enum>(number));
  }
  return values;
}

// The specialisation has to stand before the two instantiations, which use it. Each list is built
// on first use and then shared. The closing semicolon comes from the place of use.
#define ANALYTICS_TAGS(Enum, ...)                            \
  namespace {                                                \
  template <>                                                \
  const std::vector<const char*>& TagsOf<Enum>() {           \
    static const std::vector<const char*> tags{__VA_ARGS__}; \
    return tags;                                             \
  }                                                          \
  }                                                          \
  template std::string GetAnalyticsName(Enum);               \
  template std::vector<Enum> AllValuesOf()

// This enum is declared with the core messages, so a change of order there must be followed here.
ANALYTICS_TAGS(AdvertisementType, "banner", "interstitial", "fast_interstitial", "medium_rect", "rewarded",
               "fast_rewarded");
ANALYTICS_TAGS(AdvertisementEvent, "click", "show", "close", "impression");
// Some texts stray from the member names: NeedAnotherPowerUp, number 10, is "need_another_pu", and
// PlayMoreLevelsToUnlockJourney, number 15, is "x_until_journey".
ANALYTICS_TAGS(AppScreen, "game", "end_game", "end_round", "pause", "settings", "levels", "journey_levels",
               "store", "restart", "revive", "need_another_pu", "booster", "chest", "new_journey",
               "end_of_journey", "x_until_journey");
ANALYTICS_TAGS(GameMode, "default");
ANALYTICS_TAGS(GameEvent, "start", "finish", "win", "lose");
ANALYTICS_TAGS(ThemeItem, "card_back", "background");
ANALYTICS_TAGS(GameItem, "remove_ads");
ANALYTICS_TAGS(InAppPurchaseEvent, "click", "complete", "fail", "cancel");
ANALYTICS_TAGS(TutorialAction, "open", "finish", "skip");
ANALYTICS_TAGS(TutorialSource, "firstopen", "menu");
ANALYTICS_TAGS(TutorialScreen, "screen1", "screen2");

#undef ANALYTICS_TAGS

}  // namespace Analytics
