/*
 * Starts the framework by hand and shows the state of its modules. The status text is made by a
 * function, not fixed at the start: first a summary line with a count for each status, then a line
 * for each module once they have been collected. Both parts take their colours from the one table,
 * Looks. Starting from here also ties consent to the data collection of the analytics, crash,
 * attribution and Facebook services.
 */
#include <map>
#include "ads/consent/ConsentManager.h"
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/base/Log.h"
#include "engine/storage/Preferences.h"
#include "framework/HandledException.h"
#include "framework/QuillonInitializer.h"
#include "framework/Version.h"
#include "framework/firebase/Firebase.h"
#include "platform/attribution/AttributionService.h"
#include "platform/crashes/CrashReports.h"
#include "platform/facebook/FacebookService.h"

namespace DebugMenu {

namespace {

using Quillon::ModuleStatus;
using Quillon::QuillonInitializer;

// How far the framework's start-up has come, module by module.
class MainPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Main"; }

  void OnStart() override {
    AddText("QN Version:", Quillon::Version::Get());
    AddButton<&MainPage::ClearPlayerPrefs>("Clear Player Prefs");
    AddButton<&MainPage::InitializeQuillon>("Initialize Quillon");
    AddLongText("Quillon", GetQuillonStatusWithModules);
  }

 private:
  struct StatusLook {
    ModuleStatus status;
    const char* count;
    std::string (*inColor)(std::string_view);
  };
  // In the order of the summary.
  static constexpr StatusLook Looks[] = {
      {ModuleStatus::Error, "Error {0}", Colors::ToRed},
      {ModuleStatus::Initializing, " Initializing {0}", Colors::ToCyan},
      {ModuleStatus::Disabled, " Disabled {0}", Colors::ToWhite},
      {ModuleStatus::Warning, " Warning {0}", Colors::ToYellow},
      {ModuleStatus::Ready, " Ready {0}", Colors::ToGreen},
      {ModuleStatus::WaitingInitialization, " Waiting {0}", Colors::ToYellow}};

  // For good: the game would save them again when it closes.
  static void ClearPlayerPrefs() { Engine::Preferences::DeleteAllAndLock(); }

  static void InitializeQuillon() {
    auto& consent = Ads::ConsentManager::Instance().Ads();
    // Both handlers stand before Initialize, so that a consent given or withdrawn during start-up
    // isn't missed. They can be alike because UpdateModuleStatus asks for the present consent
    // itself.
    consent.OnConsentWithdrawn.Add([] { UpdateModuleStatus(true); });
    consent.OnConsentGiven.Add([] { UpdateModuleStatus(true); });
    QuillonInitializer::Instance()->Initialize();
  }

  static void UpdateModuleStatus(bool updated) {
    const bool given = Ads::ConsentManager::Instance().Ads().IsConsentGiven();
    Platform::CrashReports::Current().SetCollectionEnabled(given);
    if (!updated) return;
    Quillon::Firebase::Analytics().SetAnalyticsCollectionEnabledAsync(given);
    // The sense is reversed here: without consent the user is made anonymous, while the other
    // services take the consent as it is.
    Platform::AttributionService::Current().AnonymizeUser(!given);
    Platform::FacebookService::Current().SetAutoLogAppEventsEnabled(given);
  }

  static std::string GetQuillonStatusWithModules() {
    std::string text = "Status: " + GetQuillonStatus() + "\n\n";
    // The order of the test matters: the instance may be null, and the modules are listed only
    // after they have been collected. Until then the text ends with the status line.
    if (const auto framework = QuillonInitializer::Instance(); framework && framework->ModulesCollected()) {
      for (const auto& [name, module] : framework->AllModules()) {
        text += name + " - " + GetModuleInfo(module) + "\n";
      }
    }
    return Colors::ToGray(text);
  }

  // The checks go from the earliest obstacle to the latest: no instance, a failed start, modules
  // not collected, none begun. Only past all of these is there a summary worth counting.
  static std::string GetQuillonStatus() {
    const auto framework = QuillonInitializer::Instance();
    if (!framework) return Colors::ToYellow("Instance is NULL");
    if (framework->Exception())
      return Colors::ToRed(Quillon::HandledException::FullText(framework->Exception()));
    if (!framework->ModulesCollected()) return Colors::ToYellow("Modules haven't been Collected yet");

    const auto modules = framework->AllModules();
    std::map<ModuleStatus, std::size_t> counts;
    for (const auto& [name, module] : modules) {
      // A status missing from Looks would drop out of the summary unseen, so it throws instead.
      // Whoever adds a status must add its row to the table.
      if (!LookOf(module.GetStatus())) throw Engine::OutOfRangeError("status");
      ++counts[module.GetStatus()];
    }
    // Disabled modules don't count as progress: with 3 waiting and 2 disabled out of 5, nothing
    // has begun. An empty module list also ends here, as 0 equals 0.
    if (counts[ModuleStatus::WaitingInitialization] + counts[ModuleStatus::Disabled] == modules.size()) {
      return Colors::ToYellow("Modules haven't been Initialized yet");
    }
    std::string summary;
    for (const StatusLook& look : Looks) {
      // Statuses that no module has are left out. One error and 12 ready modules give "Error 1
      // Ready 12", the space coming from the later format itself.
      if (counts[look.status] > 0) summary += look.inColor(Format(look.count, counts[look.status]));
    }
    return summary;
  }

  static std::string GetModuleInfo(const Quillon::ModuleInfo& module) {
    // The exception's text takes the place of both status and message.
    if (module.InitializingException)
      return Colors::ToRed(Quillon::HandledException::FullText(module.InitializingException));
    return StatusToString(module.GetStatus()) +
           (module.ModuleMessageProvider ? Colors::ToWhite(" " + module.ModuleMessageProvider()) : "");
  }

  static std::string StatusToString(ModuleStatus status) {
    const StatusLook* look = LookOf(status);
    // Unlike the summary, a single status without a look is still shown, in white.
    return (look ? look->inColor : Colors::ToWhite)(Engine::EnumName(status));
  }

  static const StatusLook* LookOf(ModuleStatus status) {
    const StatusLook* look = std::ranges::find(Looks, status, &StatusLook::status);
    return look == std::end(Looks) ? nullptr : look;
  }
};

}  // namespace

void AddMainPage() {
  DebugPages::Add<MainPage>({.order = 0});
}

}  // namespace DebugMenu
