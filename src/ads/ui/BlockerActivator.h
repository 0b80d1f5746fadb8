#pragma once

#include "engine/base/Callback.h"
#include "engine/objects/Component.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace Ads {

// An invisible button over the game while a full-screen advertisement is on its way or playing. It swallows
// taps, and is the player's way out when a network never shows it or never reports the close.
class BlockerActivator final : public Engine::Component {
 public:
  static constexpr float TimeoutInSeconds = 3;

  // For testers: before and after it takes taps.
  Engine::Color visibleColor{1, 0, 0, 0.5f}, enabledColor{0, 1, 0, 0.5f};
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Picture> image;

  void OnCreate() override;
  void Update() override;

  void Show(Engine::Callback<> action);
  void Hide(bool withCallback);
  float ElapsedTime() const;
  bool ShouldHandleTaps() const { return ElapsedTime() >= TimeoutInSeconds; }
  bool IsVisible() const { return _isVisible; }
  void ToggleVisibility() { _isVisible = !_isVisible; }

 private:
  void OnInterstitialShown() { _wasAdShown = true; }
  void HandleClick();

  Engine::Color _originalColor;
  Engine::Callback<> _callbackAction;
  double _blockerShownTimestamp = 0;
  bool _isVisible = false, _wasAdShown = false;
};

}  // namespace Ads
