#include "analytics/Analytics.h"
#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/core/Manager.h"
#include "analytics/facebook/FacebookManager.h"
#include "analytics/pages/AskingPage.h"
#include "analytics/pages/Pages.h"
#include "analytics/trackers/Data.h"
#include "core/threading/PlayerPrefsSaver.h"
#include "core/utilities/TypeNames.h"
#include "engine/flow/Waits.h"
#include "engine/storage/Preferences.h"
#include "engine/values/Text.h"
#include "framework/Debug.h"
#include "framework/ModuleStatusHelper.h"
#include "framework/RemoteConfig.h"
#include "framework/firebase/Firebase.h"

namespace Analytics {

using Quillon::Debug;

namespace {

enum class TestStatus { None, Initializing, InitializingError, TestingEvents, EventError, Done };
BOOST_DESCRIBE_ENUM(TestStatus, None, Initializing, InitializingError, TestingEvents, EventError, Done)

// What needs the manager is empty or does nothing while there is none.
class AnalyticsDebugMenu final : public AskingPage {
 public:
  std::string PageTitle() const override { return "Analytics"; }

  void OnStart() override {
    AddText("Status",
            [] { return Analytics::IsReady() ? Colors::ToGreen("Ready") : Colors::ToYellow("Not Ready"); });
    AddText("Testing Status", [this] {
      return Engine::EnumName(_testStatus) + " " +
             (_initialized ? Colors::ToGreen("Inited") : Colors::ToYellow("Not Inited"));
    });
    AddButton("Test Common Events", [this] { StartRoutine(TestCommonEvents()); });
    AddButton<&ClearData>("Clear Data");
    AddLongText("Providers", OfManager(GetProvidersInfo));
    AddSampling();
    AddToggle("Sample Event", _shouldSampleEvent, [this](bool on) { _shouldSampleEvent = on; });
    AddButton<&AnalyticsDebugMenu::LogEvent>("Log event");
  }

 private:
  template <class Read>
  static TextSource OfManager(Read read) {
    return [read] {
      const Manager* manager = Analytics::CurrentManager();
      return manager ? Engine::Text::Of(std::invoke(read, *manager)) : "";
    };
  }

  void AddSampling() {
    AddText("Sampled Events Parsed", OfManager(&Manager::SampledEventsParsed));
    AddText("Device Sampling Threshold", OfManager(&Manager::DeviceAnalyticSamplingThreshold));
    AddOverride("Custom Device Sampling Threshold", "Sampling Threshold", &Manager::OverrideThreshold);
    AddLongText("Change Saved Device Sampling Threshold", "Needs restart to take effect");
    AddNumberInput("Sampling Threshold", [](float threshold) {
      Engine::Preferences::SetFloat(Manager::SampleRatePrefsKey, threshold);
      QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
    });
    AddText("Remote Config Sampling Rate", OfManager([](const Manager& manager) {
              return manager.Data() ? std::optional(manager.Data()->SampleRate) : std::nullopt;
            }));
    AddOverride("Custom RC Sampling Rate", "RC Sampling Rate", &Manager::OverrideSampleRate);
    AddText("Should Send Sampled Events", OfManager(&Manager::ShouldSendSampledEvents));
  }

  void AddOverride(Text label, Text placeholder, void (Manager::*set)(float)) {
    AddLongText(label, "Will be wiped on restart");
    AddNumberInput(placeholder, [set](float value) {
      if (Manager* manager = Analytics::CurrentManager()) (manager->*set)(value);
    });
  }

  void AddNumberInput(Text placeholder, Engine::Callback<float> onNumber) {
    const auto onEdit = [onNumber](Text text) {
      if (const auto number = Engine::Text::TryParseFloat(text, Engine::Culture::Current()))
        onNumber(*number);
    };
    AddInput(onEdit, placeholder);
  }

  static std::string GetProvidersInfo(const Manager& manager) {
    std::string lines;
    for (const auto& provider : manager.GetProviders()) {
      const IProvider& one = *provider;
      lines += Ui::Bold(Colors::ToWhite(QuillonCore::Utilities::ShortTypeName(typeid(one)))) + " " +
               Quillon::ModuleStatusHelper::ToStringColored(one.Status()) + " Sent Events " +
               Ui::Bold(Colors::ToWhite(std::to_string(one.EventsSentCount()))) + "\n";
    }
    return Colors::ToGray(lines);
  }

  static void ClearData() { AutoTrackers::Data::Set({}); }

  void LogEvent() {
    AskForEvent([this](Text event, Text name, Text value) {
      if (Manager* manager = Analytics::CurrentManager())
        manager->SendEvent("", event, _shouldSampleEvent, {{name, value}});
    });
  }

  // --- the battery of common events ---

  Engine::Routine TestCommonEvents() {
    co_await Engine::NextFrame();
    Debug::Log("AnalyticsTest.Start");
    _testStatus = TestStatus::InitializingError;  // stays when the next line throws
    Initialize();
    _testStatus = TestStatus::Initializing;
    Debug::Log("wait for Analytics.IsReady");
    co_await Engine::Until(Analytics::IsReady);
    if (!Analytics::NotInitializedProviders().empty()) {
      _testStatus = TestStatus::InitializingError;
      co_return;
    }
    _testStatus = TestStatus::TestingEvents;
    co_await Engine::NextFrame();
    Debug::Log("testing");
    _testStatus = TestStatus::EventError;  // likewise
    TestEvents();
    _testStatus = TestStatus::Done;
  }

  void Initialize() {
    if (_initialized) return;
    Debug::Log("Analytics.Initialize - Start");
    ClearData();
    Analytics::Initialize(Quillon::RemoteConfig::Instance(), Quillon::Firebase::Analytics(),
                          FacebookManager::Instance(), AppsFlyerManager::Instance());
    Debug::Log("Analytics.Initialize - SUCCESS");
    _initialized = true;
  }

  // Calls `send` with every combination of the enumerations' values, the last one changing fastest.
  template <class First, class... Rest>
  static void ForAll(auto send) {
    for (const First value : AllValuesOf<First>()) {
      if constexpr (sizeof...(Rest) == 0) {
        send(value);
      } else {
        ForAll<Rest...>(std::bind_front(send, value));
      }
    }
  }

  static void TestEvents() {
    ForAll<GameItem>(Analytics::ItemUsed);
    ForAll<AdvertisementType, AdvertisementEvent, AppScreen, GameMode>(
        [](auto... values) { Analytics::Advertisement(values...); });
    ForAll<ThemeItem>([](ThemeItem item) {
      for (int value : {0, 1, 2})
        Analytics::UseTheme(item, value);
    });
    ForAll<GameEvent>([](GameEvent event) {
      for (int score = 0; score < 100; score += 10)
        Analytics::Game(event, score);
    });
    ForAll<GameMode, GameEvent>([](GameMode mode, GameEvent event) {
      for (int score = 0; score < 100; score += 10)
        Analytics::GameMode(mode, event, score);
    });
    ForAll<GameItem, InAppPurchaseEvent>(Analytics::InAppPurchase);
    ForAll<AppScreen>(Analytics::ShowScreen);
  }

  TestStatus _testStatus = TestStatus::None;
  bool _initialized = false, _shouldSampleEvent = false;
};

}  // namespace

void AddAnalyticsDebugMenu() {
  DebugPages::Add<AnalyticsDebugMenu>();
}

}  // namespace Analytics
