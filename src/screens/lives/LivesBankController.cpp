/*
 * Manages the stock of free lives and the page that lists them. New lives are stored through the
 * data manager first and then get an entry on the page; RemoveLife takes both away again.
 * Initialise runs once, and only with the bottom navigation enabled; until then lives are stored
 * without entries and ShowStock does nothing. Changes to the stock end in ShowStock, which derives
 * the bar, the notes and the badge from the number held.
 */
#include "screens/lives/LivesBankController.h"

#include <utility>

#include "debug/panelmenu/DevMenu.h"
#include "engine/base/Run.h"
#include "engine/objects/Scenes.h"
#include "framework/TestDevice.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/flow/GameFlowState.h"
#include "metagame/time/AppTime.h"
#include "screens/community/CommunityBadgeController.h"
#include "screens/community/LiveRequestController.h"
#include "screens/home/FooterController.h"
#include "screens/lives/LivesBankLifePrefab.h"
#include "screens/lives/LivesBankProperties.h"
#include "screens/lives/LivesBankViewMain.h"

namespace Screens {

using Metagame::GameFlowState;

Engine::Ref<LivesBankController> LivesBankController::Get() {
  static Engine::RunLocal<Ref<LivesBankController>> instance;
  // The search is repeated while nothing was found or the reference has become empty; otherwise
  // the remembered controller is returned.
  if (!*instance) *instance = Engine::Scenes::Find<LivesBankController>(true);
  return *instance;
}

void LivesBankController::OnCreate() {
  // Connects the inventory item to this controller: lives it gives away arrive in
  // GiveMultipleLivesToBank, where the limit applies.
  LivesBankDataManager::InventoryItem().giveToBank = {this, &LivesBankController::GiveMultipleLivesToBank};
}

void LivesBankController::OnStart() {
  if (Metagame::GameFeatures::BottomNavigationEnabled()) Initialise();
}

void LivesBankController::Initialise() {
  // The exchange sets the flag and returns the old value, so a second call leaves here and can't
  // add the listener and the entries twice. ShowStock below needs the flag to be set already.
  if (std::exchange(_initialised, true)) return;
  mainView->Initialise();
  Metagame::LoomwickEventsManager::Get()->OnGameFlowStateChangedEvent.Add(this, [this](GameFlowState state) {
    if (state == GameFlowState::Home) UpdateView();
  });
  if (devMenu) devMenu->Initialise(Quillon::TestDevice::Instance().IsEnabled());
  // Lives loaded from storage, or received before this point, get their entries here.
  for (const ReceivedLifeInfo& life : challengeDataManager->GetLivesHeld())
    CreateNewPrefab(life);
  ShowStock();
}

void LivesBankController::OnApplicationFocus(bool focus) {
  if (focus) UpdateView();
}

// --- the stock ---

bool LivesBankController::IsFull() const {
  // The stock can exceed the limit when a gift ignores it, hence the comparison with "at least". A
  // limit of 0 counts as full.
  return HeldCount() >= properties->maxLivesHeld;
}

void LivesBankController::GiveOneLifeToBank(const ReceivedLifeInfo& life, bool ignoreBankLimit) {
  GiveLivesToBank({life}, ignoreBankLimit);
}

void LivesBankController::GiveLivesToBank(const Lives& newLives, bool ignoreBankLimit) {
  // The limit is tested once for the whole batch. With a limit of 5 and 4 held, a gift of 3 brings
  // the stock to 7.
  if (!ignoreBankLimit && IsFull()) return;
  for (const ReceivedLifeInfo& life : newLives) {
    challengeDataManager->AddNewLife(life);
    if (_initialised) CreateNewPrefab(life);  // else Initialise makes it
  }
  ShowStock();
}

void LivesBankController::RemoveLife(const LivesBankLifePrefab& entry) {
  // The entry is found by its address, since two entries can hold equal lives. It only leaves the
  // list here; destroying the object is up to the caller.
  std::erase_if(_prefabList, [&](const auto& shown) { return shown.Get() == &entry; });
  challengeDataManager->RemoveLife(entry.MyLifeInfo());
  ShowStock();
}

void LivesBankController::UpdateView() {
  if (_initialised && Metagame::AppTime::Get().OnlineTimeConnected()) requestSystem->DoUpdate();
}

// --- the page ---

void LivesBankController::ShowMainPanel() {
  mainView->ShowPanel();
  ShowStock();
}

void LivesBankController::CreateNewPrefab(const ReceivedLifeInfo& life) {
  auto& entry = Engine::Instantiate<LivesBankLifePrefab>(lifePrefab, prefabsHolder);
  entry.SetUp(life);
  _prefabList.emplace_back(entry);
}

void LivesBankController::ShowStock() {
  if (!_initialised) return;
  SetUpFillBar();
  SetupAskNowPopup();
  livesBadgeController->ChangeAmount(HeldCount());
}

void LivesBankController::SetUpFillBar() {
  const int limit = properties->maxLivesHeld;
  fillBarText->SetLocalizationKey("lwk_lives_bank_stock", "{0}/{1} FREE LIVES",
                                  {std::to_string(HeldCount()), std::to_string(limit)});
  fillBarText->Object().SetActive(limit > 0);  // a bank without room has nothing to say
  // A full bank is settled before the division, which also covers a limit of 0. Holding 3 of 5
  // gives 0.6, and 7 of 5 gives 1.
  fillBarImage->fillAmount = IsFull() ? 1 : float(HeldCount()) / float(limit);
}

void LivesBankController::SetupAskNowPopup() {
  const bool isEmpty = HeldCount() == 0;
  // An empty bank suggests asking the community only when that is unlocked. Otherwise the holder
  // stays visible, with the empty note.
  const bool asks = isEmpty && Screens::FooterController::IsCommunityUnlocked();
  askCommunityPopup->SetActive(asks);
  livesHolder->SetActive(!asks);
  emptyNote->SetActive(isEmpty);
}

}  // namespace Screens
