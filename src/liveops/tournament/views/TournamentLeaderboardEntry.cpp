/*
 * Fills a row of the leaderboard and moves its visible content between the row and another
 * rectangle. ApplyData can be called again on a filled row, since it first brings the content home
 * and drops the old click handler.
 */
#include "liveops/tournament/views/TournamentLeaderboardEntry.h"

#include <algorithm>

#include "metagame/bots/DataFromCSV.h"
#include "screens/leaderboard/LWKLeaderBoardController.h"

namespace LiveOps::Tournament {

void TournamentLeaderboardEntry::ApplyData(int rank, const std::string& player, int tokens,
                                           TournamentTooltip* tooltip, const TooltipDescriptions& description,
                                           bool isPlayer, const Engine::Callback<>& onEntryClicked) {
  constexpr int LastRankWithGift = 10;
  PutContentInto(*rectTransform);
  nameButton->onClick.Clear();
  if (onEntryClicked) nameButton->onClick.Add(onEntryClicked);

  // Set before ShowRank, which reads it to choose the rim.
  _isPlayer = isPlayer;
  gradient->color = isPlayer ? player1 : nonPlayer1;
  gradient->lowerColor = isPlayer ? player2 : nonPlayer2;
  ChangeName(player);
  ShowRank(rank);
  tokensHeld->text = std::to_string(tokens);

  gift->Object().SetActive(rank <= LastRankWithGift);
  gift->SetDescription(tooltip, description);
  // Ranks 1 to 3 take images 0 to 2 and the rest share image 3: rank 7 gives min(6, 3) = 3. A rank
  // below 1 is out of range for at().
  giftImage->image = giftSprites.at(std::min(rank - 1, 3));
}

void TournamentLeaderboardEntry::ShowRank(int rank) {
  const bool onPodium = rank <= 3;
  // `place` runs 1, 2, 3 along the medals, so beyond rank 3 none is lit.
  for (int place = 1; const auto& medal : top3Ranks)
    medal->SetActive(place++ == rank);
  universalRank->SetActive(!onPodium);
  universalRankText->text = std::to_string(rank);
  // A podium rim goes before the player's own colour.
  rim->color = onPodium ? top3Rims.at(rank - 1) : _isPlayer ? playerRim : nonPlayerRim;
}

// An empty name stands for the player, whose name is then fetched.
std::string TournamentLeaderboardEntry::TruncateName(const std::string& name) {
  return Metagame::TruncateName(name.empty() ? Screens::LWKLeaderBoardController::GetPlayerName() : name,
                                MAX_CHARACTERS_FOR_NAME);
}

void TournamentLeaderboardEntry::PutContentInto(Engine::Rectangle& parent) {
  // The list calls this every frame for the player's row, so nothing is done when the content is
  // already there.
  if (mainContent->Object().Parent() == &parent.Object()) return;
  mainContent->Object().SetParent(&parent.Object(), false);
  mainContent->Put(Engine::Place::Fill());
  mainContent->Object().SetActive(true);  // its own row may be out of sight
}

}  // namespace LiveOps::Tournament
