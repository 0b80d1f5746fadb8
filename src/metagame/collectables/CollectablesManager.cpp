/*
 * Runs short conversations with the events that place tokens. Each one raises the start signal, on
 * which handlers add themselves through StartHandler, then walks the list and raises the stop
 * signal, on which they leave through StopHandler. The handler list is therefore only meaningful
 * between the two signals.
 */
#include "metagame/collectables/CollectablesManager.h"

#include <algorithm>

#include "framework/Guarded.h"
#include "metagame/collectables/CollectableData.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/events/LoomwickEventsManager.h"

namespace Metagame {

Metagame::CollectablesDatabase& CollectablesManager::CollectablesDatabase() {
  return *GameConfiguration::Get().CollectablesDatabase;
}

std::vector<CollectableGameplayData> CollectablesManager::GetAllActiveCollectableScriptablesWithAmount() {
  std::vector<CollectableGameplayData> wanted;
  LoomwickEventsManager::Get()->StartCollectablesHandlers(this);
  // Requests are appended as they come: two handlers that want the same kind give two entries,
  // which are not merged.
  ForEachHandler([&](ICollectableHandler& handler) {
    for (const CollectableGameplayData& tokens : handler.GetCollectablesGameplayData()) {
      if (tokens.AmountToInstantiate != 0) wanted.push_back(tokens);
    }
  });
  LoomwickEventsManager::Get()->StopCollectablesHandlers(this);
  return wanted;
}

bool CollectablesManager::IsTaken(const Engine::Record<Collectable>& kind) {
  bool isTaken = false;
  LoomwickEventsManager::Get()->StartCollectablesHandlers(this);
  // A handler that fails leaves the answer as the others made it.
  ForEachHandler([&](ICollectableHandler& handler) { isTaken |= handler.GetCollectable() == kind; });
  LoomwickEventsManager::Get()->StopCollectablesHandlers(this);
  return isTaken;
}

void CollectablesManager::OnLevelComplete(const std::vector<CollectableData>& collectedCollectables) {
  LoomwickEventsManager::Get()->StartCollectablesHandlers(this);
  // The handlers are started once for the whole list. Each handler whose kind matches hears of the
  // entry, even when nothing was collected.
  for (const CollectableData& collected : collectedCollectables) {
    ForEachHandler([&](ICollectableHandler& handler) {
      if (!collected.IsSameCollectable(handler.GetCollectable())) return;
      // Passes the worth, not the tokens: 3 collected at multiplier 2 arrive as 6.
      handler.NotifyCollectableObtained(collected.AmountCollected(), collected.IconVariationIndex);
    });
  }
  LoomwickEventsManager::Get()->StopCollectablesHandlers(this);
}

void CollectablesManager::ForEachHandler(const std::function<void(ICollectableHandler&)>& call) {
  // Walking a copy keeps the iteration valid when StopHandler erases from `_handlers` during a
  // call.
  for (const auto& handler : std::vector(_handlers)) {  // one may leave when it is called
    if (handler) Quillon::Guarded("A collectable handler failed", [&] { call(*handler); });
  }
}

std::vector<Engine::Record<Collectable>> CollectablesManager::GetAllCollectablesThatHaveTutorial() const {
  auto kinds = CollectablesDatabase().AllCollectables();
  // The null check comes first because the database also lists unset records. `kinds` is a copy,
  // so the database keeps its entries.
  std::erase_if(kinds, [](const auto& kind) { return !kind || !kind->TryGetTutorialStepForCollectable(); });
  return kinds;
}

void CollectablesManager::StartHandler(ICollectableHandler* handler) {
  // A handler that starts twice is kept once, or it would be asked and notified twice.
  if (std::find(_handlers.begin(), _handlers.end(), handler) == _handlers.end())
    _handlers.emplace_back(handler);
}

void CollectablesManager::StopHandler(ICollectableHandler* handler) {
  // Also sweeps out references that have become empty.
  std::erase_if(_handlers, [&](const auto& one) { return !one || one == handler; });
}

}  // namespace Metagame
