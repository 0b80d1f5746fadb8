#pragma once

#include "engine/ui/Picture.h"
#include "engine/ui/ScrollView.h"
#include "services/crosspromotion/AIconsPanelAnimations.h"

namespace Quillon::CrossPromotion {

// The icons appear from the last to the first while the strip scrolls back to its start.
class UiMoreGamesIconsPanelAnimations final : public AIconsPanelAnimations {
 public:
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<Engine::ScrollView> hScroll;
  bool shouldScrollBackAndforth = true;
  std::vector<Engine::Ref<Engine::Picture>> toggleInteractionImages;

  void Open(bool isIgnoreTimeScale);
  void Close(bool isIgnoreTimeScale);
  void OpenImmediately();
  void CloseImmediately();

 private:
  void TakeTouches(bool take);
  void ScrollBack(float seconds);
};

}  // namespace Quillon::CrossPromotion
