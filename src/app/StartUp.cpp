#include "app/StartUp.h"

#include <algorithm>
#include <cstdlib>

#include "ads/AdVisibilityBanManager.h"
#include "ads/consent/ConsentManager.h"
#include "analytics/attribution/AppsFlyerManager.h"
#include "analytics/facebook/FacebookManager.h"
#include "analytics/firebase/FirebaseCore.h"
#include "app/Features.h"
#include "core/bus/GlobalEventsDispatcher.h"
#include "core/bus/MediatorLocator.h"
#include "core/corelib/EngineThreadDispatcher.h"
#include "core/threading/ThreadManager.h"
#include "engine/base/Application.h"
#include "engine/draw/Screen.h"
#include "engine/objects/SceneObject.h"
#include "engine/sound/Audio.h"
#include "engine/storage/Files.h"
#include "engine/storage/PreferencesXml.h"
#include "engine/storage/Records.h"
#include "eventservice/integration/TervaskQuillonInitializer.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "framework/PreloadedAssets.h"
#include "framework/QuillonInitializer.h"
#include "framework/TestDevice.h"
#include "framework/screen/QuillonHeightSupplierInjector.h"
#include "framework/screen/QzFooterAdHeightInitializer.h"
#include "framework/screen/StatusBar.h"
#include "framework/storage/DataCacheIntMigrator.h"
#include "framework/storage/InstallationInfo.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/localization/LocalizationSettings.h"
#include "presentation/themes/ColorPaletteController.h"
#include "screens/startup/FirstOpenRemoteConfigFetchMonitor.h"
#include "screens/startup/LoomwickController.h"
#include "screens/startup/LwkVersion.h"
#include "services/deletion/DeleteLocalDataUtilities.h"
#include "services/support/ZenDeskManager.h"

namespace App {

using Engine::StartPhase;
using EventService::TervaskQuillonInitializer;
using Quillon::Modules::DeleteAccount::DeleteLocalDataUtilities;
using QuillonCore::MediatorLocator;
using QuillonCore::ThreadManager;

namespace {

void RegisterHistoryMediator() {
  MediatorLocator::TryRegister<QuillonCore::IHistoryEvent>(false, true);
}

void TakeFirstPalette() {
  if (const auto palette = Metagame::GameConfiguration::Get().ColorPalette.Get()) {
    Loomwick::ColorPaletteCore::ColorPaletteController::Initialize(palette);
  }
}

void ShowAppIcon() {
  if (const auto* app = Quillon::AppDeclinationManager::AppDeclination()) {
    Engine::Screen::SetIcon(Engine::Image::Load(app->DefaultIcon()));
  }
}

// When another window has the focus the game falls silent softly, and comes back the same way. While nobody
// sees it the sound rests altogether.
void QuietWhileAway() {
  auto& application = Engine::Application::Current();
  application.pauseChanged.Add(Engine::Audio::SetPaused);
  application.focusChanged.Add([](bool focus) { Engine::Audio::FadePresence(focus ? 1 : 0, 0.4f); });
}

// For scenes that do without the splash.
void StartFramework() {
  if (Quillon::QuillonInitializer::Instance()) return;
  [[clang::no_destroy]] static const Ads::AdVisibilityBan noRoom("This scene is not the game.");
  Ads::AdVisibilityBanManager::AddBan(Quillon::QZAdType::Banner, noRoom);
  auto& framework = Engine::SceneObject::Make("Quillon").Add<Quillon::QuillonInitializer>();
  framework.CollectModules();
  framework.Initialize();
}

// One that can't be read counts, and so does one that was cut: the run then says so. A file that has lost its
// beginning, as after a power cut, may be anybody's, unless it is alone or beside the game's lock. An empty
// one may be so even there, when other files lie beside it.
bool HoldsSavedGame(const std::string& folder) {
  const std::string path = folder + "/preferences.xml";
  constexpr std::string_view Beginning = Engine::PreferencesXml::Beginning;
  try {
    if (!Engine::Files::Exists(path)) return false;
    const std::string text = Engine::Files::ReadAll(path);
    if (!text.empty() && Beginning.starts_with(text.substr(0, Beginning.size()))) return true;
    const std::vector<std::string> names = Engine::Files::List(folder);
    if (names.size() > 1 && std::ranges::count(names, "lock") == 0) return false;
    return text.empty() ? std::ranges::all_of(names, DeleteLocalDataUtilities::IsOfTheGame)
                        : text.front() == '\0' || text.ends_with("</map>\n");
  } catch (const Engine::IoError&) {
    return true;
  }
}

// The same for a folder that the game makes for itself: while the disk can't say, it is taken for missing.
bool OwnHoldsSavedGame(const std::string& folder) {
  try {
    return Engine::Files::Exists(folder) && HoldsSavedGame(folder);
  } catch (const Engine::IoError&) {
    return false;
  }
}

// Other programs don't call a file so.
bool IsOnlyOfTheGame(const std::string& name) {
  constexpr std::string_view Common[] = {"lock", "cache", "preferences.xml", "help-desk",
                                         "analytics-data.json"};
  return name.ends_with(Engine::Files::UnfinishedMark) ||
         (DeleteLocalDataUtilities::IsOfTheGame(name) && std::ranges::count(Common, name) == 0);
}

// Empty, or the game's: it has just been started there for the first time, or its saved game has been put
// away, under any name.
bool IsFreeForTheGame(const std::string& folder) {
  const std::vector<std::string> names = Engine::Files::List(folder);
  return names.empty() || (std::ranges::count(names, "lock") > 0 &&
                           (names.size() == 1 || std::ranges::any_of(names, IsOnlyOfTheGame)));
}

}  // namespace

Engine::RunOptions Options(const std::string& scene) {
  Engine::RunOptions options;
  options.title = "Tray Away";
  options.startUp = {
      {StartPhase::CodeLoaded, "way to outside services", Analytics::FirebaseCore::Install},
      {StartPhase::CodeLoaded, "log filter", Quillon::Debug::Initialize},
      {StartPhase::CodeLoaded, "features", RegisterFeatures},
      {StartPhase::CodeLoaded, "designer records", Quillon::PreloadedAssets::Load},
      {StartPhase::CodeLoaded, "main thread", ThreadManager::InitializeAfterAssembliesLoaded},
      {StartPhase::CodeLoaded, "core bus", MediatorLocator::RegisterCoreMediator},
      {StartPhase::CodeLoaded, "keys for tickets", Quillon::Support::ZenDeskManager::AfterAssembliesLoaded},
      {StartPhase::CodeLoaded, "history bus", RegisterHistoryMediator},
      {StartPhase::CodeLoaded, "test device", Quillon::TestDevice::Initialize},
      // After the test device, whose call tracker only sees later buses.
      {StartPhase::CodeLoaded, "event-service bus", TervaskQuillonInitializer::AfterAssembliesLoaded},
      {StartPhase::CodeLoaded, "saved numbers", Quillon::DataCacheIntMigrator::MigrateData},

      {StartPhase::BeforeFirstScene, "calls from other threads",
       Corvanto::Core::EngineThreadDispatcher::Initialize},
      {StartPhase::BeforeFirstScene, "consent", Ads::ConsentManager::BeforeSceneLoad},
      {StartPhase::BeforeFirstScene, "outside services", Analytics::FirebaseCore::Initialize},
      {StartPhase::BeforeFirstScene, "installation", Quillon::InstallationInfo::Initialize},
      {StartPhase::BeforeFirstScene, "texts", Brisoka::Localization::Core::LocalizationSettings::Load},
      {StartPhase::BeforeFirstScene, "footer height", Quillon::QzFooterAdHeightInitializer::Initialize},
      {StartPhase::BeforeFirstScene, "footer supplier", Quillon::QuillonHeightSupplierInjector::Initialize},
      {StartPhase::BeforeFirstScene, "icon", ShowAppIcon},
      {StartPhase::BeforeFirstScene, "sound", QuietWhileAway},
      {StartPhase::BeforeFirstScene, "toolkit version", Screens::LwkVersion::Initialize},
      {StartPhase::BeforeFirstScene, "first fetch", Screens::FirstOpenRemoteConfigFetchMonitor::Initialize},

      {StartPhase::AfterFirstScene, "thread manager", ThreadManager::InitializeAfterSceneLoad},
      {StartPhase::AfterFirstScene, "application events",
       QuillonCore::GlobalEvents::GlobalEventsDispatcher::AfterAssembliesLoaded},
      {StartPhase::AfterFirstScene, "crash keys", Analytics::FirebaseCore::AfterSceneLoad},
      {StartPhase::AfterFirstScene, "event service", TervaskQuillonInitializer::AfterSceneLoad},
      {StartPhase::AfterFirstScene, "attribution", Analytics::AppsFlyerManager::Init},
      {StartPhase::AfterFirstScene, "social network", Analytics::FacebookManager::AfterSceneLoad},
      {StartPhase::AfterFirstScene, "status bar", Quillon::StatusBar::Initialize},
      {StartPhase::AfterFirstScene, "colour palette", TakeFirstPalette},
      {StartPhase::AfterFirstScene, "support", Quillon::Support::ZenDeskManager::Initialise},
      {StartPhase::AfterFirstScene, "framework", StartFramework},
  };
  options.firstScene = scene.empty() ? Screens::LoomwickController::TermsSceneName : scene;
  return options;
}

std::string DataFolder() {
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) {
    // Only a whole path counts there, but a game that was begun at another one goes on.
    const std::string own = std::string(data) + "/tray-away";
    if (*data == '/' || OwnHoldsSavedGame(own)) return own;
  }
  const char* home = std::getenv("HOME");
  return home ? std::string(home) + "/.local/share/tray-away" : "";
}

std::string DataFolder(const std::string& named) {
  const std::string own = named + "/tray-away";
  // The own one first: the named one may have been empty for a while, as long as its disk was away.
  const bool takesItself =
      named.empty() || (!OwnHoldsSavedGame(own) && (HoldsSavedGame(named) || IsFreeForTheGame(named)));
  return takesItself ? named : own;
}

}  // namespace App
