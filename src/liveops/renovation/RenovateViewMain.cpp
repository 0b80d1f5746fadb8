/*
 * Keeps the theme's place on the screen while it is open: OnBeforeShow takes it from the pool,
 * SetupRenovateView hands it the controller and a callback for playing on, and closing gives it
 * back. The bottom row's interactable flag is also the lock that the back button obeys.
 */
#include "liveops/renovation/RenovateViewMain.h"

#include "engine/motion/Views.h"
#include "liveops/renovation/RenovateController.h"
#include "liveops/renovation/RenovateEventView.h"
#include "liveops/renovation/RenovateHeader.h"
#include "liveops/renovation/RenovateViews.h"
#include "presentation/common/PoolManager.h"
#include "presentation/localization/LocalizationController.h"

namespace LiveOps {

using Loomwick::LWKPoolManager::Scripts::PoolManager;

void RenovateViewMain::OnAfterInitialize() {
  OpenInfoWith(*infoButton);
}

void RenovateViewMain::OnBeforeShow() {
  auto& renovation = Controller<RenovateController>();
  const Engine::ObjectTemplate& place = renovation.Content().prefabViewOfEvent;
  // Gives back a place that is still held, so that showing twice without a closing does not leave
  // two under the holder.
  ReturnEventView();
  container->SetActive(true);  // the place is set up with animators and routines
  _current = PoolManager::InstantiatePooledObject<RenovateEventView>(place, renovateHolder);
  ShowRenovationTitle(*title, renovation.loader->EventContent());

  Engine::KillTweens(botButtonsCanvasGroup);
  botButtonsCanvasGroup->interactable = true;
  // At tier 0 the row starts invisible, and ToggleBottomButtons can fade it in later.
  botButtonsCanvasGroup->alpha = renovation.Data().tierSave.tierNumber > 0 ? 1 : 0;
  renovation.SetupOpenRenovationEventView();
  header->UpdateStill(renovation.Data().tierSave, false);
  renovation.Data().SetForceOpenView(false);
  closeButton->interactable = false;
}

void RenovateViewMain::Refresh() {
  if (!challengeController->GetDataManager().isCompleted) return ChallengeMainPanel::Refresh();
  timeRemainingText->text =
      Brisoka::Localization::Core::LocalizationController::Get("lwk_renovate_finished", "Finished");
}

void RenovateViewMain::SetupRenovateView(bool isOpen) {
  if (_current) _current->Setup(Controller<RenovateController>(), isOpen, {this, [this] { PlayMore(); }});
}

void RenovateViewMain::ToggleBottomButtons(bool show) {
  // An earlier fade is ended first, or its completion could set the flag against this newer call.
  Engine::KillTweens(botButtonsCanvasGroup, true);
  botButtonsCanvasGroup->interactable = false;
  Engine::Fade(*botButtonsCanvasGroup, show ? 1 : 0, 0.5f).OnComplete(this, [this, show] {
    botButtonsCanvasGroup->interactable = show;
  });
}

void RenovateViewMain::OnBackButtonPressed() {
  if (botButtonsCanvasGroup->interactable) ChallengeMainPanel::OnBackButtonPressed();
}

// The custom callback is moved out before it runs, so it fires once, and one that it sets itself
// is kept for the next closing.
void RenovateViewMain::OnClosePanelDefaultCallback() {
  ReturnEventView();
  // Before the rewards are handed over: the end of a period may pay some.
  if (const Engine::Callback<> onClose = std::exchange(CustomOnCloseJustInCase, {})) onClose();
  CycleMainPanel::OnClosePanelDefaultCallback();
}

void RenovateViewMain::ReturnEventView() {
  if (_current) PoolManager::Return(*_current);
  _current = nullptr;
}

}  // namespace LiveOps
