/*
 * Declares the mini store's opening and closing effects: four parts are scaled, the background is
 * just switched on and off.
 */
#pragma once

#include <array>

#include "services/crosspromotion/AIconsPanelAnimations.h"

namespace Quillon::CrossPromotion {

class UiMiniStoreIconsPanelAnimations final : public AIconsPanelAnimations {
 public:
  Engine::Ref<Engine::SceneObject> container, content, contentLandscape, contentPortrait, background;
  // Fires after Close, not after CloseImmediately.
  Engine::CallbackList<> OnCloseAnimationFinish;

  void Open(bool isIgnoreTimeScale);
  void Close(bool isIgnoreTimeScale);
  void OpenImmediately() { Jump(true); }
  void CloseImmediately() { Jump(false); }
  void SetBackground(bool isActive) { background->SetActive(isActive); }

  // The first button is 1.
  void OpenButtonsFromXandAbove(std::size_t x);
  void CloseButtonsFromXandAbove(std::size_t x);

 private:
  // The four references must be set, as Open, Close and Jump use them without a null check.
  std::array<Engine::SceneObject*, 4> Parts() const {
    return {container, content, contentLandscape, contentPortrait};
  }
  void Jump(bool open);
};

}  // namespace Quillon::CrossPromotion
