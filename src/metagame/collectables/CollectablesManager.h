#pragma once

#include <functional>
#include <vector>

#include "metagame/collectables/ICollectableHandler.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Metagame {

class CollectableData;
struct CollectablesDatabase;

// Asks the events which tokens they want in a level, and tells them which were won. One that fails is
// reported and the others go on.
class CollectablesManager final : public Presentation::SingletonMonoBehaviourWithGet<CollectablesManager> {
 public:
  static Metagame::CollectablesDatabase& CollectablesDatabase();

  std::vector<CollectableGameplayData> GetAllActiveCollectableScriptablesWithAmount();
  bool IsTaken(const Engine::Record<Collectable>& kind);  // does an event count it now?
  void OnLevelComplete(const std::vector<CollectableData>& collectedCollectables);
  std::vector<Engine::Record<Collectable>> GetAllCollectablesThatHaveTutorial() const;

  void StartHandler(ICollectableHandler* handler);
  void StopHandler(ICollectableHandler* handler);

 private:
  void ForEachHandler(const std::function<void(ICollectableHandler&)>& call);

  std::vector<Engine::Ref<ICollectableHandler>> _handlers;
};

}  // namespace Metagame
