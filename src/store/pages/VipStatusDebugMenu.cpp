/*
 * Builds a debug page on VIP with buttons for its popups, the subscriptions on offer and the
 * store's details about them. The page is made on the first enable that finds both the menu system
 * and a ready VIP module, and the `created` flag keeps later enables from adding it all again. The
 * rebuild button is the way to refresh it after that.
 */
#include "store/pages/VipStatusDebugMenu.h"

#include "core/utilities/ColorUtilities.h"
#include "core/utilities/UiUtilities.h"
#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/EnumName.h"
#include "store/market/MarketManager.h"
#include "store/market/PlatformMarket.h"
#include "store/vip/Vip.h"

namespace Quillon {

using QuillonCore::Utilities::ColorUtilities;
using Store::MarketManager;
using Store::Vip;

void VipStatusDebugMenu::OnEnable() {
  const auto vip = Vip::UnsafeInstance();
  // An enable that comes too early leaves the page as it is, and the next enable tries again.
  if (MenuSystem && vip && vip->Status() == ModuleStatus::Ready) CreatePage();
}

void VipStatusDebugMenu::CreatePage() {
  if (created) return;
  AddButton<&VipStatusDebugMenu::RebuildPage>("Rebuild Page");
  AddButton<&VipStatusDebugMenu::ShowVipPromo>("Open Vip Promo Popup");
  AddButton<&VipStatusDebugMenu::ShowFullVipPopup>("Open Vip Full Popup");
  // Given as a function, this reads the count from Vip whenever it is called, while the list of
  // subscriptions below is fixed when the page is built.
  AddText("Number of Available Subscriptions",
          [] { return std::to_string(Vip::Instance()->GetAllSubscriptions().size()); });
  AddText("User Has VIP", [] { return GetBoolText(Vip::Instance()->IsActive()); });
  AddText("Daily Bonus Items:", "");
  AddText("Subscriptions:", "");
  for (const auto& subscription : Vip::Instance()->GetAllSubscriptions())
    AddSubscription(subscription.SubscriptionId);
  // The details come from a PlatformMarket; for another type the cast gives null and they are left
  // out. Their texts are finished strings, so they show the state at build time until the page is
  // rebuilt.
  if (const auto* market = dynamic_cast<Store::PlatformMarket*>(&MarketManager::Instance()->Market())) {
    for (const auto& info : market->SubscriptionInfos)
      AddDetails(info);
  }
  created = true;
}

void VipStatusDebugMenu::RebuildPage() {
  ClearPage();
  // Must be cleared before CreatePage, which would otherwise return at once and leave the page
  // empty.
  created = false;
  CreatePage();
}

void VipStatusDebugMenu::ShowVipPromo() {
  MenuSystem->CloseMenu();
  Vip::Instance()->ForceShowVipPromoIfVipAvailable("debug_menu");
}

void VipStatusDebugMenu::ShowFullVipPopup() {
  MenuSystem->CloseMenu();
  Vip::Instance()->Ui().TryShowFullVipView("debug_menu", nullptr);
}

// Both lambdas copy the id, because they live on in the controls after the caller's string may be
// gone.
void VipStatusDebugMenu::AddSubscription(const std::string& id) {
  AddButton("Buy " + QuillonCore::Utilities::UiUtilities::ColoredText(id, {0, 0, 1, 1}),
            [id] { MarketManager::Instance()->Market().PurchaseProduct(id); });
  AddText("", [id] { return GetActiveText(MarketManager::Instance()->Market().IsSubscriptionActive(id)); });
}

void VipStatusDebugMenu::AddDetails(const Platform::SubscriptionInfo& info) {
  using Platform::StoreAnswer;
  AddLongText(info.productId, "");
  AddText("Purchase Date: ", info.purchaseDate.ToString());
  // These fields are enum answers and not bools, so they are printed by name instead of through
  // GetBoolText.
  AddText("Is Subscribed: ", Engine::EnumName(info.isSubscribed));
  AddText("Is Free Trial: ", Engine::EnumName(info.isFreeTrial));
  AddText("Is AutoRenewing: ", Engine::EnumName(info.isAutoRenewing));
  AddText("Is Canceled: ", Engine::EnumName(info.isCancelled));
  AddText("Is Expired: ", Engine::EnumName(info.isExpired));
  // Cancelled is tested before expired, so a subscription that is both reads CANCELED. Only
  // StoreAnswer::True counts in either test; with any other answer to both, the text is ACTIVE.
  AddText("Expires at " + info.expireDate.ToString(),
          info.isCancelled == StoreAnswer::True ? ColorUtilities::ToRed("CANCELED")
          : info.isExpired == StoreAnswer::True ? ColorUtilities::ToYellow("EXPIRED")
                                                : ColorUtilities::ToGreen("ACTIVE"));
}

std::string VipStatusDebugMenu::GetActiveText(bool active) {
  return active ? ColorUtilities::ToGreen("Active") : ColorUtilities::ToRed("Inactive");
}

std::string VipStatusDebugMenu::GetBoolText(bool value) {
  return value ? ColorUtilities::ToGreen("True") : ColorUtilities::ToRed("False");
}

}  // namespace Quillon
