#pragma once

#include <string>

#include "ads/AdVisibilityBanManager.h"
#include "engine/ui/Button.h"
#include "liveops/views/AChallengeFooter.h"

namespace LiveOps {

// A contest's strip below the booster panel: one button that starts a race or leads to its board. It keeps
// banners away while it shows.
template <class Controller>
class ContestFooter : public AChallengeFooter<Controller> {
 public:
  Engine::Ref<Engine::Button> buttonDependingOnState;

  explicit ContestFooter(std::string banReason) : _footerBan(std::move(banReason)) {}

  void Initialize(Controller& controller) final {
    AChallengeFooter<Controller>::Initialize(controller);
    buttonDependingOnState->onClick.Add(this, [this] { OnPressed(); });
  }
  void BeforeShowPanel() final { Setup(); }
  void AfterClosePanel() final { SetIsUp(false); }

  // The board that it opens can end the race, or the whole event, while the booster panel stays.
  void Update() final {
    if (_isUp && (IsOutdated() || this->ChallengeController->Data().isCompleted)) Setup();
  }

  void HideAll() { this->Object().SetActive(false); }

 protected:
  void Setup() {
    SetIsUp(this->ChallengeController->IsActive());
    if (!_isUp) return HideAll();
    this->Object().SetActive(true);
    ShowState();
  }

  virtual void ShowState() = 0;  // the running race, or the invitation
  virtual bool IsOutdated() const = 0;
  virtual void OnPressed() = 0;

 private:
  void SetIsUp(bool up) {
    _isUp = up;
    Ads::AdVisibilityBanManager::Set(Quillon::QZAdType::Banner, _footerBan, up);
  }

  const Ads::AdVisibilityBan _footerBan;
  bool _isUp = false;
};

}  // namespace LiveOps
