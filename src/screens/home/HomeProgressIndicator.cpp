/*
 * Chooses the number that stands for the player's progress: wisdom points while that feature is
 * on, otherwise the global level index.
 */
#include "screens/home/HomeProgressIndicator.h"

#include "metagame/DataManager.h"
#include "metagame/config/GameFeatures.h"
#include "metagame/progress/WisdomController.h"

namespace Screens {

int HomeProgressIndicator::ProgressOfThePlayer() {
  return Metagame::GameFeatures::WisdomFeature() ? Metagame::WisdomController::Instance().WisdomPoints()
                                                 : Metagame::DataManager::Get()->GlobalLevelIndex();
}

}  // namespace Screens
