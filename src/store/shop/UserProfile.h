#pragma once

#include <string>
#include <vector>

#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "store/shop/UserCategory.h"

namespace Store {

// The player's spending category, by which the store orders its packs. Purchases only ever raise it.
class UserProfile final : public Presentation::SingletonMonoBehaviourWithGet<UserProfile> {
 public:
  static constexpr const char* SaveKey = "userProfile";

  std::vector<std::string> lowSpenderProductIds, highSpenderProductIds;  // names of packs

  void OnStart() override;

  static UserCategory GetUserCategory();
  static void SetUserCategory(UserCategory category);
  void OnPurchasedProduct(const std::string& productId) const;

 private:
  Engine::Routine WaitForMarket();
};

}  // namespace Store
