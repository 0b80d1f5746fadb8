#include "liveops/sales/SaleController.h"

#include "engine/storage/Preferences.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "metagame/DataManager.h"
#include "store/LwkMarket.h"

namespace LiveOps {

using Engine::Preferences;
using Metagame::DataManager;

namespace {

constexpr const char* LateDeliveryKey = "SALE_LATE_DELIVERY_KEY";

}  // namespace

void SaleController::Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) {
  if (Initialised) return;
  guardsFocus = true;
  BaseChallengeController::Initialise(home, results);
  _firstLevelIndex = DataManager::Get()->GlobalLevelIndex();
  FollowDays();
  Store::LwkMarket::OnGrantedFromCatalog().Add(this, [this](const std::string&) { CountLateDelivery(); });
}

DateChallengeProperties& SaleController::Properties() const {
  auto& own = static_cast<SaleProperties&>(BaseChallengeController::Properties());
  if (own.shouldBeDummied()) return *own.DummyRCProperties;
  return own;
}

// --- the window ---

void SaleController::UpdateDateData() {
  CountLateDelivery();  // into the window in which it was bought
  ApplyWeeklyWindow(Properties().DateHandler());
  UpdateEventData();
}

void SaleController::UpdateEventData() {
  const std::string failed = "failed to update data because " + GetChallengeName();
  if (!IsEventPeriodActive()) {
    LogEvent(failed + " remaining time is less than 0");
    return End();
  }
  if (IsVisible()) return LogEvent(failed + " is on screen");
  const ChallengeDataManager& record = GetDataManager();
  record.isCompleted || record.firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
}

void SaleController::End() {
  DisableButtonsOnScreen();
  if (MayReset()) DevelopmentReset();
  CloseAllPanels(false);
}

// A panel that is still open shows the offers of the last window.
bool SaleController::TryCloseLastPeriod() {
  DisableButtonsOnScreen();
  DevelopmentReset();
  CloseAllPanels(false);
  return true;
}

void SaleController::DevelopmentReset() {
  _firstLevelIndex = DataManager::Get()->GlobalLevelIndex();
  GetDataManager().SetIsCompleted(false);
  GetDataManager().SetFirstTimeShowing(true);
}

// --- meeting the player ---

bool SaleController::CanActivatorBeShown() const {
  return DataManager::Get()->GlobalLevelIndex() > _firstLevelIndex &&
         BaseChallengeController::CanActivatorBeShown();
}

Presentation::IPopup* SaleController::HandlePopupToShow() {
  LogEvent("will now ask " + GetChallengeName() + " for popup");
  if (!CanActivatorBeShown()) return nullptr;
  LogEvent("will now show activator of " + GetChallengeName());
  return FirstPopup();
}

Presentation::IPopup* SaleController::FirstPopup() const {
  return GetActivatorPanel();
}

void SaleController::Activate() {
  GetDataManager().SetFirstTimeShowing(false);
  EnableButtonsOnScreen();
}

void SaleController::OnShowButtonClick() {
  IsEventPeriodActive() ? ShowMainPanel() : End();
}

// --- purchases that outlived their offer ---

void SaleController::NoteLateDelivery(const std::string& productId) {
  Preferences::SetString(LateDeliveryKey, productId);
}

void SaleController::CountLateDelivery() {
  const std::string productId = Preferences::GetString(LateDeliveryKey);
  if (productId.empty() || !Sells(productId)) return;
  Preferences::SetString(LateDeliveryKey, {});
  if (GetDataManager().firstTimeShowing) return;  // its window is over
  CloseAllPanels(false);                          // they would offer it again
  CountAsTaken(productId);
}

}  // namespace LiveOps
