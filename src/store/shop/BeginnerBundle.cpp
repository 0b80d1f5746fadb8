/*
 * Keeps the beginner pack to a single sale by means of a saved flag, which NotePurchase sets and
 * IsOnSale reads.
 */
#include "store/shop/BeginnerBundle.h"

#include "engine/storage/Preferences.h"
#include "store/shop/StoreItemInfo.h"
#include "store/shop/UserProfile.h"

namespace Store {

bool BeginnerBundle::IsOnSale() {
  return Engine::Preferences::GetInt(BoughtKey) == 0 &&
         UserProfile::GetUserCategory() != UserCategory::HighSpender;
}

// Saved with the purchase's goods.
void BeginnerBundle::NotePurchase(const std::string& productId) {
  // A partial match is enough: "game.bundle.beginner" is cut to "beginner" and sets the flag.
  if (StoreItemInfo::NameOf(productId).find(PackName) != std::string::npos)
    Engine::Preferences::SetInt(BoughtKey, 1);
}

}  // namespace Store
