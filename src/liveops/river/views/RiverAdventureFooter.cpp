/*
 * Draws the footer from the adventure's record: the strip of islands with the player's token, or
 * the invitation page. _currentIndex remembers what was drawn last, and IsOutdated compares it
 * with PlayersIsland. ShowState jumps to the right place, while a start from the footer scrolls
 * there.
 */
#include "liveops/river/views/RiverAdventureFooter.h"

namespace LiveOps {

void RiverAdventureFooter::ShowState() {
  _currentIndex = PlayersIsland();
  // Must return before ProgressView, whose at() would throw on -1.
  if (_currentIndex == NoAdventure) return scroller->SnapTo(*pending);
  ProgressView();
  scroller->SnapToPosition(_currentIndex);
}

int RiverAdventureFooter::PlayersIsland() const {
  const RiverAdventureDataManager& record = ChallengeController->Data();
  return record.showWhatYouLose ? record.currentScore : NoAdventure;
}

void RiverAdventureFooter::ProgressView() {
  // Every island is set again, so a new adventure gets its broken ones back. With index 2, islands
  // 0 and 1 are broken and the rest are whole.
  for (int island = 0; island < std::ssize(listOfIslands); ++island)
    island < _currentIndex ? listOfIslands[island]->SwapToBroken() : listOfIslands[island]->SwapToNormal();
  botToken->Object().SetParent(listOfIslands.at(_currentIndex)->spawnPoint, false);
  botToken->Object().SetLocalPosition({0, 15, 0});
  botToken->SetData(ChallengeController->GetPlayerToken());
}

void RiverAdventureFooter::OnPressed() {
  if (_currentIndex != NoAdventure) return ChallengeController->ShowBoard();
  if (!ChallengeController->StartRaceFromFooter()) return;
  // Read again, since the start has just changed the record; ProgressView needs a real index by
  // now.
  _currentIndex = PlayersIsland();
  ProgressView();
  StartRoutine(scroller->ScrollToSection(_currentIndex, 0.5f));
}

}  // namespace LiveOps
