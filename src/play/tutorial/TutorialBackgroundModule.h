#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Group.h"

namespace Play {

// Dims the level and holds its touches back, so that only what stands above can be pressed.
class TutorialBackgroundModule final : public Engine::Component {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Button> wholeBackgroundButton;  // on the dark picture
  Engine::Ref<Engine::SceneObject> tapAnywhereText;

  void OnCreate() override;

  void Show(Engine::Callback<> onComplete = {}, bool zeroAlpha = false);
  void Hide(bool isInstant);
  void SetInteractable(bool active);
  void EnableTapAnywhereButton(Engine::Callback<> onTapAnywhere);  // for one tap
  void DisableTapAnywhereButton();

 private:
  float _defaultAlphaAmount = 0;
};

}  // namespace Play
