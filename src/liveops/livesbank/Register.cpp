/*
 * Registers the lives bank's record and its life template, and adds gallery views of its home
 * page. Each view goes through the footer's lives page; they differ in what is done before or
 * after it opens.
 */
#include "liveops/livesbank/Register.h"

#include "engine/objects/Templates.h"
#include "liveops/livesbank/LivesBankController.h"
#include "liveops/livesbank/LivesBankProperties.h"
#include "liveops/livesbank/look/LivesBankLook.h"
#include "liveops/look/AddEvent.h"
#include "liveops/views/ChallengeDevMenu.h"
#include "screens/home/FooterController.h"

namespace LiveOps {

namespace {

// Adds and removes nothing, so the page shows whatever the bank already holds.
void ShowEmptyBank() {
  Screens::FooterController::Get()->GoToLives(true);
}

void ShowStockedBank() {
  // The six lives are given before the page opens, so it starts out with them.
  LivesBankController::Get()->GiveMultipleLivesToBank(LivesBankController::Lives(6));
  ShowEmptyBank();
}

void ShowBankTools() {
  ShowEmptyBank();
  ChallengeDevMenu& menu = *LivesBankController::Get()->devMenu;
  // A menu whose object is still inactive is initialised first; an active one is not initialised
  // again.
  if (!menu.Object().ActiveSelf()) menu.Initialise(true);
  menu.Open();
}

}  // namespace

void RegisterLivesBank() {
  Engine::Records::Register<LivesBankProperties>();
  Engine::Templates::Register("LivesBankLife", Look::BuildLivesBankLife);
  // The unnamed view, the entry's default, is the stocked bank.
  AddHomePageToGallery("LivesBank",
                       {{"", ShowStockedBank}, {"Empty", ShowEmptyBank}, {"Debug", ShowBankTools}});
}

}  // namespace LiveOps
