/*
 * Turns what happens in the game, from screens and rounds to themes and tutorials, into analytics
 * events. The usual pattern is a main event with a fixed name whose details travel as parameters,
 * followed by a duplicate whose name spells the details out. Methods that change the current
 * screen or mode store it before they send. ShowScreen and Game finish by raising an event to
 * listeners in the game, after the sending is done.
 */
#include "analytics/Analytics.h"
#include "analytics/core/Config.h"
#include "framework/Debug.h"

namespace Analytics {

namespace {

// Names the last argument of SendDuplicate at the call. It goes with the duplicates whose main
// event is sent through SendOrCacheSampledEvent.
constexpr bool sampled = true;

void LogListenerFailure(std::exception_ptr error) {
  Quillon::Debug::LogException(error);
}

// Appends "_" and the analytics name of each value, in the order given, so swapping two arguments
// changes the event's name. With "qz_screen" and a screen named "menu" the result is
// "qz_screen_menu"; without values the start comes back unchanged.
template <class... Enums>
std::string NameWith(std::string start, Enums... values) {
  return (std::move(start) + ... + ("_" + GetAnalyticsName(values)));
}

Parameters ModeAndEvent(GameMode mode, GameEvent gameEvent, Parameter last) {
  return {{Catalogue::paramGameMode, GetAnalyticsName(mode)},
          {Catalogue::paramGameEvent, GetAnalyticsName(gameEvent)},
          std::move(last)};
}

}  // namespace

void Analytics::ShowScreen(AppScreen screen) {
  SetCurrentAppScreen(screen);
  SendOrCacheEvent(groupGame, eventScreenShow, {{paramScreen, GetAnalyticsName(screen)}});
  SendDuplicate(groupGame, NameWith("qz_screen", screen) + "_show");
  OnShowScreen().RaiseGuarded(LogListenerFailure, screen);
}

// The main event carries only the outcome and the score. The extra parameters travel with the
// duplicate alone, so they are not sent while SendDuplicatedSingleEvents is off.
void Analytics::Game(GameEvent gameEvent, std::int64_t score, const Parameters& extraParams) {
  constexpr ProviderTypes providers = ProviderTypes::Firebase | ProviderTypes::Appsflyer;
  SendOrCacheSampledEvent(groupGame, eventGame, providers,
                          {{paramGameEvent, GetAnalyticsName(gameEvent)}, {paramGameScore, score}});
  if (Config::SendDuplicatedSingleEvents) {
    Parameters parameters;
    // A game that starts has no result yet, so its duplicate leaves the score out, while the main
    // event carries it for each game event.
    if (gameEvent != GameEvent::Start) parameters.push_back({paramGameScore, score});
    Append(parameters, extraParams);
    SendOrCacheSampledEvent(groupGame, NameWith(eventGame, gameEvent), providers, std::move(parameters));
  }
  OnGame().RaiseGuarded(LogListenerFailure, gameEvent);
}

void Analytics::GameMode(Mode mode, GameEvent gameEvent, std::int64_t score) {
  SetCurrentGameMode(mode);
  SendOrCacheSampledEvent(groupGame, eventGameMode, ModeAndEvent(mode, gameEvent, {paramGameScore, score}));
  SendDuplicate(groupGame, NameWith(eventGame, mode, gameEvent), sampled);
}

void Analytics::Round(GameEvent gameEvent, std::int64_t score) {
  SendOrCacheSampledEvent(groupGame, eventRound,
                          {{paramGameEvent, GetAnalyticsName(gameEvent)}, {paramGameScore, score}});
  SendDuplicate(groupGame, NameWith(eventRound, gameEvent), sampled);
}

void Analytics::RoundMode(Mode mode, GameEvent gameEvent, std::int64_t score) {
  SetCurrentGameMode(mode);
  SendOrCacheSampledEvent(groupGame, eventRoundMode, ModeAndEvent(mode, gameEvent, {paramGameScore, score}));
  SendDuplicate(groupGame, NameWith(eventRound, mode, gameEvent), sampled);
}

// Unlike GameMode and RoundMode, this leaves the current game mode as it is and sends without
// sampling.
void Analytics::DailyChallenge(Mode mode, GameEvent gameEvent, Text date) {
  SendOrCacheEvent(groupGame, eventDailyChallenge,
                   ModeAndEvent(mode, gameEvent, {paramDailyChallenge, date}));
  SendDuplicate(groupGame, NameWith(eventDailyChallenge, mode, gameEvent));
}

// The item decides the property's name and itemName is its value, so each kind of item keeps its
// own property. No main event is sent here; the duplicate's name joins both.
void Analytics::UseTheme(ThemeItem item, Text itemName) {
  const std::string property = NameWith(eventThemePattern, item);
  SetUserProperty(property, itemName);
  SendDuplicate(groupGame, property + "_" + itemName);
}

// --- tutorials ---

void Analytics::TutorialOpen(TutorialSource source) {
  // Opening, finishing and skipping share one event name and differ in the action parameter. The
  // source goes only with opening, the screen only with skipping.
  SendOrCacheEvent(groupInAppTutorial, eventTutorial,
                   {{paramTutorialAction, GetAnalyticsName(TutorialAction::Open)},
                    {paramTutorialSource, GetAnalyticsName(source)}});
  SendDuplicate(groupInAppTutorial, NameWith(eventTutorial, TutorialAction::Open, source));
}

void Analytics::TutorialFinish() {
  SendOrCacheEvent(groupInAppTutorial, eventTutorial,
                   {{paramTutorialAction, GetAnalyticsName(TutorialAction::Finish)}});
  SendDuplicate(groupInAppTutorial, NameWith(eventTutorial, TutorialAction::Finish));
}

void Analytics::TutorialSkip(TutorialScreen screen) {
  SendOrCacheEvent(groupInAppTutorial, eventTutorial,
                   {{paramTutorialAction, GetAnalyticsName(TutorialAction::Skip)},
                    {paramTutorialScreen, GetAnalyticsName(screen)}});
  SendDuplicate(groupInAppTutorial, NameWith(eventTutorial, TutorialAction::Skip, screen));
}

}  // namespace Analytics
