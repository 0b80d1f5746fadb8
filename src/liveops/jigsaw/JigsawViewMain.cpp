/*
 * Runs the puzzle's main panel around the machine. Before showing, the board is made visible and
 * its picture loaded; after showing, the first-time information opens if it is due and the machine
 * starts placing pieces.
 */
#include "liveops/jigsaw/JigsawViewMain.h"

#include "liveops/jigsaw/JigsawBoard.h"
#include "liveops/jigsaw/JigsawController.h"
#include "liveops/jigsaw/JigsawHeader.h"
#include "liveops/jigsaw/JigsawInformationPopup.h"

namespace LiveOps {

void JigsawViewMain::OnAfterInitialize() {
  // Completion is read at the press, not when the handler is added, so the popup follows the
  // current record.
  infoButton->onClick.Add(
      this, [this] { informationPopup->OnShow(challengeController->GetDataManager().isCompleted); });
  informationPopup->myButton->onClick.Add(this, [this] { PlayMore(); });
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
    // Cleared before the information opens, so that the next showing does not bring it up again.
    jigsaw.Data().SetFirstTimeOfTheWeek(false);
    jigsaw.ShowInfoView(true);
  }
  machine->PlaceAPiece();
}

void JigsawViewMain::OnAfterClose() {
  // The panel may be on screen again by now, and then the board has to stay visible.
  if (!IsOnScreen()) machine->board->SetVisible(false);
}

void JigsawViewMain::Refresh() {
  machine->header->UpdateTimer();
}

void JigsawViewMain::OnBackButtonPressed() {
  // Back is ignored during a placing run, so the panel cannot be closed by it halfway.
  if (!machine->IsPlacing()) ChallengeMainPanel::OnBackButtonPressed();
}

}  // namespace LiveOps
