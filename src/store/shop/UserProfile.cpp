/*
 * Raises the saved spending category when the market reports a purchase. It waits for the market
 * manager, subscribes to its successes, and looks the pack's name up in two lists.
 */
#include "store/shop/UserProfile.h"

#include <algorithm>

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "store/market/MarketManager.h"
#include "store/shop/StoreItemInfo.h"

namespace Store {

void UserProfile::OnStart() {
  StartRoutine(WaitForMarket());
}

UserCategory UserProfile::GetUserCategory() {
  return static_cast<UserCategory>(Engine::Preferences::GetInt(SaveKey));
}

void UserProfile::SetUserCategory(UserCategory category) {
  Engine::Preferences::SetInt(SaveKey, static_cast<int>(category));
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

void UserProfile::OnPurchasedProduct(const std::string& productId) const {
  const std::string pack = StoreItemInfo::NameOf(productId);
  // A pack in both lists counts as high. One in neither gives BoughtNothing, which can't raise
  // anything.
  const UserCategory category = std::ranges::count(highSpenderProductIds, pack) ? UserCategory::HighSpender
                                : std::ranges::count(lowSpenderProductIds, pack)
                                    ? UserCategory::LowSpender
                                    : UserCategory::BoughtNothing;
  // A HighSpender (2) who buys a low pack gives 1; 2 < 1 fails, so nothing is written.
  if (GetUserCategory() < category) SetUserCategory(category);
}

Engine::Routine UserProfile::WaitForMarket() {
  // The manager may come up after this object does.
  co_await Engine::Until([] { return bool(MarketManager::Instance()); });
  // Restored purchases count like new ones.
  MarketManager::Instance()->Market().OnPurchasedProductSuccess.Add(
      this, [this](const Purchase& purchase, bool /*isRestore*/) { OnPurchasedProduct(purchase.ProductId); });
}

}  // namespace Store
