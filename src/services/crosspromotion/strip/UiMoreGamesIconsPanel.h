#pragma once

#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/base/Callback.h"

namespace Quillon::CrossPromotion {

// A strip of the promoted games that scrolls sideways. Its initializer, factory and animations sit on the
// same object. Open it only once it is initialized.
class UiMoreGamesIconsPanel final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<UiMoreGamesIconsPanel> {
 public:
  Engine::CallbackList<> OnOpen, OnClose;

  Engine::CallbackList<>& OnInitialize() const;
  bool IsInitialized() const;
  bool IsOpen() const { return _isOpen; }

  void Open(bool isIgnoreTimeScale);
  void Close(bool isIgnoreTimeScale);
  void OpenPanel() { Open(true); }
  void ClosePanel() { Close(true); }

 private:
  bool _isOpen = false;
};

}  // namespace Quillon::CrossPromotion
