/*
 * Draws the standings as rows in the one leaderboard view, which moves between the panels that
 * show it. ShowLeaderboardIn places the view, renews the standings and calls UpdateView, which
 * fills pooled rows from sortedEntries. The player's row is remembered in SelectedEntry, so that a
 * new name can be shown without drawing the list again.
 */
#include "liveops/tournament/TournamentMachine.h"

#include <algorithm>

#include "liveops/tournament/TournamentController.h"
#include "liveops/tournament/views/TournamentLeaderboardEntry.h"
#include "liveops/tournament/views/TournamentNicknameController.h"
#include "liveops/tournament/views/TournamentWebView.h"
#include "presentation/common/PoolManager.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps::Tournament {

using Loomwick::LWKPoolManager::Scripts::PoolManager;

void TournamentMachine::ShowLeaderboardIn(Engine::SceneObject& container) {
  tournamentWebView->Object().SetParent(&container, false);
  tournamentWebView->Need<Engine::Rectangle>().Put(Engine::Place::Fill());
  UpdateSavedEntries();
  UpdateView();
}

void TournamentMachine::UpdateView() {
  // Old rows go back to the pool first, so the loop below can use them again.
  for (const auto& row : tournamentWebView->Clear())
    PoolManager::Return(*row);
  for (const Bot& bot : sortedEntries) {
    auto& row = PoolManager::InstantiatePooledObject<TournamentLeaderboardEntry>(
        leaderboardEntry, &tournamentWebView->EntriesHolder());
    UpdateBotEntryWithData(row, bot);
    tournamentWebView->Append(row);
  }
}

void TournamentMachine::UpdateBotEntryWithData(TournamentLeaderboardEntry& row, const Bot& bot) {
  const Metagame::Rewards& prize = tournamentController->GetCastProperties().RewardsOf(bot.rank);
  // Stays empty for the bots, so a pooled row that was the player's before is not handed the
  // nickname handler again.
  Engine::Callback<> onClick;
  if (bot.isPlayer) {
    onClick = {nicknameController.Get(), &TournamentNicknameController::OnShow};
    SelectedEntry = row;
  }
  // Ranks count from 0 inside and from 1 on screen.
  row.ApplyData(bot.rank + 1, bot.botName, bot.score, tournamentWebView->tournamentTooltip,
                MiniGameRewardCalculator::CalculateDescription(prize), bot.isPlayer, onClick);
}

void TournamentMachine::SetPlayerName(const std::string& name) {
  Screens::LWKLeaderBoardController::SetPlayerName(name);
  // The list needs the name too, or the next UpdateView could bring back the old one.
  if (const auto player = std::ranges::find_if(sortedEntries, &Bot::isPlayer); player != sortedEntries.end())
    player->botName = name;
  if (SelectedEntry) SelectedEntry->ChangeName(name);
}

}  // namespace LiveOps::Tournament
