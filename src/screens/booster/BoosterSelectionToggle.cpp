/*
 * Shows one booster as a toggle and keeps the player's choice in the Active flag of its inventory
 * item. A press and a refresh from the item both end in Choose, which writes the item and the
 * visuals together so that they cannot drift apart. Changes of amount, unlimited state and
 * remaining time come back in through the item's events. itemKey has to be set before OnCreate
 * runs, since the item, its picture and its unlock level are looked up by it.
 */
#include "screens/booster/BoosterSelectionToggle.h"

#include <utility>

#include "metagame/DataManager.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/events/Listen.h"
#include "metagame/inventory/ConstantsLWK.h"
#include "metagame/inventory/GameInventoryItem.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/inventory/UnlockProperties.h"
#include "metagame/time/BaseTimerController.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/localization/CountdownText.h"
#include "screens/LoomwickView.h"

namespace Screens {

using namespace Metagame;
using Brisoka::Localization::Helpers::CountdownStyle;
using Brisoka::Localization::Helpers::CountdownText;

void BoosterSelectionToggle::OnCreate() {
  unlockLevelText->SetLocalizationKey(LevelIndexKey, LevelIndexFallback, {std::to_string(UnlockLevel())});
  boosterImage->image = Item().ItemIcon;
  boosterToggle->onChange.Add(this, &BoosterSelectionToggle::OnToggleChanged);
  Listen(Item().OnItemAmountChanged, this, &BoosterSelectionToggle::OnAmountChanged);
  Listen(Item().OnItemUnlimitedStateChanged, this, &BoosterSelectionToggle::OnUnlimitedStateChanged);
  // The timer can be null; then there is no remaining time to follow.
  if (const auto& timer = Item().UnlimitedTimerCountdown) {
    timer->onTimeRemainingUpdate.Add(this, &BoosterSelectionToggle::ShowUnlimitedTime);
  }
}

void BoosterSelectionToggle::OnPointerClick(const Engine::PointerEvent&) {
  if (unlocked->ActiveSelf()) Presentation::LwkAudioManager::Get()->ActionButtonPressed();
}

GameInventoryItem& BoosterSelectionToggle::Item() const {
  return DataManager::Get()->GetInventoryManager().Item(itemKey);
}

int BoosterSelectionToggle::UnlockLevel() const {
  return GameConfiguration::Get().unlockProperties->GetUnlockLevel(itemKey);
}

bool BoosterSelectionToggle::IsOnOffer() const {
  return itemKey != ConstantsLWK::BOOSTER2_KEY || GameFeatures::CountdownTimeEnabled();
}

// The unlock level itself counts: with an unlock level of 10, index 9 is still locked and index 10
// is not.
bool BoosterSelectionToggle::IsUnlocked() const {
  return DataManager::Get()->GlobalLevelIndex() >= UnlockLevel();
}

bool BoosterSelectionToggle::IsOwned() const {
  return Item().Amount() > 0 || Item().IsOn();
}

void BoosterSelectionToggle::SetupView() {
  const bool unlimited = Item().IsOn();
  OnAmountChanged(Item().Amount());
  infiniteIcon->SetEnabled(unlimited);
  checkmarkIcon->SetEnabled(!unlimited);
  unlimitedStateTimerCanvasGroup->alpha = unlimited ? 1 : 0;
  if (unlimited) ShowUnlimitedTime(Item().UnlimitedTimerCountdown->TimeRemaining());
  // An earlier choice holds only while the booster is owned and unlocked; otherwise this clears it
  // in the item too. Unlimited time selects the booster whatever was stored.
  Choose(unlimited || (Item().Active && IsOwned() && IsUnlocked()));
  SetInteractable(true);
}

void BoosterSelectionToggle::SetInteractable(bool interactable) {
  boosterToggle->SetInteractable(interactable && IsUnlocked());
  unlocked->SetActive(IsUnlocked());
  locked->SetActive(!IsUnlocked());
}

void BoosterSelectionToggle::OnAmountChanged(int value) {
  // Unlimited time leaves the text empty, as the infinity icon takes its place. Otherwise 3 gives
  // "3" and 0 gives "+".
  boosterAmount->SetText(Item().IsOn() ? "" : value < 1 ? "+" : std::to_string(value));
}

void BoosterSelectionToggle::OnToggleChanged(bool on) {
  // Taken out before the call, because the lesson clears the callback of every toggle, this one
  // included, while it runs.
  const Engine::Callback<> lesson = std::exchange(_tutorialCallback, {});
  lesson();
  Choose((on || lesson) && IsOwned());  // unlimited time has chosen it before the lesson asks for the tap
  // Choose has already put the toggle back to off, so leaving the store empty-handed leaves
  // nothing chosen.
  if (!IsOwned()) LoomwickView::Get()->OpenConsumablesStore(Item().ConsumableKey, {});
}

void BoosterSelectionToggle::Choose(bool chosen) {
  Item().Active = chosen;
  // With a notice this would run OnToggleChanged again, and a mere refresh could open the store.
  boosterToggle->SetOnWithoutNotice(chosen);
  checkmarkCanvas->alpha = chosen ? 1 : 0;
  unlimitedStateTimerBackgroundImage->SetEnabled(chosen);
}

// "1h 5m", "5m" or "42s".
void BoosterSelectionToggle::ShowUnlimitedTime(Engine::TimeSpan remaining) {
  const bool onlyMinutes = remaining.Hours() < 1 && remaining.Minutes() >= 1;
  unlimitedTimeRemainingText->SetText(
      CountdownText::Of(remaining, onlyMinutes ? CountdownStyle::Amount : CountdownStyle::HoursToSeconds));
}

}  // namespace Screens
