#pragma once

#include "engine/ui/Label.h"

namespace Screens {

// The count above the play button: wisdom points, or the level.
class HomeProgressIndicator : public Engine::Component {
 public:
  int overrideSiblingIndex = -1;  // below 0: it stays where it was made
  Engine::Ref<Engine::Label> progressNoTMP;

  static int ProgressOfThePlayer();

  void Initialize() {
    if (overrideSiblingIndex >= 0) Object().SetSiblingIndex(overrideSiblingIndex);
  }
  int Progress() const { return CurrentProgress; }
  void SetProgress(int progress) {
    CurrentProgress = progress;
    progressNoTMP->SetText(std::to_string(progress));
  }

 protected:
  int CurrentProgress = 0;
};

}  // namespace Screens
