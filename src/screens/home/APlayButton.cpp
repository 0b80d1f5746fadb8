/*
 * Connects a screen's press handler to the button and refreshes text and badge before showing;
 * every Initialize adds another handler, so call it once.
 */
#include "screens/home/APlayButton.h"

#include "screens/home/LevelBadgeView.h"
#include "screens/home/PlayButtonText.h"

namespace Screens {

void APlayButton::Initialize(Engine::Callback<> onPressPlay) {
  playButton->onClick.Add(std::move(onPressPlay));
  if (overrideSiblingIndex >= 0) Object().SetSiblingIndex(overrideSiblingIndex);
}

void APlayButton::SetupBeforeShow() {
  playButtonText->UpdateText();
  levelBadge->UpdateView();
}

}  // namespace Screens
