/*
 * Tells whether a level counts as a tutorial level, the configured maximum itself included.
 */
#include "screens/tutorial/TutorialManager.h"

#include "metagame/config/GameConfiguration.h"

namespace Screens {

bool TutorialManager::IsTutorialLevel(int globalLevelIndex) const {
  return globalLevelIndex <= Metagame::GameConfiguration::Get().MaxTutorialLevelInGame;
}

}  // namespace Screens
