/*
 * Fills a debug page for cross promotion: a button that opens the mini store, one that logs a
 * record for the sorting configuration, and a text about the module's state. The text sets the
 * provider's list beside the sorted one, so the effect of the sorting can be compared. The page
 * reads CrossPromo's private fields as its friend.
 */
#include "services/crosspromotion/CrossPromoDebugMenu.h"

#include <fmt/format.h>

#include "core/utilities/UiUtilities.h"
#include "debug/menu/DebugMenuSystem.h"
#include "engine/storage/Json.h"
#include "framework/Debug.h"
#include "framework/QuillonConfig.h"
#include "framework/apps/DeviceApps.h"
#include "services/crosspromotion/CrossPromo.h"
#include "services/crosspromotion/ministore/UiMiniStoreIconsPanel.h"

namespace Quillon::CrossPromotion {

using QuillonCore::Utilities::UiUtilities;

namespace {

std::string NumberedGames(const std::string& title, const GameEntries& entries, bool withState) {
  std::string text = "\n--------------------\n" + UiUtilities::Bold(title);
  int number = 0;
  for (const SharedEntry& entry : entries) {
    // Absent entries are skipped before the number rises, so a gap between two games still gives
    // 01 and 02.
    if (!entry) continue;
    text += fmt::format("\n{:02}. {}, {}", ++number, entry->AppName, entry->Id);
    if (!withState) continue;
    text += ", " + (DeviceApps::IsInstalled(entry->Id)
                        ? UiUtilities::ColoredText("installed", Engine::Color::Hex(0xffeb04))
                        : UiUtilities::ColoredText("new", Engine::Color::Hex(0x00ff00)));
  }
  return text;
}

template <class Provider>
std::string ClassOf(const Provider& provider) {
  // For a polymorphic object, typeid through a reference yields the actual class, so the page
  // names the provider in use and not its interface.
  return Engine::Json::TypeName(typeid(provider));
}

}  // namespace

void CrossPromoDebugMenu::OnStart() {
  ClearPage();
  AddButton<&CrossPromoDebugMenu::OpenMiniStore>("Open Mini Store");
  AddButton<&CrossPromoDebugMenu::DumpSortingRecord>("Dump RCSortingProvider structure");
  AddLongText(
      "Data", [] { return DataText(); }, 1);
}

void CrossPromoDebugMenu::OpenMiniStore() {
  const auto store = UiMiniStoreIconsPanel::Instance();
  if (!store) return Debug::LogWarning("This scene has no mini store.");
  MenuSystem->CloseMenu();  // it would lie over the store
  store->Open(this, true);
}

// Logs a record in the form that RemoteConfigSortingProvider uses, with each game of the resource
// provider set to true. Games a and b, for example, both appear as true, whatever the present
// sorting does with them.
void CrossPromoDebugMenu::DumpSortingRecord() {
  if (!CrossPromo::IsReady()) return Debug::LogWarning("Cross promotion is not ready.");
  RemoteConfigSortingProvider::ConfigData record;
  for (const SharedEntry& entry : CrossPromo::Instance()->_resourceProvider->Entries()) {
    if (entry) record[entry->Id] = true;
  }
  Debug::Log(Engine::Json::Write(record));
}

std::string CrossPromoDebugMenu::DataText() {
  const auto module = CrossPromo::Instance();
  // Asks only for a provider and not for readiness, so the page still has data to show after a
  // failed sorting.
  if (!module || !module->_resourceProvider) return "Cross promotion has not started.";
  std::string text = UiUtilities::Bold("Database Entries: ");
  for (const SharedEntry& entry :
       CrossPromoAssetDatabase::OfThisPlatform(*QuillonConfig::Instance()).Entries()) {
    if (entry) text += "\n" + entry->ToString();
  }
  // The index is the raw counter, not a position: with 3 games, 7 means that position 1 comes
  // next.
  text += fmt::format(
      "\n\n{}\n--------------------\nFeatured Icon index: {}\nResourceProvider: {}\nSortingProvider: {}",
      UiUtilities::Bold("Game Entry Data"), module->_counter, ClassOf(*module->_resourceProvider),
      ClassOf(*module->_sortingProvider));
  return text + NumberedGames("Original Data", module->_resourceProvider->Entries(), false) +
         NumberedGames("Sorted Data", module->Entries(), true);
}

}  // namespace Quillon::CrossPromotion
