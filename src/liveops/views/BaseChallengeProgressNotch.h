/*
 * Keeps an event's progress ring, picture and remaining time current on the booster panel.
 * Initialize only stores the controller; the ring, the picture and the visibility are worked out
 * on start, on ForceUpdate and before the panel shows. The derived class supplies the two numbers
 * behind the ring. The time is copied every frame instead.
 */
#pragma once

#include "engine/ui/Group.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "liveops/views/CircularProgressBar.h"
#include "presentation/shared/IPanelStateListener.h"

namespace LiveOps {

// An event's progress on the booster panel; LoomwickView::AddNotchToBoosterPanel makes it. It takes no room
// while the event isn't active.
template <class T>
class BaseChallengeProgressNotch : public Engine::Component, public Presentation::IPanelStateListener {
 public:
  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::LayoutItem> layoutElement;
  Engine::Ref<CircularProgressBar> circularProgressBar;
  Engine::Ref<Engine::Picture> collectableImage;
  Engine::Ref<Engine::Label> timeRemainingText;
  Engine::Ref<T> ChallengeController;
  // Follows the last SetVisibility; setting it directly would hide or show nothing.
  bool isVisible = false;

  virtual void Initialize(T& controller) { ChallengeController = controller; }
  void OnStart() override { UpdateProgressValue(); }
  void Update() final {
    if (ChallengeController) timeRemainingText->text = ChallengeController->TimeRemainingString;
  }
  void ForceUpdate() { UpdateProgressValue(); }
  // Hides the notch without switching its object off, so Update goes on. Transparent alone would
  // not do: it would still catch touches and hold its place in the layout.
  void SetVisibility(bool visible) {
    canvasGroup->alpha = visible ? 1 : 0;
    canvasGroup->blocksTouches = isVisible = visible;
    layoutElement->ignoreLayout = !visible;
  }

  void BeforeShowPanel() final { UpdateProgressValue(); }
  void AfterShowPanel() final {}
  void BeforeClosePanel() final {}
  void AfterClosePanel() final {}

 protected:
  // Both values are read only once a controller is set, so an override may rely on it.
  virtual int CurrentValue() const = 0;
  virtual int RequiredValue() const = 0;

 private:
  bool IsChallengeActive() const { return ChallengeController->IsActive(); }
  Engine::Image GetChallengeCollectableSprite() const {
    return ChallengeController->GetCollectable()->Icon(0);
  }

  void UpdateProgressValue() {
    // Before Initialize there is nothing to read, so the notch just hides.
    if (!ChallengeController) return SetVisibility(false);
    const int required = RequiredValue();
    // 3 of 12 fills 0.25. The casts keep the division from being cut to a whole number, and a
    // required value of 0 or less leaves the ring empty. A current value above the required one is
    // passed on as more than 1.
    circularProgressBar->FillAmount(
        required > 0 ? static_cast<float>(CurrentValue()) / static_cast<float>(required) : 0);
    collectableImage->image = GetChallengeCollectableSprite();
    SetVisibility(IsChallengeActive());
  }
};

}  // namespace LiveOps
