#pragma once

#include <optional>
#include <string>

#include "ads/AdUnitAvailabilityController.h"
#include "ads/AdVisibilityBan.h"
#include "engine/flow/Task.h"
#include "presentation/common/SingletonMonoBehaviourWithGet.h"

namespace Engine {
class Canvas;
}

namespace Metagame {
class DataManager;
class ILoomwickView;
}  // namespace Metagame

namespace Screens {

class IProgressBarHolder;

// Brings the game from the splash to play, and lives on as the owner of the data manager and the clock's
// tick.
class LoomwickController final : public Presentation::SingletonMonoBehaviourWithGet<LoomwickController> {
 public:
  static constexpr const char* TermsSceneName = "Terms";
  static constexpr const char* HomeSceneName = "Home";

  void OnCreate() override;
  void Update() override;
  void OnApplicationFocus(bool focus) override;

  // The splash stays in front of the home scene until the game can be played.
  void GoToHomeScene(Engine::Canvas& splashscreenParent, IProgressBarHolder& progressBarHolder);
  // By the home view when it is made: the rest of the start-up follows.
  void RegisterView(Metagame::ILoomwickView& view);
  bool HasStarted() const { return _hasStarted; }  // the splash has gone

  static const std::string& GamePlaySceneName();
  Ads::AdUnitAvailabilityController& AdUnitsAvailabilityController() {
    return _adUnitsAvailabilityController.value();
  }
  bool IsAnyNoAdsItemPurchased() const {
    return Ads::AdUnitAvailabilityController::IsAnyNoAdsItemPurchased();
  }
  void OnGoToHome() { AdUnitsAvailabilityController().CheckAdsStartingLevel(); }
  void SetUpAppTime();

 private:
  static void Log(const std::string& message);
  Engine::Task<void> StartPlay(Engine::Ref<Metagame::ILoomwickView> view);
  Engine::Task<void> WaitForGates(Engine::Ref<Metagame::ILoomwickView> view);
  void RemoveSplash();

  const Ads::AdVisibilityBan _termsSceneBan{"Terms scene"};
  Engine::Ref<Metagame::DataManager> _dataManager;
  Engine::Ref<Engine::Canvas> _splashscreenParent;
  Engine::Ref<IProgressBarHolder> _progressBarHolder;
  std::optional<Ads::AdUnitAvailabilityController> _adUnitsAvailabilityController;
  bool _hasStarted = false;
};

}  // namespace Screens
