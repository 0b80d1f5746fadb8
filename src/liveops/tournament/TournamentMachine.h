#pragma once

#include <string>
#include <vector>

#include "engine/objects/Component.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Ref.h"
#include "liveops/tournament/Bot.h"

namespace LiveOps::Tournament {

class TournamentController;
class TournamentDataManager;
class TournamentLeaderboardEntry;
class TournamentNicknameController;
class TournamentWebView;

// The player's tokens and the standings, beside the controller. One source file a topic: standings, rows.
class TournamentMachine final : public Engine::Component {
 public:
  static constexpr const char* TotalLevelsPlayedPrefsKey = "tournament_total_levels_played";

  Engine::Ref<TournamentController> tournamentController;
  Engine::Ref<TournamentWebView> tournamentWebView;
  Engine::Ref<TournamentNicknameController> nicknameController;
  Engine::ObjectTemplate leaderboardEntry;

  std::vector<Bot> sortedEntries;                         // as last worked out, the player included
  Engine::Ref<TournamentLeaderboardEntry> SelectedEntry;  // the player's row

  // --- standings ---
  int TokensHeld() const;
  int PlayerRank() const;  // from 0
  void CreateNewEntries();
  void IncreaseToken(int amount);
  void IncreaseTokenDev(int amount);  // tells nobody
  void UpdateSavedEntries();          // as they are now; after the end, the final ones
  // At a moment, for a player who joined at `offset`; both in seconds after the window's start.
  const std::vector<Bot>& UpdateEndedSavedEntries(int now, int offset);
  static void IncreaseTotalLevelsPlayed();
  static int GetAverageLevelsPerDay();

  // --- rows ---
  void ShowLeaderboardIn(Engine::SceneObject& container);  // the main view and the ended panel take turns
  void UpdateView();
  std::string PlayerName() const;
  void SetPlayerName(const std::string& name);

 private:
  TournamentDataManager& Data() const;
  void UpdateBotEntryWithData(TournamentLeaderboardEntry& row, const Bot& bot);
};

}  // namespace LiveOps::Tournament
