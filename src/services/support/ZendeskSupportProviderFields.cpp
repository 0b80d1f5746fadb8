/*
 * Supplies the custom fields of a ticket: facts about the app, the build, the device and the
 * chosen language. Keys passed on by the game collect in a map and leave together as the text of a
 * single field. Each field name is turned into the desk's number through the configuration, which
 * therefore has to list every name used here.
 */
#include <fmt/format.h>

#include "engine/base/Application.h"
#include "engine/base/Device.h"
#include "engine/draw/Screen.h"
#include "framework/AppDeclinationManager.h"
#include "framework/BuildNumber.h"
#include "framework/TestDevice.h"
#include "framework/Version.h"
#include "framework/native/Native.h"
#include "platform/system/SystemFacts.h"
#include "presentation/localization/LocalizationController.h"
#include "services/support/ZendeskSupportProvider.h"

namespace Quillon::Support {

using Brisoka::Localization::Core::LocalizationController;

void ZendeskSupportProvider::AppendCustomGameFieldData(const std::string& id, const std::string& data) {
  // Data without an id is dropped, and a repeated id replaces the earlier value.
  if (!id.empty()) _gameFieldData[id] = data;
}

std::string ZendeskSupportProvider::GameFieldDataToString() const {
  std::string text;
  // One line for each key, with a line break after the last too: level 5 and coins 20 become
  // "level: 5" and "coins: 20". An empty map gives an empty text.
  for (const auto& [key, value] : _gameFieldData)
    text += key + ": " + value + "\n";
  return text;
}

std::vector<HelpDesk::CustomField> ZendeskSupportProvider::AddIdentifierCustomFields() const {
  // Android defines a dp as one pixel at 160 dots per inch, so 2.75 pixels per dp are reported as
  // 440.
  constexpr float DpPerInch = 160;
  const auto& desk = ZendeskConfig::Get();
  const auto& app = *AppDeclinationManager::AppDeclination();
  const auto& build = Engine::Application::Current();
  const auto& device = Engine::Device::Current();
  // Read once, so that width and height come from the same moment even if the screen turns.
  const Engine::Vector2 screen = Engine::Screen::Size();
  // Values are sent as text, and the screen sizes without decimals: 1080 becomes "1080". Both
  // short code fields carry the same code. A new entry here also needs its name among the
  // configuration's field ids.
  return {
      desk.Field("BUNDLE_ID_FIELD", app.BundleId),
      desk.Field("COMPANY_NAME_FIELD", app.CompanyName),
      desk.Field("PRODUCT_NAME_FIELD", build.productName),
      desk.Field("DEVICE_PLATFORM_FIELD", Native::IsIos() ? "os_ios" : "os_android"),
      desk.Field("DEVICE_TYPE_FIELD", Native::IsTablet() ? "devicetype_tablet" : "devicetype_mobile"),
      desk.Field("IS_TESTER_FIELD", TestDevice::Instance().IsEnabled() ? "tester" : "normal"),
      desk.Field("VERSION_FIELD", build.version),
      desk.Field("BUILD_VERSION_FIELD", std::to_string(BuildNumber::GetBuildNumber())),
      desk.Field("QN_VERSION_FIELD", Version::Get()),
      desk.Field("ENGINE_VERSION_FIELD", build.version),  // the engine is released with the game
      desk.Field("OPERATING_SYSTEM_FIELD", Platform::SystemFacts::OperatingSystem()),
      desk.Field("SHORTCODE_2_FIELD", app.GameShortCode),
      desk.Field("SHORTCODE_FIELD", app.GameShortCode),
      desk.Field("PHONE_MODEL_FIELD", Native::DeviceModel()),
      desk.Field("SCREEN_WIDTH_FIELD", fmt::format("{:.0f}", screen.x)),
      desk.Field("SCREEN_HEIGHT_FIELD", fmt::format("{:.0f}", screen.y)),
      desk.Field("SCREEN_DPI_FIELD", fmt::format("{:g}", device.pixelsPerDp * DpPerInch)),
      desk.Field("SYSTEM_LANGUAGE_FIELD", Engine::EnumName(LocalizationController::OfDevice())),
      desk.Field("COUNTRY_FIELD", Native::CountryCode()),
      desk.Field("SELECTED_LANGUAGE_FIELD", Engine::EnumName(LocalizationController::CurrentLanguage())),
      desk.Field("UNIQUE_ID_FIELD", device.uniqueIdentifier),
      desk.Field("ADDITIONAL_GAME_INFO_FIELD", GameFieldDataToString()),
  };
}

}  // namespace Quillon::Support
