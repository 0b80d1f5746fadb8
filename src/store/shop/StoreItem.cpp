/*
 * Fills a pack's card from itemInfo and reports a tap on its button. The caller sets itemInfo
 * first and then calls SetupView, which stores the buy action, writes the texts and shows the
 * card. A tap hands the whole itemInfo to that action, so the buyer gets what the card was last
 * filled with.
 */
#include "store/shop/StoreItem.h"

#include "engine/values/Culture.h"
#include "engine/values/Format.h"
#include "presentation/audio/LwkAudioManager.h"
#include "presentation/localization/CountdownText.h"
#include "presentation/localization/LocalizationController.h"

namespace Store {

using Brisoka::Localization::Core::LocalizationController;

std::string StoreItem::FormatMinutesToHoursAndMinutes(int minutes) {
  using namespace Brisoka::Localization::Helpers;
  return CountdownText::Of(Engine::TimeSpan::FromMinutes(minutes), CountdownStyle::Amount);
}

void StoreItem::SetupView(BuyAction onTryToPurchaseProduct) {
  _onTryToPurchaseProduct = std::move(onTryToPurchaseProduct);
  if (cointText) {
    const auto culture = Engine::Culture::Of(LocalizationController::CurrentLanguageCode());
    // Digits are grouped as the player's language does it: 12500 reads 12,500 in English.
    cointText->SetText(Engine::Text::Of(itemInfo.coins, "N0", culture));
  }
  price->SetText(itemInfo.price);
  // A coin pack may leave its amount labels unset. Any other pack needs all nine, since
  // ShowAmounts dereferences each.
  if (!isCoins) ShowAmounts();
  // StorePopup hides every pack before it binds them anew, and this line brings back those that
  // are sold.
  Object().SetActive(true);
  if (!button) button = Need<Engine::Button>();
  // SetupView runs again at each refresh of the list, hence AddOnce and not Add.
  button->onClick.AddOnce(this, &StoreItem::BuyItem);
}

void StoreItem::ShowAmounts() {
  const auto show = [this](Engine::Label& label, int amount, const std::string& text) {
    label.SetText(includeXOnAmounts ? XChar + text : text);
    // Hides the label's parent, and so all that stands beside the number. For times the amount is
    // in minutes, and 0 hides them too.
    label.Object().Parent()->SetActive(amount > 0);
  };
  const auto showCount = [&show](Engine::Label& label, int count) {
    show(label, count, std::to_string(count));
  };
  const auto showTime = [&show](Engine::Label& label, int minutes) {
    show(label, minutes, FormatMinutesToHoursAndMinutes(minutes));
  };
  showCount(*powerup1Text, itemInfo.powerup1);
  showCount(*powerup2Text, itemInfo.powerup2);
  showCount(*powerup3Text, itemInfo.powerup3);
  showCount(*powerup4Text, itemInfo.powerup4);
  showCount(*booster1Text, itemInfo.booster1);
  showCount(*booster2Text, itemInfo.booster2);
  showTime(*unlimitedBooster1Text, itemInfo.unlimitedBooster1);
  showTime(*unlimitedBooster2Text, itemInfo.unlimitedBooster2);
  // Lives are counted in hours, the formatter takes minutes: 2 becomes 120.
  showTime(*livesText, itemInfo.lives * 60);
}

void StoreItem::BuyItem() {
  Presentation::LwkAudioManager::Get()->ActionButtonPressed();
  _onTryToPurchaseProduct(itemInfo);
}

}  // namespace Store
