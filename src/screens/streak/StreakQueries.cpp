#include "screens/streak/StreakQueries.h"

#include "metagame/DataManager.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "metagame/streak/WinningStreakController.h"
#include "metagame/streak/WinningStreakTierAndTimeBehaviour.h"

namespace Screens {

using Metagame::DataManager;

Metagame::WinningStreakTierAndTimeBehaviour* StreakQueries::TierRule() {
  return dynamic_cast<Metagame::WinningStreakTierAndTimeBehaviour*>(
      &DataManager::Get()->WinningStreakController().WinningStreakBehaviour());
}

void StreakQueries::CompleteTutorialStep() {
  Metagame::TutorialStep& step = DataManager::Get()->WinningStreakController().StreakInfoTutorialStep();
  step.IsTutorialComplete = true;
  step.IsTutorialStepRunning = false;
}

void StreakQueries::ShowAmount(const Engine::Component& view, Engine::Label& text, int streakLevel,
                               const Collectable& collectable) {
  Show(view, text, DataManager::Get()->WinningStreakController().GetAmountByStreak(streakLevel, collectable));
}

void StreakQueries::ShowAmountInLevels(const Engine::Component& view, Engine::Label& text, int streak,
                                       const Collectable& collectable) {
  int amount = 0;
  for (const auto& token :
       DataManager::Get()->WinningStreakController().WinningStreakBehaviour().TokensAt(streak)) {
    if (token.Collectable == collectable) amount += token.AmountToInstantiate;
  }
  Show(view, text, amount);
}

void StreakQueries::Show(const Engine::Component& view, Engine::Label& text, int amount) {
  text.SetText(std::to_string(amount));
  view.Object().SetActive(amount > 0);
}

const std::vector<StreakQueries::Collectable>& StreakQueries::Collectables() {
  return Metagame::GameConfiguration::Get().CollectablesDatabase->streakCollectables;
}

}  // namespace Screens
