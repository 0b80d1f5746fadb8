#pragma once

#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Screens {

class TutorialMessagesModule;

// The scene's way to whatever presents tutorials.
class TutorialManager final : public Presentation::SingletonMonoBehaviourWithGet<TutorialManager> {
 public:
  Engine::Ref<TutorialMessagesModule> tutorialMessagesModule;

  bool IsTutorialLevel(int globalLevelIndex) const;
};

}  // namespace Screens
