#include "eventservice/TervaskDebugPage.h"

#include "core/bus/MediatorLocatorDebugger.h"
#include "core/bus/MessageFamily.h"
#include "debug/pages/PageTools.h"
#include "eventservice/client/Tervask.h"
#include "eventservice/integration/TervaskData.h"
#include "eventservice/integration/TervaskQuillonInitializer.h"
#include "framework/AppDeclinationManager.h"
#include "framework/RemoteConfig.h"

namespace EventService {

using Quillon::AppDeclinationManager;

void TervaskDebugPage::OnStart() {
  AddText("Tervask SDK Version", Tervask::Version);
  AddStatus();
  if (const auto* app = AppDeclinationManager::AppDeclination()) {
    AddKeys("Production Keys", app->TervaskProdApiKey, app->TervaskProdHMacKey);
    AddKeys("Staging Keys", app->TervaskStagingApiKey, app->TervaskStagingHMacKey);
  }
  auto& remote = Quillon::RemoteConfig::Instance();
  if (remote.IsReady()) {
    UpdateDataFromRc();
  } else {
    remote.OnConfigFetched.Add(this, &TervaskDebugPage::UpdateDataFromRc);
  }
  AddLongText("Tervask RC\n(restart required to take effect)", [this] { return _tervaskRcData; });
}

void TervaskDebugPage::AddStatus() {
  if (!TervaskQuillonInitializer::IsInitialized()) {
    AddText(DebugMenu::Ui::ColoredText("Tervask is not initialized", DebugMenu::Colors::Red), "");
    return;
  }
  AddText("Tervask Mode", Engine::EnumName(AppDeclinationManager::AppDeclination()->TervaskMode));
  AddText("Environment", Engine::EnumName(TervaskQuillonInitializer::Environment()));
  AddLongText("Events tracker for this session", [] {
    const auto* tracker = QuillonCore::MediatorLocatorDebugger::Resolve<QuillonCore::ITervaskEvent>();
    return tracker ? tracker->ToString() : "";
  });
}

void TervaskDebugPage::AddKeys(const std::string& title, const std::string& apiKey,
                               const std::string& hmacKey) {
  AddLongText(title, "");
  AddTextWithButton([apiKey] { return apiKey; }, "Copy API Key");
  AddTextWithButton([hmacKey] { return hmacKey; }, "Copy Hmac Key");
}

void TervaskDebugPage::UpdateDataFromRc() {
  if (const auto data = TervaskData::FromRemoteConfig()) {
    _tervaskRcData =
        Engine::Text::Format("ShouldInit: {0}\nIs Prod: {1}", data->ShouldInitialize, data->IsProd);
  }
}

}  // namespace EventService
