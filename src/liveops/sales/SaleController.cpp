/*
 * Runs the life of a weekly sale and credits purchases that arrive after their offer.
 * UpdateDateData counts waiting deliveries, applies the weekly window and then sets the buttons by
 * the record. HandlePopupToShow offers the first popup, and Activate marks the sale as met. Orders
 * and late deliveries pass through the preferences, so they outlive a restart; the static methods
 * write them, and the sale that sells the product reads them.
 */
#include "liveops/sales/SaleController.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "liveops/ChallengeDataManager.h"
#include "liveops/views/ChallengeActivatorPanel.h"
#include "metagame/DataManager.h"
#include "metagame/config/SaleItems.h"
#include "store/LwkMarket.h"

namespace LiveOps {

using Engine::Preferences;
using Metagame::DataManager;

namespace {

constexpr const char* LateDeliveryKey = "SALE_LATE_DELIVERY_KEY";  // a product a line, the oldest first
// And the product: when it was ordered. Earlier releases noted the end of its window.
constexpr const char* OrderKey = "SALE_ORDER_";

std::vector<std::string> LateDeliveries() {
  // An emptied list is stored as an empty text, and dropping empty parts keeps that from coming
  // back as one product without a name.
  constexpr bool dropEmpty = true;
  return Engine::Text::Split(Preferences::GetString(LateDeliveryKey), '\n', dropEmpty);
}

void KeepLateDeliveries(const std::vector<std::string>& products) {
  Preferences::SetString(LateDeliveryKey, Engine::Text::Join("\n", products));
}

}  // namespace

void SaleController::Initialise(Screens::ButtonScreenManager* home, Screens::ButtonScreenManager* results) {
  // A second pass would subscribe again and raise _firstLevelIndex to the current level, making
  // the popup wait for one more win.
  if (Initialised) return;
  guardsFocus = true;
  BaseChallengeController::Initialise(home, results);
  _firstLevelIndex = DataManager::Get()->GlobalLevelIndex();
  FollowHours();
  Store::LwkMarket::OnGrantedWithoutOffer().Add(this, [this](const std::string&) { CountLateDeliveries(); });
}

// While rcValue is on, the dummy record is returned instead, so the window calculations here
// follow its dates. The cast is unchecked: each sale must be set up with a SaleProperties.
DateChallengeProperties& SaleController::Properties() const {
  auto& own = static_cast<SaleProperties&>(BaseChallengeController::Properties());
  if (own.shouldBeDummied()) return *own.DummyRCProperties;
  return own;
}

// --- the window ---

void SaleController::UpdateDateData() {
  CountLateDeliveries();  // into the window in which it was bought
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
  // firstTimeShowing stays true until Activate, so a sale that the player hasn't met has no
  // buttons, just like a completed one.
  record.isCompleted || record.firstTimeShowing ? DisableButtonsOnScreen() : EnableButtonsOnScreen();
}

void SaleController::End() {
  DisableButtonsOnScreen();
  CloseAllPanels(false);
}

// A panel that is still open shows the offers of the last window.
void SaleController::ForgetPeriod() {
  // A virtual call, so whatever a sale adds in its own DevelopmentReset is cleared here as well.
  DevelopmentReset();
  End();
}

void SaleController::DevelopmentReset() {
  // The count of levels starts afresh: after a reset at index 40 the popup has to wait for 41.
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
  // A button can still be on screen when the window is over. The tap then refreshes the state
  // instead of opening offers that have lapsed.
  IsEventPeriodActive() ? ShowMainPanel() : UpdateDateData();
}

// --- purchases that outlived their offer ---

void SaleController::NoteLateDelivery(const std::string& productId) {
  std::vector<std::string> waiting = LateDeliveries();
  // Products that aren't sale items are ignored, and one that is already waiting isn't listed
  // twice.
  if (!Metagame::FindSaleItem(productId) || std::ranges::count(waiting, productId) > 0) return;
  waiting.push_back(productId);
  KeepLateDeliveries(waiting);
}

void SaleController::CountLateDeliveries() {
  // With A, B and C waiting and a sale that sells A and C, B is written back for another sale,
  // then A and C are counted in that order. The list is shortened first, so a further call during
  // the counting wouldn't find them again.
  std::vector<std::string> own, others;
  for (const std::string& productId : LateDeliveries())
    (Sells(productId) ? own : others).push_back(productId);
  if (own.empty()) return;
  KeepLateDeliveries(others);
  if (!GetDataManager().firstTimeShowing) CloseAllPanels(false);  // they would offer them again
  for (const std::string& productId : own)
    Count(productId);
}

void SaleController::NoteOrder(const std::string& productId) {
  if (productId.empty()) return;  // several sales have gifts without a product
  // Ticks need 64 bits, so they are kept as text. A new order of the same product replaces the
  // earlier time.
  Preferences::SetString(OrderKey + productId, std::to_string(Now().Ticks()));
}

std::optional<EventWindow> SaleController::WindowOfOrder(const std::string& productId) const {
  const std::int64_t noted = std::atoll(Preferences::GetString(OrderKey + productId).c_str());
  // atoll gives 0 for text that isn't a number, which fails the lower bound. The upper bound
  // leaves a year of room for the date arithmetic below.
  const bool isSound =
      noted > DateTime::UnixEpoch().Ticks() && noted < DateTime::MaxValue().AddYears(-1).Ticks();
  if (!isSound) return std::nullopt;
  // One second back puts a noted window end inside its own week: Monday 00:00 becomes Sunday
  // 23:59:59, which OnSunday assigns to the week before.
  return EventWindow::Weekly(Properties().DateHandler(), DateTime(noted).AddSeconds(-1), WeekShift::OnSunday);
}

// Whatever window the clock shows by now.
void SaleController::Count(const std::string& productId) {
  ChallengeDataManager& record = GetDataManager();
  const auto window = WindowOfOrder(productId);
  const auto countElsewhere = [&] {
    CountAsTaken(productId);
    PayWhatIsOwed();
  };
  // With a known window, the current record is used if it belongs to that window; otherwise ActIn
  // gets the chance to count elsewhere. With an unknown one, the current record serves if the sale
  // has been met. CountWithoutWindow takes what is left.
  if (window ? record.IsOf(*window) : !record.firstTimeShowing) {
    CountAsTaken(productId);
    if (record.isCompleted) DisableButtonsOnScreen();
  } else if (!window || !record.ActIn(*window, countElsewhere)) {
    CountWithoutWindow(productId);
  }
}

}  // namespace LiveOps
