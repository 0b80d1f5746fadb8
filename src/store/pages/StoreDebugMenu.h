/*
 * Declares a debug page that adds its fixed entries in OnStart and starts a refresh of its
 * catalogue each time it is enabled.
 */
#pragma once

#include "debug/menu/DebugMenuPage.h"
#include "engine/flow/Routine.h"

namespace Store {
// Declarations are enough here, because this header uses both types by reference only.
struct Assortment;
struct PriceList;
}  // namespace Store

namespace Quillon {

// The catalogue, with a button to buy each of its entries.
class StoreDebugMenu final : public QuillonCore::DebugSystem::DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Store"; }
  void OnStart() override;
  void OnEnable() override { StartRoutine(UpdateStoreInfoRoutine()); }

 private:
  static std::string GetStatus();
  Engine::Routine UpdateStoreInfoRoutine();
  void UpdateStoreInfo();
  void AddAssortment(const Store::Assortment& assortment);
  void AddPriceList(const Store::PriceList& list);
  void AddBuyButton(const std::string& kind, const std::string& productId);

  // Holds the catalogue controls alone. A control added during a refresh must be put in here, or
  // it stays on the page after the next one.
  std::vector<Engine::Ref<QuillonCore::DebugSystem::Control>> contentList;
  bool _hasBaseUi = false;
};

}  // namespace Quillon
