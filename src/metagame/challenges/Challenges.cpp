/*
 * Builds the controllers of chests and events from templates, starts them and keeps the events
 * informed. Events that started are held in _activeChallenges, which the clock, focus,
 * interstitial and results methods walk through. An entry there may have gone since, so each walk
 * tests it before use. Clock updates begin once timeChecking is set, after the last wait.
 */
#include "metagame/challenges/Challenges.h"

#include "engine/base/Time.h"
#include "engine/flow/Waits.h"
#include "engine/values/Format.h"
#include "framework/Debug.h"
#include "framework/Guarded.h"
#include "metagame/time/AppTime.h"

namespace Metagame {

using Quillon::Debug;

namespace {

bool TryToStart(const std::string& name, const std::function<void()>& start) {
  return Quillon::Guarded("Failed to initialize " + name, start);
}

}  // namespace

Engine::Task<void> Challenges::WaitForChallengesInitialization(
    std::vector<Engine::ObjectTemplate> chestChallenges, std::vector<Engine::ObjectTemplate> challenges,
    Screens::ButtonScreenManager* homeButtons, Screens::ButtonScreenManager* resultsButtons) {
  const Objects chests = MakeControllers(chestChallenges), events = MakeControllers(challenges);
  co_await Engine::RealSeconds(0.05, DestroyToken());  // their own start comes first

  for (const auto& chest : chests) {
    TryToStart(chest->Name(), [&] { chest->Need<IChestChallenge>().Initialise(); });
  }
  Objects started;
  for (const auto& event : events) {
    if (!TryToStart(event->Name(),
                    [&] { event->Need<IChallenge>().Initialise(homeButtons, resultsButtons); }))
      continue;
    // Listed before the waits below, so a change of focus reaches an event that is still getting
    // ready.
    _activeChallenges.emplace_back(event->Need<IChallenge>());
    started.push_back(event);
  }
  // All events have been started by now and get ready side by side, but the waits follow one
  // another. Each has its own limit of 5 seconds, so two that stay unready hold this up for about
  // 10.
  for (const auto& event : started) {
    if (event) co_await WaitFor(event->Need<IChallenge>(), event->Name());
  }
  timeChecking = true;
}

Challenges::Objects Challenges::MakeControllers(const std::vector<Engine::ObjectTemplate>& templates) {
  Objects made;
  for (const Engine::ObjectTemplate& controller : templates) {
    // The name is worked out before the guarded call, so an empty template needs a substitute
    // here.
    TryToStart(controller ? controller.Name() : "a challenge without a controller",
               [&] { made.emplace_back(Engine::Instantiate(controller, &Object())); });
  }
  return made;
}

Engine::Task<void> Challenges::WaitFor(Engine::Ref<IChallenge> challenge, std::string name) {
  const double end = Engine::Time::UnscaledNow() + WaitForChallengeInitializeInSeconds;
  while (challenge && !challenge->CanProceedToGameplay()) {
    // Unscaled time keeps the limit in real seconds even when the game's time is slowed or
    // stopped. An event that runs over is logged but stays active.
    if (Engine::Time::UnscaledNow() >= end) {
      Debug::LogError(Engine::Text::Format(WaitedTooLongMessage, WaitForChallengeInitializeInSeconds, name));
      co_return;
    }
    co_await Engine::NextFrame(DestroyToken());
  }
}

std::vector<Engine::Image> Challenges::ResultsTokens() const {
  std::vector<Engine::Image> tokens;
  for (const auto& challenge : _activeChallenges) {
    if (const Engine::Image token = challenge ? challenge->ResultsToken() : Engine::Image())
      tokens.push_back(token);
  }
  return tokens;
}

void Challenges::OnInterstitialBeforeResults() {
  for (const auto& challenge : _activeChallenges) {
    if (challenge) challenge->OnInterstitialBeforeResults();
  }
}

void Challenges::Update() {
  if (!timeChecking) return;
  const Engine::DateTime now = AppTime::Get().CurrentDateTime();
  // Stores the new time and compares the old one in a single step, so frames that share the same
  // time update the clocks once.
  if (std::exchange(_lastAppTimeDateTime, now) == now) return;
  for (const auto& challenge : _activeChallenges) {
    if (challenge)
      Quillon::Guarded("An event's clock failed", [&] { challenge->UpdateChallengeTimeRemaining(); });
  }
}

void Challenges::OnApplicationFocus(bool focus) {
  // Goes backwards, so the event that started last hears of it first.
  for (auto challenge = _activeChallenges.rbegin(); challenge != _activeChallenges.rend(); ++challenge) {
    if (*challenge)
      Quillon::Guarded("An event failed at a change of focus",
                       [&] { (*challenge)->OnApplicationFocusCallback(focus); });
  }
}

}  // namespace Metagame
