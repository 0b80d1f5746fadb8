/*
 * Runs a lesson for one booster at a time. Start lifts its toggle above a dark backdrop and hands
 * ContinueTutorial to the toggles; the next change of a toggle calls it, which records the step
 * and fades the dark out, and PutToggleBack then restores the hierarchy. _taught is set for that
 * whole span and is what IsRunning reports.
 */
#include "screens/booster/BoosterTutorial.h"

#include "engine/motion/Views.h"
#include "metagame/DataManager.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/tutorial/TutorialData.h"
#include "screens/tutorial/TutorialBoosterArrow.h"
#include "screens/tutorial/TutorialManager.h"
#include "screens/tutorial/TutorialMessagesModule.h"

namespace Screens {

using Metagame::DataManager;
using Metagame::InventoryItemId;

void BoosterTutorial::SetupTutorial() {
  if (IsRunning()) return;
  for (const auto& toggle : boosterToggles->boosterToggles) {
    const bool known =
        DataManager::Get()->TutorialData().IsStepCompleted(*InventoryItemId::Named(toggle->itemKey));
    // Order in the list decides: if two are due, the second waits for a later call, when the first
    // counts as known.
    if (toggle->IsOnOffer() && toggle->IsUnlocked() && !known) return Start(*toggle);
  }
}

void BoosterTutorial::Start(BoosterSelectionToggle& toggle) {
  _taught = toggle;
  // The new parent covers the same area as the old one, so the toggle keeps its place on screen.
  toggle.Object().SetParent(&highlightParent->Object(), false);
  tutorialBoosterArrow->Play(toggle.GetTutorialTarget(), TutorialBoosterArrow::PointerDirection::DOWN);
  boosterToggles->SetTutorialCallback({this, &BoosterTutorial::ContinueTutorial});
  boosterToggles->SetInteractable(true);

  const std::string key = DataManager::Get()->GetInventoryManager().GetTutorialStepLocalizationKeyForItem(
      *InventoryItemId::Named(toggle.itemKey));
  TutorialManager::Get()->tutorialMessagesModule->ShowRectMessage(
      key, rectMessagePosition->AnchoredPosition().y, false, false, {});
  tutorialBlackBackground->Object().SetActive(true);
  Engine::Fade(*tutorialBlackBackground, BACKGROUND_ALPHA_FADE_IN, FADE_IN_TUTORIAL_DURATION).Unscaled();
}

void BoosterTutorial::ContinueTutorial() {
  if (!IsRunning()) return;
  boosterToggles->SetTutorialCallback({});
  DataManager::Get()->TutorialData().OnCompleteStepForInventoryItem(
      *InventoryItemId::Named(_taught->itemKey));
  TutorialManager::Get()->tutorialMessagesModule->HideAll();
  tutorialBoosterArrow->Stop();
  // A quick press can come while the dark is still fading in; two fades would then pull at the
  // same alpha.
  Engine::KillTweens(tutorialBlackBackground);
  Engine::Fade(*tutorialBlackBackground, 0, FADE_IN_TUTORIAL_DURATION)
      .Unscaled()
      .OnComplete(this, &BoosterTutorial::PutToggleBack);
}

void BoosterTutorial::PutToggleBack() {
  tutorialBlackBackground->Object().SetActive(false);
  // Done after the fade, or the toggle would drop under the dark while it is still visible.
  _taught->Object().SetParent(&boosterToggles->Object(), false);
  _taught = nullptr;
}

}  // namespace Screens
