/*
 * Reports a challenge's course to two analytics services and stores the id of its period in the
 * preferences. Start and End read that id back, so SetPeriod has to come before them. Conclude
 * ties the closing reports together in their order. The stored id is also the sign that the player
 * has ever had a period, and nothing here removes it.
 */
#include "liveops/common/ChallengeReporter.h"

#include "analytics/Analytics.h"
#include "analytics/events/AnalyticStrings.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "metagame/DataManager.h"

namespace LiveOps {

using Analytics::AnalyticStrings;
using Engine::Preferences;

namespace {

// A challenge without themes sends no theme parameter at all, rather than an empty one.
Analytics::Parameters ThemeParameter(const std::string& themeName) {
  if (themeName.empty()) return {};
  return {{"theme_name", themeName}};
}

}  // namespace

void ChallengeReporter::SetState(const std::string& state) const {
  Analytics::Analytics::SetChallengeState(stateKey, state);
}

// Once a period has been stored this does nothing, even after that period has ended.
void ChallengeReporter::SetStateOfNewcomer() const {
  if (!HasPeriod()) SetState(AnalyticStrings::NOT_VISIBLE);
}

bool ChallengeReporter::HasPeriod() const {
  return Preferences::Has(stateKey);
}

std::string ChallengeReporter::Period() const {
  return Preferences::GetString(stateKey);
}

void ChallengeReporter::SetPeriod(const std::string& periodId) const {
  Preferences::SetString(stateKey, periodId);
  // Saved at once, so the id does not wait for some later save.
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

// The first service gets the attempt as text and the theme; the second gets the attempt as a
// number, with the player's level and place in the progression.
void ChallengeReporter::Start(int attempt) const {
  const auto player = Metagame::DataManager::Get();
  Analytics::Analytics::SendChallengeStartEvent(Period(), std::to_string(attempt), challengeName,
                                                ThemeParameter(themeName));
  Analytics::Analytics::TervaskChallengeStartEvent(
      attempt, challengeName, player->GlobalLevelIndex(), Period(),
      player->GetLevelInformationForCurrentLevel().IndexInProgression);
}

// Takes the level at the time of the call, which may be higher than the one reported at the start.
// The second service is sent neither the attempt nor the theme.
void ChallengeReporter::End(int attempt, const std::string& result, const std::string& endReason,
                            const std::string& resultExtra) const {
  const auto player = Metagame::DataManager::Get();
  Analytics::Analytics::SendChallengeEndEvent(Period(), std::to_string(attempt), challengeName, result,
                                              resultExtra, endReason, ThemeParameter(themeName));
  Analytics::Analytics::TervaskChallengeEndEvent(
      challengeName, result, resultExtra, endReason, player->GlobalLevelIndex(), Period(),
      player->GetLevelInformationForCurrentLevel().IndexInProgression);
}

void ChallengeReporter::Conclude(const ChallengeOutcome& outcome) const {
  if (!HasPeriod()) return;
  // The player's last state goes out before the end, and the event is hidden after it; hiding
  // first would replace that state before the end is reported.
  SetState(outcome.state);
  End(outcome.attempt, std::to_string(outcome.result), outcome.reason, outcome.resultExtra);
  if (outcome.hidesEvent) SetState(AnalyticStrings::NOT_VISIBLE);
}

}  // namespace LiveOps
