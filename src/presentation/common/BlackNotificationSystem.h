#pragma once

#include <string>

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Group.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Presentation {

// A short dark toast, also while the game is paused. One that is asked for while another shows is dropped.
class BlackNotificationSystem final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<BlackNotificationSystem> {
 public:
  Engine::Ref<Engine::Group> wholeNotificationCanvasGroup;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> notificationText;
  float fadeSpeed = 0.2f;  // seconds

  void ShowNotificationWithText(const std::string& textKey, const std::string& textFallback,
                                float keepNotificationOnTime);
  void ShowAdFailedToLoadText();
  void ShowDummyTestText();

 private:
  Engine::Tween _sequence;
};

}  // namespace Presentation
