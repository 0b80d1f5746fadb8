#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"

namespace Screens {

// A tester's popup: shows the clock, moves it, hides the online time and keeps the moved time over a restart.
class AppTimeDebugMenu final : public Engine::Component {
 public:
  using Label = Engine::Ref<Engine::Label>;
  using Button = Engine::Ref<Engine::Button>;

  static constexpr const char* DebugInternetOff = "debugInternetOff";

  static Engine::Ref<AppTimeDebugMenu> Instance();  // made at the first call
  static void StartOnTestDevice();                  // start-up step: applies what the tester left switched on

  Engine::Ref<Engine::Group> canvasGroup;
  Engine::Ref<Engine::Rectangle> container;
  Label date, day, month, year, hour, minute, second;
  Label daysValues, hoursValues, minutesValues, sourceText;
  Label onScreenDays, onScreenHours, onScreenMinutes, onScreenPersistOnRestart;
  Button moveDay, moveDayBack, moveHour, moveHourBack, moveMinute, moveMinuteBack;
  Button daysFrontButton, daysBackButton, resetDates, resetHours, resetMinutes, closeButton;
  Engine::Ref<Engine::InputField> daysFrontInput, daysBackInput;
  Engine::Ref<Engine::Toggle> togglePersist, toggleInternetOff;

  void ShowPopup();
  void CLosePopup();

  void OnCreate() override;
  void Update() override;

 private:
  void WireButtons();
  void ToggleSavedValues(bool on);
  void ToggleInternet(bool off);
  void MoveByTypedDays(const Engine::InputField& field, int direction);
  void BanAds(bool ban);
  void ShowClock();
  void ShowModes();
  float HiddenY() const;

  Ads::AdVisibilityBan _ban{"Online time debug On Screen"};
  bool _saveTime = false, _activePopup = false;
};

}  // namespace Screens
