/*
 * Keeps the player's tokens and works out the standings against the bots. CreateNewEntries draws
 * the bots at joining, with a strength taken from the player's levels per day. After that, new
 * stars, a regained focus or a refresh lead to UpdateSavedEntries, which turns the record's dates
 * into seconds and has the list scored and ranked. The result stays in sortedEntries for the rows,
 * and the player's rank goes to the buttons.
 */
#include "liveops/tournament/TournamentMachine.h"

#include <algorithm>
#include <limits>

#include "analytics/customevents/CustomEventLib.h"
#include "analytics/events/AnalyticStrings.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/storage/Preferences.h"
#include "liveops/tournament/TournamentBotController.h"
#include "liveops/tournament/TournamentController.h"
#include "metagame/DataManager.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps::Tournament {

using Engine::Preferences;

namespace {

constexpr int MostLevelsPerDay = 50, MostLevelsCounted = 1'000'000'000;
constexpr int EarliestJoinMinutes = 60, LatestJoinMinutes = 4080;

int SecondsBetween(std::int64_t fromTicks, std::int64_t toTicks) {
  using Limits = std::numeric_limits<int>;
  // Compared as a double and clamped, since a date that is still 0 gives a gap far beyond the
  // range of int.
  const double seconds = Engine::TimeSpan(toTicks - fromTicks).TotalSeconds();
  return static_cast<int>(std::clamp<double>(seconds, Limits::min(), Limits::max()));
}

void StoreLevelsPlayed(int count) {
  Preferences::SetInt(TournamentMachine::TotalLevelsPlayedPrefsKey, count);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

}  // namespace

TournamentDataManager& TournamentMachine::Data() const {
  return tournamentController->Data();
}

int TournamentMachine::TokensHeld() const {
  return Data().tokensHeld;
}

int TournamentMachine::PlayerRank() const {
  const auto player = std::ranges::find_if(sortedEntries, &Bot::isPlayer);
  // Rank 0 is first place, but it is also the answer while no standings have been worked out.
  return player == sortedEntries.end() ? 0 : player->rank;
}

void TournamentMachine::IncreaseTotalLevelsPlayed() {
  // Clamped before the addition, so a stored negative count restarts at 1 and a huge one cannot
  // overflow.
  StoreLevelsPlayed(std::clamp(Preferences::GetInt(TotalLevelsPlayedPrefsKey), 0, MostLevelsCounted) + 1);
}

// Gives 1 to 50, and 1 when no sessions are known. With 200 levels in 10 sessions it is 20. With
// no levels counted but level index 600 after 10 sessions, 60 is above 50, so 500 is stored and
// the result is 50.
int TournamentMachine::GetAverageLevelsPerDay() {
  const auto counts = Quillon::CustomEvents::CustomEventLib::Instance();
  const int sessions = counts ? static_cast<int>(counts->TotalDailySessions()) : 0;
  if (sessions <= 0) return 1;

  // Who has come far before levels were counted is taken for a keen player.
  if (Preferences::GetInt(TotalLevelsPlayedPrefsKey) == 0 &&
      Metagame::DataManager::Get()->GlobalLevelIndex() / sessions > MostLevelsPerDay)
    StoreLevelsPlayed(sessions * MostLevelsPerDay);
  return std::clamp(Preferences::GetInt(TotalLevelsPlayedPrefsKey) / sessions, 1, MostLevelsPerDay);
}

void TournamentMachine::CreateNewEntries() {
  const std::int64_t now = TournamentController::Now().Ticks(),
                     start = tournamentController->EventStartDate.Ticks();
  // Joining 30 minutes after the start counts as 60, and joining later than 4080 minutes, which is
  // 68 hours, counts as 4080.
  const int minutes = std::clamp(SecondsBetween(start, now) / 60, EarliestJoinMinutes, LatestJoinMinutes);
  TournamentDataManager& data = Data();
  // The target is twice the daily average, so 20 levels a day ask for 40.
  data.tournamentBots = TournamentBotController::GenerateBotData(
      2 * GetAverageLevelsPerDay(), minutes, tournamentController->FindCurrentDateHandler());
  data.leaderboardStartTime = now;
  data.eventStartDate = start;
  data.tokensHeld = 0;
  data.SetLastTimeTokenCollected(0);
  UpdateSavedEntries();
}

void TournamentMachine::IncreaseToken(int amount) {
  const ChallengeReporter report = TournamentController::Report();
  // Checked before the tokens are added, so the start is reported with the first stars and not
  // again while tokens are held.
  if (TokensHeld() < 1) {
    report.SetPeriod(tournamentController->FindCurrentActivePeriod());
    report.SetState(Analytics::AnalyticStrings::ACTIVE);
    report.Start();
  }
  IncreaseTokenDev(amount);
  report.SetState(TokensHeld());
  UpdateSavedEntries();
}

void TournamentMachine::IncreaseTokenDev(int amount) {
  Data().tokensHeld += amount;
  // From here on a prize is owed, which also keeps the record from being wiped when the window
  // closes.
  Data().isExpired = true;
  Data().SetLastTimeTokenCollected(TournamentController::Now().Ticks());
}

// By the record's own dates: while a prize waits, the controller's may be those of the next window.
void TournamentMachine::UpdateSavedEntries() {
  const TournamentDataManager& data = Data();
  // Stopping at the end freezes the scores: 30 hours after the end, the bots still stand where
  // they stood at the end.
  const std::int64_t now = std::min(TournamentController::Now().Ticks(), data.eventEndTime);
  UpdateEndedSavedEntries(SecondsBetween(data.eventStartDate, now),
                          SecondsBetween(data.eventStartDate, data.leaderboardStartTime));
}

const std::vector<Bot>& TournamentMachine::UpdateEndedSavedEntries(int now, int offset) {
  std::vector<Bot> entries = Data().tournamentBots;
  // Put last, where the player wins ties: with bots at 30 and 20 and the player at 20, the player
  // gets rank 1, the second place.
  entries.push_back({.botName = PlayerName(), .score = TokensHeld(), .isPlayer = true});
  sortedEntries = TournamentBotController::CalculateBots(entries, now, offset);
  // Takes the player off again, so that just the bots are stored. This relies on CalculateBots
  // leaving the order of its argument alone and returning the sorted list separately.
  entries.pop_back();
  Data().tournamentBots = std::move(entries);
  tournamentController->UpdateButtonsRankText(PlayerRank());
  return sortedEntries;
}

std::string TournamentMachine::PlayerName() const {
  return Screens::LWKLeaderBoardController::GetPlayerName();
}

}  // namespace LiveOps::Tournament
