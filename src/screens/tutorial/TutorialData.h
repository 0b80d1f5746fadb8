#pragma once

#include "metagame/progress/IDataPersistable.h"

namespace Metagame {
struct InventoryItemId;
class InventoryManager;
namespace UserData {
class Data;
}
}  // namespace Metagame

namespace Screens {

struct TutorialStep;

// Which of the game's tutorial steps the player has seen. DataManager owns it.
class TutorialData final : public Metagame::IDataPersistable {
 public:
  static constexpr const char* TutorialDataCacheKey = "tutorial-data";

  TutorialData(Metagame::InventoryManager& inventory, const Metagame::UserData::Data& progression)
      : _inventory(inventory), _progression(progression) {}

  bool IsTutorialCompleted() const;  // every step
  void CompleteStep(TutorialStep& step);

  bool IsStepCompleted(const Metagame::InventoryItemId& itemId) const;
  // A player who is past the step's level never sees it.
  bool IsStepCompletedOrExceedsConfiguredLevel(const Metagame::InventoryItemId& itemId) const;
  void OnCompleteStepForInventoryItem(const Metagame::InventoryItemId& itemId);

  void Save() override;
  void Load() override;
  void DebugCompleteAllTutorial();

 private:
  Metagame::InventoryManager& _inventory;
  const Metagame::UserData::Data& _progression;
};

}  // namespace Screens
