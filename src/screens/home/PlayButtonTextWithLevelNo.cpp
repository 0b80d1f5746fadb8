/*
 * Writes the global level index into the play button's localized text as the parameter for "{0}".
 */
#include "screens/home/PlayButtonTextWithLevelNo.h"

#include "metagame/DataManager.h"

namespace Screens {

void PlayButtonTextWithLevelNo::UpdateText() {
  playButtonLocalizedText->UpdateParameters(
      {std::to_string(Metagame::DataManager::Get()->GlobalLevelIndex())}, true);
}

}  // namespace Screens
