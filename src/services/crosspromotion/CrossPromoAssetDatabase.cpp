/*
 * Picks the database of promoted games for the running platform and finds games by id. FindEntry
 * answers a miss with null, which the lookup by id turns into an exception.
 */
#include "services/crosspromotion/CrossPromoAssetDatabase.h"

#include <algorithm>

#include "engine/storage/Records.h"
#include "framework/QuillonConfig.h"
#include "framework/native/Native.h"

namespace Quillon::CrossPromotion {

std::string GameEntry::ToString() const {
  return AppName + " (" + Id + ")\n - IconName: " + IconName + "\n - TrackId: " + TrackId +
         "\n - AppAction: " + AppAction;
}

// Every platform other than iOS gets the Android database.
const CrossPromoAssetDatabase& CrossPromoAssetDatabase::OfThisPlatform(const QuillonConfig& config) {
  return *Engine::Records::Get<CrossPromoAssetDatabase>(Native::IsIos() ? config.CrossPromo.IosDatabase
                                                                        : config.CrossPromo.AndroidDatabase);
}

const GameEntry& CrossPromoAssetDatabase::operator[](const std::string& id) const {
  // The returned reference outlives the local pointer because `register_` shares ownership of the
  // entry.
  if (const SharedEntry entry = FindEntry(register_, id)) return *entry;
  throw Engine::KeyNotFoundError(id);
}

SharedEntry FindEntry(const GameEntries& entries, const std::string& id) {
  // Entries may be absent, so the pointer is tested before its id.
  const auto found =
      std::ranges::find_if(entries, [&](const SharedEntry& entry) { return entry && entry->Id == id; });
  return found == entries.end() ? nullptr : *found;
}

}  // namespace Quillon::CrossPromotion
