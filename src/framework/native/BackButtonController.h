#pragma once

#include <vector>

#include "core/singletons/PersistentSingletonMonoBehaviour.h"
#include "engine/base/Callback.h"
#include "framework/native/IBackButtonListener.h"

namespace Quillon {

// Gives the back key to the newest listener that is still there.
class BackButtonController final
    : public QuillonCore::Utilities::Singletons::PersistentSingletonMonoBehaviour<BackButtonController> {
 public:
  static Engine::CallbackList<>& OnBackButtonPressedEvent();  // every press, before the listener
  static Engine::CallbackList<>& OnUnclaimed();               // instead of it, when there is none
  static Engine::CallbackList<>& OnAnswered();                // after it, when the press has closed something

  // A listener that is there already becomes the newest.
  static void Register(IBackButtonListener* target);
  static void Unregister(IBackButtonListener* target);
  // Presses the key for each listener that is newer than this one.
  static void CloseAbove(const IBackButtonListener& target);

  void Update() override;
  void OnBackButtonPressed();

 private:
  IBackButtonListener* Newest();

  std::vector<Engine::Ref<IBackButtonListener>> _listeners;
};

}  // namespace Quillon
