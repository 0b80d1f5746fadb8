#pragma once

#include "metagame/progress/IDataPersistable.h"

namespace Metagame::UserData {
class Data;
}

namespace Metagame {

struct InventoryItemId;
class InventoryManager;
struct TutorialStep;

// Which of the game's tutorial steps the player has seen. DataManager owns it.
class TutorialData final : public IDataPersistable {
 public:
  static constexpr const char* TutorialDataCacheKey = "tutorial-data";

  TutorialData(InventoryManager& inventory, const UserData::Data& progression)
      : _inventory(inventory), _progression(progression) {}

  bool IsTutorialCompleted() const;  // every step
  void CompleteStep(TutorialStep& step);

  bool IsStepCompleted(const InventoryItemId& itemId) const;
  // A player who is past the step's level never sees it.
  bool IsStepCompletedOrExceedsConfiguredLevel(const InventoryItemId& itemId) const;
  void OnCompleteStepForInventoryItem(const InventoryItemId& itemId);

  void Save() override;
  void Load() override;
  void DebugCompleteAllTutorial();

 private:
  InventoryManager& _inventory;
  const UserData::Data& _progression;
};

}  // namespace Metagame
