#include "liveops/river/views/RiverAdventureFooter.h"

#include "ads/AdVisibilityBanManager.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/RiverAdventureMachine.h"

namespace LiveOps {

using Ads::AdVisibilityBanManager;

void RiverAdventureFooter::Initialize(RiverAdventureController& controller) {
  AChallengeFooter::Initialize(controller);
  buttonDependingOnState->onClick.Add(this, &RiverAdventureFooter::OnPressed);
}

void RiverAdventureFooter::Setup() {
  _isUp = ChallengeController->IsActive();
  Object().SetActive(_isUp);
  if (!_isUp) return AfterClosePanel();

  AdVisibilityBanManager::AddBan(Quillon::QZAdType::Banner, _footerBan);
  _currentIndex = PlayersIsland();
  if (_currentIndex == NoAdventure) return scroller->SnapTo(*pending);
  ProgressView();
  scroller->SnapToPosition(_currentIndex);
}

void RiverAdventureFooter::AfterClosePanel() {
  _isUp = false;
  AdVisibilityBanManager::RemoveBan(Quillon::QZAdType::Banner, _footerBan);
}

// The board that it opens can end the adventure, or the whole event, while the booster panel stays.
void RiverAdventureFooter::Update() {
  if (_isUp && (_currentIndex != PlayersIsland() || ChallengeController->Data().isCompleted)) Setup();
}

int RiverAdventureFooter::PlayersIsland() const {
  const RiverAdventureDataManager& record = ChallengeController->Data();
  return record.showWhatYouLose ? record.currentScore : NoAdventure;
}

void RiverAdventureFooter::ProgressView() {
  for (int island = 0; island < std::ssize(listOfIslands); ++island)
    island < _currentIndex ? listOfIslands[island]->SwapToBroken() : listOfIslands[island]->SwapToNormal();
  botToken->Object().SetParent(listOfIslands.at(_currentIndex)->spawnPoint, false);
  botToken->Object().SetLocalPosition({0, 15, 0});
  botToken->SetData(ChallengeController->machine->GetPlayerData());
}

void RiverAdventureFooter::OnPressed() {
  if (_currentIndex != NoAdventure) return ChallengeController->ShowBoard();
  if (!ChallengeController->StartRaceFromFooter()) return;
  _currentIndex = PlayersIsland();
  ProgressView();
  StartRoutine(scroller->ScrollToSection(_currentIndex, 0.5f));
}

}  // namespace LiveOps
