#include "liveops/jigsaw/JigsawViewMain.h"

#include "liveops/jigsaw/JigsawBoard.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/JigsawHeader.h"
#include "liveops/jigsaw/JigsawInformationPopup.h"
#include "metagame/DataManager.h"
#include "metagame/home/LoomwickView.h"
#include "screens/popups/PopupManager.h"

namespace LiveOps {

void JigsawViewMain::OnAfterInitialize() {
  infoButton->onClick.Add(
      this, [this] { informationPopup->OnShow(challengeController->GetDataManager().isCompleted); });
  informationPopup->myButton->onClick.Add(this, &JigsawViewMain::OnPlay);
}

void JigsawViewMain::OnBeforeShow() {
  auto& jigsaw = Controller<JigsawController>();
  informationPopup->Hide();
  machine->board->SetVisible(true);
  machine->board->LoadPicture(jigsaw.Data(), jigsaw.GetCastProperties());  // the screen may have changed
  jigsaw.Data().SetForceOpenView(false);
}

void JigsawViewMain::OnAfterShow() {
  auto& jigsaw = Controller<JigsawController>();
  if (jigsaw.Data().firstTimeOfTheWeek) {
    jigsaw.Data().SetFirstTimeOfTheWeek(false);
    jigsaw.ShowInfoView(true);
  }
  machine->PlaceAPiece();
}

void JigsawViewMain::OnAfterClose() {
  if (!IsOnScreen()) machine->board->SetVisible(false);
  if (std::exchange(_goToGame, false)) Metagame::DataManager::Get()->OpenLevel();
}

void JigsawViewMain::Refresh() {
  machine->header->UpdateTimer();
}

void JigsawViewMain::OnBackButtonPressed() {
  if (!machine->IsPlacing()) ChallengeMainPanel::OnBackButtonPressed();
}

void JigsawViewMain::OnPlay() {
  Screens::PopupManager::Instance().ClearQueue();
  Metagame::LoomwickView::Get()->UpdateTopHudCoinsAndLives();
  challengeController->ClearRewardsReceivedCache();  // the bar has counted them: no flight over the level
  _goToGame = true;
  Close();
}

}  // namespace LiveOps
