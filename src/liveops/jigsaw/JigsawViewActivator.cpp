/*
 * Fills the offer's texts according to whether the event is locked, and starts the puzzle from the
 * continue button. Initialise connects the button once; OnBeforeShow chooses the texts anew for
 * each showing, so an event unlocked in the meantime gets the right ones.
 */
#include "liveops/jigsaw/JigsawViewActivator.h"

#include "liveops/jigsaw/JigsawController.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "screens/popups/PopupManager.h"

namespace LiveOps {

void JigsawViewActivator::Initialise(BaseChallengeController& controller) {
  ChallengeActivatorPanel::Initialise(controller);
  continueButton->onClick.Add(this, &JigsawViewActivator::ActivateJigsaw);
}

void JigsawViewActivator::OnBeforeShow() {
  challengeController->IsLocked() ? SetUpLocked() : SetUp();
}

void JigsawViewActivator::SetUp() {
  // The controller hears of the offer only on this unlocked path; a locked panel does not count as
  // one.
  Controller<JigsawController>().OnOffered();
  startLabel->SetLocalizationKey("lwk_race_start", "START");
  levelLabelUnder->SetLocalizationKey(
      "lwk_jigsaw_description", "Complete the puzzle to reveal\na mythical place and\nwin amazing prizes!");
}

void JigsawViewActivator::SetUpLocked() {
  startLabel->SetLocalizationKey("lwk_race_continue", "CONTINUE");
  // The level replaces {0}: a minimumLevel of 20 reads "Unlocks at level 20".
  levelLabelUnder->SetLocalizationKey("lwk_race_activator_unlocks", "Unlocks at level {0}",
                                      {std::to_string(challengeController->Properties().minimumLevel)});
}

void JigsawViewActivator::ActivateJigsaw() {
  // The main panel is queued only if the controller reports that the puzzle was activated.
  if (Controller<JigsawController>().ActivateJigsaw())
    Screens::PopupManager::Instance().ForceAddToQueue(challengeController->GetMainPanel(), 0);
}

}  // namespace LiveOps
