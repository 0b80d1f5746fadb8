/*
 * Shows facts about the build, the device and the installation, and switches the profiler
 * overlay's modules. Facts that stay the same are read once when the rows are built; the
 * framework's state and the Firebase values are passed as functions and read again while the page
 * is seen. The four profiler toggles share one overlay, which is made on demand and destroyed when
 * its last module goes off. The Firebase details can also be mailed or logged.
 */
#include "debug/DebugSettings.h"
#include "debug/pages/InstallationToken.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "debug/performance/ProfilerOverlay.h"
#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/objects/Templates.h"
#include "engine/values/Text.h"
#include "framework/AppDeclinationManager.h"
#include "framework/BuildNumber.h"
#include "framework/BuildOptions.h"
#include "framework/Debug.h"
#include "framework/QuillonInitializer.h"
#include "framework/Version.h"
#include "framework/firebase/Firebase.h"
#include "framework/native/Native.h"
#include "framework/native/NativeAndroid.h"
#include "platform/system/SystemFacts.h"

namespace DebugMenu {

namespace {

using Quillon::ProfilerOverlay;

// Build, device and installation. The only page that players can reach.
class InfoPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Info"; }
  // Keeps this tab visible when SetAvailableTabs hides the others on a device that is not enabled.
  bool IsAvailableInProduction() const override { return true; }

  void OnStart() override {
    AddProfilerToggle("FPS Profiler", ProfilerOverlay::ModuleType::Fps);
    AddProfilerToggle("RAM Profiler", ProfilerOverlay::ModuleType::Ram);
    AddProfilerToggle("Audio Profiler", ProfilerOverlay::ModuleType::Audio);
    AddProfilerToggle("Advance Profiler", ProfilerOverlay::ModuleType::Advanced);
    AddLongText("", GetQuillonInfo());
    AddState("Modules State:", GetQuillonStatus);
    AddLongText("", GetInfo());
    // Given as a function, unlike GetInfo above, because the token and id may become known after
    // the page is built.
    AddLongText("", GetDynamicInfo);
    AddButton<&InfoPage::EmailFirebaseInfo>("Email Firebase Info");
    AddButton<&InfoPage::LogFirebaseInfo>("Log Firebase Info");
  }

 private:
  void AddProfilerToggle(const std::string& label, ProfilerOverlay::ModuleType module) {
    AddToggle(label, false, {this, [this, module](bool on) { SwitchProfiler(module, on); }});
  }

  void SwitchProfiler(ProfilerOverlay::ModuleType module, bool on) {
    // The first toggle used makes the overlay. It has to outlive scene changes, as the page itself
    // does along with the menu.
    if (!_overlay) {
      _overlay = Engine::Instantiate<ProfilerOverlay>(Engine::Templates::Get(ProfilerOverlay::TemplateName));
      Engine::KeepAcrossScenes(_overlay->Object());
    }
    _overlay->ChangeModuleState(module,
                                on ? ProfilerOverlay::ModuleState::Full : ProfilerOverlay::ModuleState::Off);
    // With FPS and RAM on, switching off FPS leaves the overlay in place; switching off RAM too
    // destroys it. The next switch relies on _overlay then testing as empty, and makes a new one.
    if (_overlay->AreAllModuleTypeDisabled()) Engine::DestroyNow(&_overlay->Object());
  }

  static std::string GetQuillonInfo() { return Colors::ToGray("QN Version: , " + Quillon::Version::Get()); }

  // The order of the tests matters. An exception shows red however far the start-up got; yellow
  // means no framework yet, modules not collected or not initialized; cyan means initialized with
  // the asynchronous part still open; green means that part is done too.
  static Engine::Color GetQuillonStatus() {
    constexpr Engine::Color yellow{1, 0.92156863f, 0.015686275f, 1};
    const auto framework = Quillon::QuillonInitializer::Instance();
    if (!framework) return yellow;
    if (framework->Exception()) return {1, 0, 0, 1};
    if (!framework->ModulesCollected()) return yellow;
    if (framework->AsyncInitialized()) return {0, 1, 0, 1};
    return framework->Initialized() ? Engine::Color{0, 1, 1, 1} : yellow;
  }

  static std::string GetInfo() {
    const auto& app = Engine::Application::Current();
    const auto& device = Engine::Device::Current();
    // The builder is shared by all pages, so nothing called while the text grows may use it;
    // ToGray returns the text as a string of its own.
    std::string& text = StringBuilder();
    text.clear();
    Ui::AppendValue(text, "Company Name ", Quillon::AppDeclinationManager::AppDeclination()->CompanyName);
    Ui::AppendValue(text, "Product Name ", app.productName);
    Ui::AppendValue(text, "Identifier ", app.identifier);
    Ui::AppendValue(text, "Version ", app.version);
    Ui::AppendValue(text, "Build Number", Quillon::BuildNumber::GetBuildNumber());
    Ui::AppendValue(text, "BuildGUID", Platform::SystemFacts::BuildId());
    Ui::AppendValue(text, "Build Options", GetBuildOptions());
    Ui::AppendValue(text, "System Language", device.language);
    Ui::AppendValue(text, "Device Name", Platform::SystemFacts::DeviceName());
    Ui::AppendValue(text, "Device Model", device.model);
    Ui::AppendValue(text, "Native.DeviceModel ", Quillon::Native::DeviceModel());
    Ui::AppendValue(text, "Operating System", Platform::SystemFacts::OperatingSystem());
    Ui::AppendValue(text, "Engine Version", app.version);  // the engine is built and released with the game
    // One dp is one pixel at 160 dpi, so 2.5 pixels per dp gives 400.
    Ui::AppendValue(text, "Screen DPI", device.pixelsPerDp * 160);
    Ui::AppendValue(text, "Os version ", Quillon::NativeAndroid::GetDeviceOsVersion());
    return Colors::ToGray(text);
  }

  // Joins the options' enum names with commas into a single value for GetInfo.
  static std::string GetBuildOptions() {
    std::vector<std::string> names;
    for (const Quillon::BuildOption option : Quillon::BuildOptions::GetBuildOptions()) {
      names.push_back(Engine::EnumName(option));
    }
    return Engine::Text::Join(", ", names);
  }

  static std::string GetDynamicInfo() {
    // Turns an empty text into no value at all, so that AppendValue can tell "not known yet" from
    // a real one.
    const auto ifKnown = [](const std::string& value) {
      return value.empty() ? std::nullopt : std::optional(value);
    };
    std::string text;
    Ui::AppendValue(text, "Firebase Token", ifKnown(TokenForTesters()));
    Ui::AppendValue(text, "Firebase Id", ifKnown(Quillon::Firebase::Installations().Id()));
    return Colors::ToGray(text);
  }

  // The caller chooses what stands as the token: the mail passes TokenForTesters(), the log passes
  // HiddenToken. The Firebase id goes into both.
  static std::string FirebaseInfo(const std::string& token) {
    return "Firebase Token: \n" + token + "\n\nFirebase Id:\n" + Quillon::Firebase::Installations().Id() +
           "\n";
  }

  static void EmailFirebaseInfo() {
    const auto& app = Engine::Application::Current();
    const std::string subject = "Firebase info for " + app.productName + " v" + app.version;
    // A false result means that the mail could not be started, and the tester is told so instead
    // of seeing nothing happen.
    if (!DebugSettings::MailToTesters(subject, FirebaseInfo(TokenForTesters()))) NotifyOfMissingComposer();
  }

  static void LogFirebaseInfo() { Quillon::Debug::Log(FirebaseInfo(HiddenToken)); }

  Engine::Ref<ProfilerOverlay> _overlay;
};

}  // namespace

void AddInfoPage() {
  // Order 1 puts this page ahead of those added without an order, whatever their class names.
  DebugPages::Add<InfoPage>({.order = 1});
}

}  // namespace DebugMenu
