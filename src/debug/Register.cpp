/*
 * Connects the debug menu to the program: Register makes the settings record and the looks known,
 * adds the pages, and then hands the start-up functions to the current run. Those functions are
 * passed on, not called here; they belong to two phases, before and after the first scene.
 */
#include "debug/Register.h"

#include "debug/DebugSettings.h"
#include "debug/console/DebugConsoleManager.h"
#include "debug/diagnostics/BreadcrumbsController.h"
#include "debug/floating/FloatingPanels.h"
#include "debug/look/MenuLook.h"
#include "debug/look/ToolLooks.h"
#include "debug/menu/MenuInitializers.h"
#include "debug/pages/Pages.h"
#include "debug/performance/PerformanceReporter.h"
#include "engine/base/Run.h"
#include "engine/storage/Records.h"

namespace DebugMenu {

namespace {

void AddPages() {
  AddMainPage();
  AddInfoPage();
  AddDebugDeviceDebugMenuPage();
  AddLocalizationControllerDebugMenu();
  AddPlayerPrefsDebugMenu();
  AddInstallationInfoDebugPage();
  AddStatusBarDebugPage();
  AddNativeUtilsDebugMenu();
  AddEventManagerDebugMenu();
  AddDeviceAppsDebugPage();
  AddNativePopupsDebugPage();
  AddSafeAreaPage();
  AddRemoteConfigDebugPage();
  AddInventoryDebugMenu();
  AddAnrWatchCatDebugPage();
  AddAiLoggerDebugPage();
  AddDebugConsoleDebugMenuPage();
  AddPerformanceDebugPage();
  AddLwkDebugMenuPage();
}

// Each step carries its phase, a name and the function to call. The steps go to the run that is
// current at this moment, so Register has to be called while that run is the current one.
void AddStartSteps() {
  using enum Engine::StartPhase;
  Engine::Run& run = Engine::Run::Current();
  run.AddStep({BeforeFirstScene, "debug menu",
               QuillonCore::DebugSystem::DebugMenuSystemInitializer::InitializeBeforeSceneLoad});
  run.AddStep({BeforeFirstScene, "breadcrumbs", Quillon::BreadcrumbsController::BeforeSceneLoad});
  run.AddStep({AfterFirstScene, "debug menu's gate", Quillon::DebugMenuQuillonInitializer::Initialize});
  run.AddStep({AfterFirstScene, "performance reporter", Quillon::PerformanceReporter::AfterSceneLoad});
  // This step may only start a wait: it creates the console at once on a known test device,
  // otherwise when the device's status turns to enabled.
  run.AddStep({AfterFirstScene, "log console", Quillon::DebugConsoleManager::Initialize});
  run.AddStep({AfterFirstScene, "floating panels", FloatingPanels::Create});
}

}  // namespace

void Register() {
  // DebugSettings::MailToTesters fetches this record by its type.
  Engine::Records::Register<DebugSettings>();
  Look::RegisterMenu();
  Look::RegisterConsole();
  Look::RegisterProfiler();
  Look::RegisterDialog();
  Look::RegisterFloatingPanels();
  AddPages();
  AddStartSteps();
}

}  // namespace DebugMenu
