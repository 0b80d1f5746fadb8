/*
 * Shows the store's catalogue as a debug page next to a few fixed entries. OnStart adds the fixed
 * ones; a routine started on each enable waits for them and for a ready store module, then
 * replaces the catalogue part. Assortments come first, with their products, subscriptions and
 * linked groups, and the price lists follow.
 */
#include "store/pages/StoreDebugMenu.h"

#include <fmt/format.h>

#include "core/utilities/ColorUtilities.h"
#include "engine/flow/Waits.h"
#include "framework/Debug.h"
#include "framework/storage/Inventory.h"
#include "framework/storage/InventoryExtensions.h"
#include "store/catalog/StoreModule.h"

namespace Quillon {

using QuillonCore::Utilities::ColorUtilities;
using Store::StoreModule;

namespace {

std::string CyanCount(std::int64_t count) {
  return ColorUtilities::ToCyan(std::to_string(count));
}

}  // namespace

void StoreDebugMenu::OnStart() {
  AddButton("Initialize Market", [] {
    // The module is looked up at the click, so the button can be added before the module exists.
    if (!StoreModule::Instance()) return Debug::LogError("[STORE] There is no store module.");
    StoreModule::Instance()->InitializeMarket();
  });
  AddText("Status", GetStatus);
  // Releases UpdateStoreInfoRoutine, which waits for this flag so that the catalogue follows the
  // fixed entries even if the page is enabled before it starts.
  _hasBaseUi = true;
}

std::string StoreDebugMenu::GetStatus() {
  const auto store = StoreModule::Instance();
  if (!store) return ColorUtilities::ToYellow("Instance is NULL");
  const auto* assortments = store->Assortments();
  const int coins = Inventory::Instance() ? InventoryCoinsExtension::GetCoins(*Inventory::Instance()) : 0;
  // Missing assortments read NULL in yellow, which sets them apart from an empty list, shown as a
  // cyan 0. A missing inventory simply counts as 0 coins.
  return fmt::format("Assortments {} PriceLists {} Coins {}",
                     assortments ? CyanCount(std::ssize(*assortments)) : ColorUtilities::ToYellow("NULL"),
                     CyanCount(std::ssize(store->PriceLists())),
                     ColorUtilities::ToYellow(std::to_string(coins)));
}

Engine::Routine StoreDebugMenu::UpdateStoreInfoRoutine() {
  co_await Engine::Until([this] {
    // The null test stands before Status(), so the wait may begin before there is a module.
    return _hasBaseUi && StoreModule::Instance() && StoreModule::Instance()->Status() == ModuleStatus::Ready;
  });
  UpdateStoreInfo();
}

void StoreDebugMenu::UpdateStoreInfo() {
  // Takes away what the last refresh added; without this, each enable would put another copy of
  // the catalogue on the page.
  RemoveItems(contentList);
  // Null is possible here even with the module ready, and then the price lists are shown alone.
  if (const auto* assortments = StoreModule::Instance()->Assortments()) {
    for (const Store::Assortment& assortment : *assortments)
      AddAssortment(assortment);
  }
  for (const Store::PriceList& list : StoreModule::Instance()->PriceLists())
    AddPriceList(list);
}

void StoreDebugMenu::AddAssortment(const Store::Assortment& assortment) {
  contentList.push_back(
      AddText(assortment.AssortmentId, "Products " + CyanCount(std::ssize(assortment.Products))));
  for (const auto& product : assortment.Products) {
    AddBuyButton("", product.ProductId);
    for (const ItemConfig& item : product.Items)
      contentList.push_back(AddText(" - " + item.ItemId, "Count " + CyanCount(item.Count)));
  }
  for (const std::string& id : assortment.Subscriptions)
    AddBuyButton("subscription ", id);
  // Each group gets a heading with its size and then a button per subscription, so a group of 3
  // makes four controls.
  for (const auto& group : assortment.LinkedSubscriptions) {
    contentList.push_back(AddText("Linked Subscriptions", std::to_string(group.size())));
    for (const std::string& id : group)
      AddBuyButton("subscription ", id);
  }
}

// The kind is set directly before the id, so a kind that isn't empty must end in a space:
// "subscription " and "x" give "Buy subscription x".
void StoreDebugMenu::AddBuyButton(const std::string& kind, const std::string& productId) {
  contentList.push_back(AddButton(ColorUtilities::ToGreenDark("Buy") + " " + kind + productId,
                                  [productId] { Store::Store::Instance()->Purchase(productId); }));
}

void StoreDebugMenu::AddPriceList(const Store::PriceList& list) {
  contentList.push_back(AddText(list.PriceListId, "Items " + CyanCount(std::ssize(list.Items))));
  for (const Store::PriceEntry& entry : list.Items) {
    const std::string label =
        fmt::format("{} {} {} {}", ColorUtilities::ToGreenDark("Buy"),
                    ColorUtilities::ToCyanDark(std::to_string(entry.Count)), entry.ItemId,
                    ColorUtilities::ToYellowDark("Price " + std::to_string(entry.Price)));
    // The button keeps its own copy of the entry, so a click passes on the same count and price
    // that the label shows.
    contentList.push_back(AddButton(label, [entry] { Store::Store::Instance()->Purchase(entry); }));
  }
}

}  // namespace Quillon
