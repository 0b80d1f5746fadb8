/*
 * Gives ready-made settings rows their titles, their conditions for showing and their actions.
 * ShouldShow and Title read the current state of the services at each call, so a row can change or
 * vanish when a subscription or purchase does. Act hands a tap to the service concerned, in
 * several rows after reporting it to analytics. The service singletons that may be absent are
 * tested first, and their absence leads to a hidden row, a fallback popup or no effect.
 */
#include "screens/settings/framework/FrameworkEntries.h"

#include "ads/AdUnitAvailabilityController.h"
#include "ads/VipHelper.h"
#include "ads/reminder/PersonalizedAdsReminderManager.h"
#include "ads/tracking/AttManager.h"
#include "analytics/Analytics.h"
#include "debug/menu/DebugMenuSystem.h"
#include "engine/base/Application.h"
#include "engine/base/Random.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "presentation/localization/LocalizationController.h"
#include "services/sharing/ShareManager.h"
#include "services/support/ZenDeskManager.h"
#include "store/market/MarketManager.h"
#include "store/market/RestorePurchaseCommon.h"
#include "store/panels/StoreLoadingScreenController.h"
#include "store/vip/Vip.h"

namespace QN_Custom {

using Brisoka::Localization::Core::LocalizationController;
using Store::StoreLoadingScreenController;
using Store::Vip;

std::string SettingsApplicationVersionEntry::Title() const {
  const std::string& version = Engine::Application::Current().version;
  // With version 1.4 this gives "Version 1.4"; the localized form puts the same number in place of
  // {0}.
  if (!useLocalization) return "Version " + version;
  return LocalizationController::Get("settings_modal_version", "Version {0}", {version});
}

void SettingsApplicationVersionEntry::Act() {
  if (auto* menu = QuillonCore::DebugSystem::DebugMenuSystem::Instance())
    menu->OpenMenuWithProductionSecurity();
}

void SettingsContactUsEntry::Act() {
  Quillon::Support::ZenDeskManager::Instance().OpenContactForm();
}

bool SettingsManageSubscriptionEntry::ShouldShow() const {
  return Ads::VipHelper::IsVipActive();
}

void SettingsManageSubscriptionEntry::Act() {
  // Reported before the attempt, so the tap counts even when opening fails.
  Analytics::Analytics::SendUserClickedManageSubscription();
  try {
    Vip::OpenManageSubscription();
  } catch (const std::exception&) {
    // Recorded here and then thrown on, so the caller still learns that the page didn't open.
    Quillon::Firebase::Crashlytics().LogExceptionAsync(std::current_exception());
    throw;
  }
}

// Who has removed them already can still subscribe.
std::string SettingsRemoveAdsEntry::Title() const {
  if (!Ads::AdUnitAvailabilityController::IsNoAdsItemPurchased()) return SettingsActionEntry::Title();
  return LocalizationController::Get("lwk_vip_title", "Become a VIP");
}

bool SettingsRemoveAdsEntry::ShouldShow() const {
  const auto vip = Vip::Instance();
  // Without the VIP service, or while it doesn't allow VIP, there is nothing to sell and the row
  // stays away.
  return vip && vip->AllowVip() && !vip->IsActive();
}

void SettingsRemoveAdsEntry::Act() {
  Analytics::Analytics::SendUserClickedRemoveAdsOnSettings();
  const auto vip = Vip::Instance();
  // The native popup covers both cases: no VIP service, and one that couldn't show its own popup.
  if (!vip || !vip->TryShowFullVipPopup(VipOrigin, false)) Vip::ShowNativeVipNotAvailablePopup();
}

std::string SettingsPersonalizedAdsEntry::Title() const {
  return LocalizationController::Get("qn_personalize_ads_reminder_setting_button_text", "Improve Ads");
}

bool SettingsPersonalizedAdsEntry::ShouldShow() const {
  // Other platforms and other tracking answers end here, before the inventory is consulted.
  if (!Quillon::Native::IsIos() || Ads::AttManager::Instance().CurrentAttStatus() != Ads::AttStatus::Declined)
    return false;
  const auto inventory = Quillon::Inventory::Instance();
  // An inventory that is absent or not yet Ready counts as holding no such item, so the row may
  // show until loading has finished.
  const bool hasNoAds = inventory && inventory->Status() == Quillon::ModuleStatus::Ready &&
                        Quillon::InventoryAdsExtension::HasNoAdsItem(*inventory);
  return !hasNoAds && !Ads::VipHelper::IsVipActive();
}

void SettingsPersonalizedAdsEntry::Act() {
  Analytics::Analytics::SendTurnItOnButtonClicked();
  Ads::Reminder::PersonalizedAdsReminderManager::Instance().OpenOsSettings();
}

void SettingsRestorePurchasesEntry::Act() {
  if (!Store::MarketManager::Instance()) return;
  const auto overlay = StoreLoadingScreenController::Get();
  // Looks the overlay up again when it runs, since the answer may come after the overlay found
  // above has gone. It is passed for both callbacks, so either one lifts the cover.
  const Engine::Callback<> uncover([] {
    if (const auto overlay = StoreLoadingScreenController::Get()) overlay->DeactivateScreen();
  });
  const bool isUnderWay = Store::RestorePurchaseCommon::RestorePurchasesClicked(
      {}, uncover, uncover,
      {.ok = {"lwk_settings_restore_purchases_ok", "OK"},
       .successTitle = {"lwk_settings_restore_purchases_success_title", "Success"},
       .success = {"lwk_settings_restore_purchases_successful", "Restore successful"},
       .failTitle = {"lwk_settings_restore_purchases_fail_title", "Fail"},
       .fail = {"lwk_settings_restore_purchases_fail", "Restore Purchases Fail"}});
  // A restore that didn't get under way leaves the screen uncovered.
  if (isUnderWay && overlay) overlay->ActivateScreen();
}

// What is empty, the share service fills from its own configuration.
void SettingsShareWithFriendsEntry::Act() {
  // A key without a translation yields an empty text instead of showing the key.
  const auto get = [](const std::string& key) { return LocalizationController::Get(key, ""); };
  Quillon::Modules::Sharing::CustomTexts texts{.popupTitle = get(sharingPopupTitleKey),
                                               .subject = get(sharingSubjectKey)};
  // With three keys the index is 0, 1 or 2. An empty list skips the draw and leaves the message
  // unset.
  if (const auto count = static_cast<int>(sharingMessagesKeys.size()); count > 0)
    texts.message = get(sharingMessagesKeys[static_cast<std::size_t>(Engine::Random::Range(0, count))]);
  Quillon::Modules::Sharing::ShareManager::Instance().Share(
      [] { Analytics::Analytics::SendSharingStart("settings"); }, texts);
}

}  // namespace QN_Custom
