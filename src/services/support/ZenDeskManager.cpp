/*
 * Fronts the support object for the rest of the game. One start-up step subscribes to key messages
 * on the core bus; a later one builds the object from its template and starts the connection. Keys
 * that arrive before the object exists wait in a map and are handed to the provider afterwards.
 * Opening calls run as coroutines that wait for initialisation and then call a member of the UI
 * object. The static text builders use none of this state.
 */
#include "services/support/ZenDeskManager.h"

#include <fmt/format.h>

#include "core/bus/CoreMessages.h"
#include "core/bus/MediatorLocator.h"
#include "engine/base/Application.h"
#include "engine/base/Run.h"
#include "engine/draw/Screen.h"
#include "engine/flow/Waits.h"
#include "engine/objects/Templates.h"
#include "framework/AppDeclinationManager.h"
#include "framework/BuildNumber.h"
#include "framework/Debug.h"
#include "framework/native/Native.h"
#include "platform/system/SystemFacts.h"
#include "presentation/localization/LocalizationController.h"
#include "services/support/ZendeskMainVariant.h"
#include "services/support/ZendeskSupportProvider.h"
#include "services/support/views/ZendeskUIVariant.h"

namespace Quillon::Support {

using Brisoka::Localization::Core::LocalizationController;
using QuillonCore::MediatorLocator;

namespace {
constexpr const char* BuildTarget = "Android";
}

ZenDeskManager& ZenDeskManager::Instance() {
  static Engine::RunLocal<ZenDeskManager> instance;
  return *instance;
}

// --- start-up ---

void ZenDeskManager::AfterAssembliesLoaded() {
  // Subscribed apart from Initialise, so that keys published before the support object exists are
  // caught and cached.
  MediatorLocator::CoreMediator()->Subscribe<QuillonCore::CustomKey>(
      &Instance(), &ZenDeskManager::AppendCustomGameFieldData);
}

void ZenDeskManager::Initialise() {
  ZenDeskManager& self = Instance();
  // The flag goes up before the object is built, so a second call neither builds nor subscribes
  // again. It also releases waiting callers when the template is missing, which is why they still
  // check HasInterface.
  if (std::exchange(self._initialised, true)) return;
  self.CreateZenDeskObject();
  MediatorLocator::CoreMediator()->Subscribe<QuillonCore::ZendeskSendAppRatingMessageEvent>(
      &self, &ZenDeskManager::SendAppRatingMessage);
}

void ZenDeskManager::CreateZenDeskObject() {
  if (const auto prefab = Engine::Templates::Find(TemplateName))
    _zendeskMainObject = Engine::Instantiate<ZendeskUIVariant>(prefab);
  if (!HasInterface()) return;
  Engine::KeepAcrossScenes(_zendeskMainObject->Object());
  _zendeskMainVariant = _zendeskMainObject->Need<ZendeskMainVariant>();
  // Nothing waits for the connection here. The cached keys can follow at once, as the provider
  // just puts them in its own map.
  _zendeskMainVariant->Init();
  HandOverCachedFieldData();
}

bool ZenDeskManager::HasInterface() const {
  if (!_zendeskMainObject)
    Debug::LogError(fmt::format("The support object \"{}\" is missing.", TemplateName));
  return bool(_zendeskMainObject);
}

Engine::Task<void> ZenDeskManager::AwaitForInit() {
  // Returns at once after start-up; before that it looks again every 0.1 seconds for as long as it
  // takes.
  while (!_initialised)
    co_await Engine::RealSeconds(0.1);
}

// --- opening ---

bool ZenDeskManager::OpenContactForm() {
  // The flag is tested first, so a call before start-up returns false without logging a missing
  // object.
  if (!_initialised || !HasInterface()) return false;
  AppDeclinationManager::AppDeclination()->faqIDs.empty() ? OpenSupportForm() : OpenHelpCenter();
  return true;
}

Engine::Task<void> ZenDeskManager::OpenContactFormAsync() {
  co_await AwaitForInit();
  // After the wait, false can only mean a missing object, and HasInterface has logged that.
  OpenContactForm();
}

void ZenDeskManager::OpenHelpCenter() {
  // Detached, because the caller is not a coroutine and does not wait for the opening.
  OpenOnceInitialised(&ZendeskUIVariant::OpenHelpCenter).Detach();
}

void ZenDeskManager::OpenSupportForm() {
  OpenOnceInitialised(&ZendeskUIVariant::OpenSupportForm).Detach();
}

Engine::Task<void> ZenDeskManager::OpenOnceInitialised(void (ZendeskUIVariant::*open)()) {
  co_await AwaitForInit();
  if (HasInterface()) (*_zendeskMainObject.*open)();
}

// --- messages ---

void ZenDeskManager::AppendCustomGameFieldData(const QuillonCore::CustomKey& message) {
  // A repeated key overwrites its cached value, so the latest one wins.
  _cachedFieldData[message.Key] = message.Value;
  // Early and late keys take the same path through the map; once the main component is there, they
  // merely don't stay in it.
  if (_zendeskMainVariant) HandOverCachedFieldData();
}

void ZenDeskManager::HandOverCachedFieldData() {
  for (const auto& [key, value] : _cachedFieldData)
    _zendeskMainVariant->supportProvider->AppendCustomGameFieldData(key, value);
  _cachedFieldData.clear();
}

void ZenDeskManager::SendAppRatingMessage(const QuillonCore::ZendeskSendAppRatingMessageEvent& message) {
  if (HasInterface()) _zendeskMainObject->SendAppRatingMessage(message.Message);
}

// --- texts of tickets ---

std::string ZenDeskManager::GetZendeskSubject() {
  const auto& build = Engine::Application::Current();
  // Product "Foo" of company "Bar" at version 1.2 gives "Foo Bar Android v1.2".
  return fmt::format("{} {} {} v{}", build.productName, AppDeclinationManager::AppDeclination()->CompanyName,
                     BuildTarget, build.version);
}

std::string ZenDeskManager::GetZendeskSubjectForAppRating() {
  const auto& app = *AppDeclinationManager::AppDeclination();
  return fmt::format("Rating Feedback {} {} {} {} {}", app.AppName, app.CompanyName, BuildTarget,
                     Engine::Application::Current().version, BuildNumber::GetBuildNumber());
}

std::string ZenDeskManager::GetZenDeskBody() {
  const auto& build = Engine::Application::Current();
  const Engine::Vector2 screen = Engine::Screen::Size();
  // The screen size is printed without decimals, as in "1080 x 2400 pixels".
  return fmt::format(
      "App Name: {}\nApp Display Name: {}\nDevice Model: {}\nOperation System: {}\nLanguage: {}\n"
      "Device Language: {}\nCountry: {}\nApp Version: {}\nScreen Dimension: {:.0f} x {:.0f} pixels",
      build.productName, LocalizationController::AppName(), Native::DeviceModel(),
      Platform::SystemFacts::OperatingSystem(), Engine::EnumName(LocalizationController::CurrentLanguage()),
      Engine::EnumName(LocalizationController::OfDevice()), Native::CountryCode(), build.version, screen.x,
      screen.y);
}

}  // namespace Quillon::Support
