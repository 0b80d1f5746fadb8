#pragma once

#include "debug/menu/DebugMenuPage.h"

namespace Platform {
struct SubscriptionInfo;
}

namespace Quillon {

// The state of VIP, its offers, and what the store knows of each subscription.
class VipStatusDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "VIP"; }
  void OnEnable() override;

 private:
  void CreatePage();
  void RebuildPage();
  void ShowVipPromo();
  void ShowFullVipPopup();
  void AddSubscription(const std::string& id);
  void AddDetails(const Platform::SubscriptionInfo& info);
  static std::string GetActiveText(bool active);
  static std::string GetBoolText(bool value);

  bool created = false;
};

}  // namespace Quillon
