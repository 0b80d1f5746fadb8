/*
 * Runs a popup that shows and moves the app's clock, and small on-screen lines that tell which
 * units are held at debug values. OnCreate restores the stored switches and wires the buttons,
 * which act on AppTime directly. ShowPopup and CLosePopup slide the container and ban or allow
 * ads; between them Update refreshes the texts and, if asked to, saves the moved time. The clock
 * itself holds the debug flags, so the menu reads them anew each time it draws.
 */
#include "screens/economy/AppTimeDebugMenu.h"

#include "ads/AdVisibilityBanManager.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Run.h"
#include "engine/motion/Views.h"
#include "engine/objects/Templates.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/values/Text.h"
#include "framework/TestDevice.h"
#include "metagame/time/AppTime.h"

namespace Screens {
namespace {

using Metagame::AppTime;

constexpr float MenuSlideSeconds = 0.2f;
// Bounds the typed number in both directions, before its sign is turned.
constexpr int MostTypedDays = 36'500;

// Writes the same state twice: in the popup, and in an indicator that is visible only while the
// unit is held.
void ShowMode(Engine::Label& line, Engine::Label& indicator, const std::string& unit, bool debug,
              const std::string& detail = {}) {
  line.text = unit + (debug ? ": Debug Mode, Value won't update organically" : ": Live");
  line.color = debug ? Engine::Color{1, 0, 0, 1} : Engine::Color{1, 1, 1, 1};
  indicator.text = unit + (debug ? ": Debug" + detail : ": Live");
  indicator.Object().SetActive(debug);
}

void KeepSwitch(const char* key, bool on) {
  // Stored as 1 or 0; OnCreate takes just 1 as on.
  Engine::Preferences::SetInt(key, on);
  QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
}

}  // namespace

// Makes the menu if the reference is empty and keeps it over scene changes, so later calls get the
// same one.
Engine::Ref<AppTimeDebugMenu> AppTimeDebugMenu::Instance() {
  static Engine::RunLocal<Engine::Ref<AppTimeDebugMenu>> instance;
  if (!*instance) {
    *instance = Engine::Instantiate<AppTimeDebugMenu>(Engine::Templates::Get("AppTimeDebugMenu"));
    Engine::KeepAcrossScenes((*instance)->Object());
  }
  return *instance;
}

void AppTimeDebugMenu::StartOnTestDevice() {
  // The menu is wanted here for its OnCreate, which hands the stored internet switch to the clock;
  // the popup stays hidden.
  if (Quillon::TestDevice::Instance().IsEnabled()) Instance();
}

void AppTimeDebugMenu::OnCreate() {
  container->SetAnchoredPosition({0, HiddenY()});
  canvasGroup->alpha = 0;
  canvasGroup->blocksTouches = false;
  WireButtons();

  _saveTime = Engine::Preferences::GetInt(AppTime::SaveTimeValuesKey) == 1;
  // Set without notice, because restoring a switch must not store it or save the time again.
  togglePersist->SetOnWithoutNotice(_saveTime);
  togglePersist->onChange.Add(this, &AppTimeDebugMenu::ToggleSavedValues);
  toggleInternetOff->SetOnWithoutNotice(Engine::Preferences::GetInt(DebugInternetOff) == 1);
  toggleInternetOff->onChange.Add(this, &AppTimeDebugMenu::ToggleInternet);
  // The toggle was restored silently, so the clock has to be told here.
  AppTime::Get().DebugInternetOff(toggleInternetOff->IsOn());
  ShowModes();
}

void AppTimeDebugMenu::WireButtons() {
  moveDay->onClick.Add([] { AppTime::Get().MoveByDay(1); });
  moveDayBack->onClick.Add([] { AppTime::Get().MoveByDay(-1); });
  moveHour->onClick.Add([] { AppTime::Get().MoveByHour(1); });
  moveHourBack->onClick.Add([] { AppTime::Get().MoveByHour(-1); });
  moveMinute->onClick.Add([] { AppTime::Get().MoveByMinute(1); });
  moveMinuteBack->onClick.Add([] { AppTime::Get().MoveByMinute(-1); });
  daysFrontButton->onClick.Add(this, [this] { MoveByTypedDays(*daysFrontInput, 1); });
  daysBackButton->onClick.Add(this, [this] { MoveByTypedDays(*daysBackInput, -1); });
  resetMinutes->onClick.Add([] { AppTime::Get().UseDebugValuesMinute = false; });
  // Releasing a unit also releases the finer ones: dates free all three, hours free hours and
  // minutes, minutes just themselves.
  resetHours->onClick.Add(
      [] { AppTime::Get().UseDebugValuesHour = AppTime::Get().UseDebugValuesMinute = false; });
  resetDates->onClick.Add(this, [this] {
    AppTime& clock = AppTime::Get();
    clock.UseDebugValuesDate = clock.UseDebugValuesHour = clock.UseDebugValuesMinute = false;
    // Set with notice, unlike in OnCreate, so that ToggleSavedValues also clears _saveTime and the
    // stored switch.
    togglePersist->SetOn(false);
  });
  closeButton->onClick.Add(this, &AppTimeDebugMenu::CLosePopup);
}

void AppTimeDebugMenu::ShowPopup() {
  sourceText->text = AppTime::Get().GetOnlineTimeFetchedURL();
  BanAds(true);
  _activePopup = canvasGroup->blocksTouches = true;
  canvasGroup->alpha = 1;
  // Stops a closing slide that is still under way, whose end would hide the popup that was just
  // opened.
  Engine::KillTweens(container);
  Engine::MoveAnchoredY(*container, 0, MenuSlideSeconds).Unscaled();
}

void AppTimeDebugMenu::CLosePopup() {
  BanAds(false);
  Engine::KillTweens(container);
  // The popup stays active and visible until the slide has ended, so its texts keep updating on
  // the way out.
  Engine::MoveAnchoredY(*container, HiddenY(), MenuSlideSeconds).Unscaled().OnComplete(this, [this] {
    _activePopup = canvasGroup->blocksTouches = false;
    canvasGroup->alpha = 0;
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  });
}

// One canvas height away from 0, the open position, which takes the container out of view on a
// screen of any size.
float AppTimeDebugMenu::HiddenY() const {
  return Engine::Canvas::RootOf(Object())->UnitSize().y;
}

void AppTimeDebugMenu::BanAds(bool ban) {
  Ads::AdVisibilityBanManager::SetOnBannerAndMrec(_ban, ban);
}

void AppTimeDebugMenu::ToggleSavedValues(bool on) {
  _saveTime = on;
  // Saves at once, since Update does so only while the popup is active.
  if (on) AppTime::Get().SaveDebugValues();
  KeepSwitch(AppTime::SaveTimeValuesKey, on);
}

void AppTimeDebugMenu::ToggleInternet(bool off) {
  KeepSwitch(DebugInternetOff, off);
  AppTime::Get().DebugInternetOff(off);
}

// The direction is 1 or -1: typing 3 in the back field moves the clock by -3 days, and typing -3
// there moves it by 3. Text that is no number counts as 0 and is ignored, as is a number out of
// range.
void AppTimeDebugMenu::MoveByTypedDays(const Engine::InputField& field, int direction) {
  const int days = Engine::Text::TryParseInt(field.Text()).value_or(0);
  if (days != 0 && days >= -MostTypedDays && days <= MostTypedDays)
    AppTime::Get().MoveByDay(days * direction);
}

void AppTimeDebugMenu::Update() {
  // The on-screen lines therefore keep their last state while the popup is closed.
  if (!_activePopup) return;
  ShowClock();
  ShowModes();
  if (_saveTime) AppTime::Get().SaveDebugValues();
}

void AppTimeDebugMenu::ShowClock() {
  const AppTime& clock = AppTime::Get();
  date->text = std::to_string(clock.CurrentDay());
  day->text = clock.CurrentDayString();
  month->text = std::to_string(clock.CurrentMonth());
  year->text = std::to_string(clock.CurrentYear());
  hour->text = std::to_string(clock.CurrentHour());
  minute->text = std::to_string(clock.CurrentMinute());
  second->text = std::to_string(clock.CurrentSecond());
}

void AppTimeDebugMenu::ShowModes() {
  const AppTime& clock = AppTime::Get();
  ShowMode(*daysValues, *onScreenDays, "Days", clock.UseDebugValuesDate, " - " + clock.CurrentDayString());
  ShowMode(*hoursValues, *onScreenHours, "Hours", clock.UseDebugValuesHour);
  ShowMode(*minutesValues, *onScreenMinutes, "Minutes", clock.UseDebugValuesMinute);
  onScreenPersistOnRestart->text = _saveTime ? "Keep values: ON" : "Keep values: OFF";
  // Shown only while the date is held, whatever the hours and minutes do.
  onScreenPersistOnRestart->Object().SetActive(clock.UseDebugValuesDate);
}

}  // namespace Screens
