/*
 * Declares the general section of the ads debug page, whose rows concern the ads as a whole and
 * not one ad type.
 */
#pragma once

#include "ads/pages/AAdsDebugPageData.h"

namespace Ads::DebugPages {

class GeneralAdsDebugPageData final : public AAdsDebugPageData {
 public:
  using AAdsDebugPageData::AAdsDebugPageData;

  std::string Name() const override { return "General"; }
  void PopulatePage() override;

 private:
  std::string GetInfo() const override;
  static std::string GetStats();
  static std::string GetConfigs();
  static Engine::Callback<> SendDummyLtvEvent(std::int64_t valueMicros);
  static void SwitchTestDeviceStatus();
  void ToggleTimerDebugger(bool isVisible);

  // Empty until the timers are first switched on; later toggles reuse the same object.
  Engine::Ref<Engine::SceneObject> _timerDebugger;
};

}  // namespace Ads::DebugPages
