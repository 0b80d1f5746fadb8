#pragma once

#include "engine/ui/Group.h"
#include "framework/native/IBackButtonListener.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Store {

// Covers the screen while the platform's store is busy. Get() is absent before the home scene has its stores.
class StoreLoadingScreenController final
    : public Presentation::SingletonMonoBehaviourWithGet<StoreLoadingScreenController>,
      public Quillon::IBackButtonListener {
 public:
  Engine::Ref<Engine::SceneObject> loadingScreen;
  Engine::Ref<Engine::Group> cGroup;

  // Not at its start: a purchase may be asked for in between.
  void OnCreate() override { DeactivateScreen(); }
  void OnBackButtonPressed() override {}  // what lies below it must not close

  void ActivateScreen();
  void DeactivateScreen();
  void ActivateAndAutoDisable(float seconds);  // then it fades out
};

}  // namespace Store
