/*
 * Makes the lives screens available by name: RegisterLives ties template names to the functions
 * that build them, registers the bank's settings and adds three showcase pages. The showcases
 * share one way of opening the bank and differ in what they prepare around it.
 */
#include "screens/lives/Register.h"

#include "debug/panelmenu/DevMenu.h"
#include "engine/objects/Templates.h"
#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "screens/home/FooterController.h"
#include "screens/lives/LivesBankController.h"
#include "screens/lives/LivesBankProperties.h"
#include "screens/lives/look/LivesBankLook.h"
#include "screens/lives/look/LivesLook.h"
#include "screens/startup/look/Showcase.h"

namespace Screens {

using Engine::Templates;

namespace {

void ShowEmptyBank() {
  FooterController::Get()->GoToLives(true);
}

void ShowStockedBank() {
  // Stocked before the page opens, so that it opens with the six lives already given.
  LivesBankController::Get()->GiveMultipleLivesToBank(LivesBankController::Lives(6));
  ShowEmptyBank();
}

void ShowBankTools() {
  ShowEmptyBank();
  DebugMenu::DevMenu& menu = *LivesBankController::Get()->devMenu;
  // A menu that is already active isn't initialised again when this showcase is repeated.
  if (!menu.Object().ActiveSelf()) menu.Initialise(true);
  menu.Open();
}

}  // namespace

void RegisterLives() {
  Templates::Register("LivesPanel", Look::BuildLivesPanel);
  Templates::Register("LevelFailedLivesPanel", Look::BuildLevelFailedLivesPanel);

  // AddLivesBankPage fetches this record, so it must be registered before the page is built.
  Engine::Records::Register<LivesBankProperties>();
  Templates::Register("LivesBankLife", Look::BuildLivesBankLife);
  Look::AddPageShowcase("LivesBank", ShowStockedBank);
  Look::AddPageShowcase("LivesBank/Empty", ShowEmptyBank);
  Look::AddPageShowcase("LivesBank/Debug", ShowBankTools);
}

}  // namespace Screens
