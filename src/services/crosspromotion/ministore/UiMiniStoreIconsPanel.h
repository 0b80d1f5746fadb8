#pragma once

#include "ads/AdVisibilityBan.h"
#include "core/singletons/SingletonMonoBehaviour.h"
#include "engine/ui/Button.h"
#include "framework/native/IBackButtonListener.h"
#include "services/crosspromotion/CrossPromoAnalyticsHelper.h"

namespace Quillon::CrossPromotion {

// The promoted games in a panel over the game. Its canvas, initializer, factory, layout and animations sit on
// the same object.
class UiMiniStoreIconsPanel final
    : public QuillonCore::Utilities::Singletons::SingletonMonoBehaviour<UiMiniStoreIconsPanel>,
      public IBackButtonListener {
 public:
  Engine::Ref<Engine::Button> close;
  Engine::CallbackList<> OnOpen, OnClose, OnCloseAnimationFinish;

  void OnAwake() override;
  void OnBackButtonPressed() override { ClosePanel(); }

  bool IsOpened() const { return _isOpened; }
  void Open(const ICrossPromoLocationDefiner* crossPromoLocation, bool isIgnoreTimeScale);
  void Close(bool isIgnoreTimeScale);
  void OpenPanel() { Open(nullptr, true); }
  void ClosePanel() { Close(true); }
  void OnIconClicked() { _iconClicked = true; }

 private:
  // Only the name is kept: whoever opened the store may be gone when it closes.
  struct Origin final : ICrossPromoLocationDefiner {
    std::string name;
    std::string LocationName() const override { return name; }
  };

  Origin _openedFrom;
  bool _isOpened = false, _iconClicked = false;
  ::Ads::AdVisibilityBan _adVisibilityBan{"CP mini store is open"};
};

}  // namespace Quillon::CrossPromotion
