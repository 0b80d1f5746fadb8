/*
 * Runs a popup that offers lives in two modes: after a failed level it waits for a life to arrive,
 * otherwise it lets the player look for more. EnablePanel sets the mode and fills the texts,
 * SwitchPanel picks one of three contents, and inventory events bring in later changes. Two
 * callbacks carry the outcome of a failed-level showing: one for lives that arrive, one for a
 * player who closes the panel.
 */
#include "screens/lives/LivesPanel.h"

#include <utility>

#include "engine/storage/Records.h"
#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/PowerUpPriceSettings.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/localization/CountdownText.h"
#include "screens/LoomwickView.h"
#include "screens/lives/BottomMrec.h"
#include "screens/lives/LivesBankController.h"
#include "screens/lives/LivesBankLifePrefab.h"

namespace Screens {

using namespace Metagame;
using Brisoka::Localization::Helpers::CountdownStyle;
using Brisoka::Localization::Helpers::CountdownText;

void LivesPanel::OnCreate() {
  PanelWithBackground::OnCreate();
  for (const auto& button : {closeButton, continueButtonFullLives, continueButtonUnlimitedLives}) {
    button->onClick.Add(this, &LivesPanel::ClosePanel);
  }
  refillLivesButton->onClick.Add(this, [] { DataManager::Get()->RefillLives(); });
  freeLivesButton->onClick.Add(this, &LivesPanel::FreeLives);
  useFreeLivesButton->onClick.Add(this, &LivesPanel::UseAsManyFreeLivesAsNeededToFill);
  // Without the lives feature the item isn't looked up, and no change of lives reaches the panel.
  if (!GameFeatures::LivesEnabled()) return;
  GameInventoryItem& lives = DataManager::Get()->GetInventoryManager().Item(ConstantsLWK::LIVES_KEY);
  Listen(lives.OnItemAmountChanged, this, &LivesPanel::OnLivesChanged, container);
  Listen(lives.OnItemUnlimitedStateChanged, this, &LivesPanel::OnUnlimitedLivesChanges, container);
}

void LivesPanel::Show(Engine::Callback<> onLivesRefilled, Engine::Callback<> onPopupClosed) {
  _onLivesRefilled = std::move(onLivesRefilled);
  _onPopupClosed = std::move(onPopupClosed);
  EnablePanel(true);
}

void LivesPanel::EnablePanel(bool popupModeLevelFailed) {
  const auto data = DataManager::Get();
  // Leaves before the mode, the timer or the texts are touched, so neither callback given to Show
  // is called from here.
  if (popupModeLevelFailed && data->LivesAllowPlay()) return;
  _popupMode = popupModeLevelFailed ? PopupMode::LevelFailed : PopupMode::GetMoreLives;
  data->LivesTimer()->onTimeRemainingUpdate.AddOnce(this, &LivesPanel::ShowTime);
  // Fills in the countdown at once instead of leaving the old text until the timer's next update.
  ShowTime(data->LivesTimer()->TimeRemaining());
  livesAmountText->SetText(std::to_string(data->LivesCount()));
  const auto refill = Engine::Records::Get<PowerUpPriceSettings>(ConstantsLWK::LIVES_KEY);
  refillPrice->SetLocalizationKey("lwk_lives_refill", "Refill {0}", {std::to_string(refill->coinsCost)});

  freeLivesButton->Object().SetActive(!popupModeLevelFailed);
  useFreeLivesButton->Object().SetActive(popupModeLevelFailed);
  // ShowTime ran before the button was activated, so it may have skipped this count.
  if (popupModeLevelFailed) CountFreeLives();
  SwitchPanel();
  ShowPanel(AnimationDuration, true, {&Need<BottomMrec>(), &BottomMrec::Show});
}

// After a failed level both flags stay false, so the refill content shows. Otherwise unlimited
// wins over full, even with the count at MAX_LIVES.
void LivesPanel::SwitchPanel() {
  const bool failed = _popupMode == PopupMode::LevelFailed;
  const bool unlimited = !failed && DataManager::Get()->HasUnlimitedLives();
  const bool full = !failed && !unlimited && DataManager::Get()->LivesCount() == ConstantsLWK::MAX_LIVES;
  headerTitle->SetLocalizationKey(failed ? OutOfLivesTitleKey : GetMoreLivesTitleKey);
  unlimitedLivesPopup->SetActive(unlimited);
  fullOfLivesPopup->SetActive(full);
  refillLivesPopup->SetActive(!unlimited && !full);
}

void LivesPanel::ShowTime(Engine::TimeSpan remaining) {
  const Engine::TimeSpan withinTheHour(0, remaining.Minutes(), remaining.Seconds());
  timeRemainingToGetLiveText->SetText(CountdownText::Of(withinTheHour, CountdownStyle::DaysToSeconds));
  // The timer's update doubles as the poll for banked lives while the button that shows their
  // number is active.
  if (useFreeLivesButton->Object().IsActive()) CountFreeLives();
}

// The community may send some at any time.
void LivesPanel::CountFreeLives() {
  // The view is updated before the entries are counted, so the badge and the button's state follow
  // the refreshed list.
  const auto bank = LivesBankController::Get();
  bank->UpdateView();
  const std::size_t banked = bank->GetActivePrefabs().size();
  useFreeLivesButton->SetInteractable(banked > 0);
  useFreeLivesText->SetText(std::to_string(banked));
}

// However it has come: whoever has a life isn't sold any.
void LivesPanel::OnLivesChanged(int value) {
  livesAmountText->SetText(std::to_string(value));
  if (_popupMode == PopupMode::LevelFailed && value > 0) return LeaveRefilled();
  SwitchPanel();
}

void LivesPanel::OnUnlimitedLivesChanges(bool isUnlimited) {
  if (_popupMode == PopupMode::LevelFailed && isUnlimited) return LeaveRefilled();
  SwitchPanel();
}

// The advertisement goes last: a panel that is still opening shows it as it leaves.
void LivesPanel::LeaveRefilled() {
  // Takes the callback out of the member first, so that a further life arriving during the closing
  // passes on an empty one and the continuation can't run twice.
  HidePanel(std::exchange(_onLivesRefilled, {}), 0);
  Need<BottomMrec>().Hide();
}

void LivesPanel::FreeLives() {
  ClosePanel();
  LoomwickView::Get()->OpenLivesBank();
}

void LivesPanel::UseAsManyFreeLivesAsNeededToFill() {
  const auto& entries = LivesBankController::Get()->GetActivePrefabs();
  // The need is fixed at the start, but the list is read afresh each round, so the loop relies on
  // a claimed entry leaving it. With a maximum of 5, 3 lives held and 1 banked, it claims once and
  // stops at the empty list.
  for (int needed = ConstantsLWK::MAX_LIVES - DataManager::Get()->LivesCount();
       needed > 0 && !entries.empty(); --needed)
    entries.front()->ClaimLifeWithoutView();
}

void LivesPanel::ClosePanel() {
  _onLivesRefilled = {};  // a life that comes while it closes leads nowhere
  Need<BottomMrec>().Hide();
  if (_popupMode == PopupMode::LevelFailed) _onPopupClosed();
  HidePanel({}, AnimationDuration);
}

}  // namespace Screens
