/*
 * Recommends the game with texts and app preferences taken from the remote record. Initialize
 * makes the platform and follows the remote config; each fetch then refreshes the record. A share
 * walks the preferred apps from the first, hands the message to one that is installed, goes on to
 * the next when that reports failure, and ends at the system's sheet. Without a record it stops
 * before reaching the platform.
 */
#include "services/sharing/ShareManager.h"

#include "engine/base/Device.h"
#include "engine/base/Random.h"
#include "framework/AppDeclinationManager.h"
#include "framework/DeserializedRemoteConfigExtensions.h"
#include "framework/apps/DeviceApps.h"
#include "presentation/localization/LocalizationController.h"
#include "presentation/localization/LocalizationHelper.h"
#include "services/sharing/SharePlatformFactory.h"

namespace Quillon::Modules::Sharing {

using Brisoka::Localization::Core::LocalizationController;

namespace {

// The key is also the fallback, so a record may hold either a key or the finished text.
std::string TextOrKey(const std::string& key) {
  return LocalizationController::Get(key, key);
}

std::string SystemLanguageName() {
  const auto& languages = Brisoka::Localization::Helpers::LocalizationHelper::IsoCodeToSystemLanguage();
  const auto* language = languages.Find(Engine::Device::Current().language);
  return language ? Engine::EnumName(*language) : "Unknown";
}

}  // namespace

// The platform and the config are set before following, so that OnConfigFetched finds
// `_remoteConfig` when it is called.
void ShareManager::Initialize(IRemoteConfig& remoteConfig) {
  _sharePlatform = SharePlatformFactory::Create();
  _remoteConfig = &remoteConfig;
  remoteConfig.Follow({this, &ShareManager::OnConfigFetched});
}

Engine::Task<void> ShareManager::UpdateConfigAsync() {
  const auto config = co_await DeserializedRemoteConfigExtensions::DeserializeAsync<SharingConfig>(
      *_remoteConfig, RemoteConfigKey, "SHAR");
  // A missing record becomes a default one, which still has its built-in app lists, so sharing
  // works after the first update.
  _config = config.value_or(SharingConfig());
}

void ShareManager::ApplyRemoteConfig(const std::string& json) {
  _config = DataCache::Deserialize<std::optional<SharingConfig>>(json);
}

ISharePlatform& ShareManager::SharePlatform() const {
  if (!_sharePlatform) throw Engine::NullReferenceError("Sharing is not initialized.");
  return *_sharePlatform;
}

bool ShareManager::IsSharedAppInstalled(SharingApp sharingApp) const {
  if (sharingApp == SharingApp::facebook)
    return DeviceApps::IsInstalled(SharePlatform().FacebookMessengerId());
  return sharingApp == SharingApp::whatsapp && DeviceApps::IsInstalled(SharePlatform().WhatsAppId());
}

// --- sharing ---

void ShareManager::Share(const Engine::Callback<>& onShare, const CustomTexts& texts) {
  const std::string& picture = AppDeclinationManager::AppDeclination()->ShareImage;
  ShareWithCustomImage(picture.empty() ? Engine::Image() : Engine::Image::Load(picture), onShare, texts);
}

void ShareManager::ShareWithCustomImage(const Engine::Image& image, const Engine::Callback<>& onShare,
                                        const CustomTexts& texts) {
  // Runs even when there is no record and nothing gets shared.
  onShare();
  ShareFrom(0, image, texts);
}

// Tries the apps from `firstApp` on. With facebook and whatsapp both installed and both failing,
// it runs with 0, then 1, then 2; at 2 the loop has nothing left and the sheet opens.
void ShareManager::ShareFrom(std::size_t firstApp, const Engine::Image& image, const CustomTexts& texts) {
  if (!_config) return;
  const std::vector<std::string>& apps = _config->AppPriorityList();
  for (std::size_t index = firstApp; index < apps.size(); ++index) {
    const auto app = Engine::EnumFromName<SharingApp>(apps[index]);
    // Names that are no SharingApp are skipped, so a record may list apps this build doesn't know.
    if (!app || !IsSharedAppInstalled(*app)) continue;
    return SharePlatform().Share(*app, CreateSharingMessage(texts.message), image,
                                 [this, index, image](bool shared) {
                                   // The picture is captured by value because the answer may come
                                   // after the caller's image is gone. Success ends the walk.
                                   if (!shared) ShareFrom(index + 1, image, {});
                                 });
  }
  ShowChooser(image, texts);
}

void ShareManager::ShowChooser(const Engine::Image& image, const CustomTexts& texts) {
  SharePlatform().ShowChooser(GetPopupTitle(texts.popupTitle), CreateSharingMessage(texts.message),
                              GetSubject(texts.subject), image,
                              _config->GetPriorityList(SystemLanguageName()));
}

// --- its texts ---

std::string ShareManager::CreateSharingMessage(const std::string& custom) const {
  // The caller's text wins, then a random one of the record's messages, then the general phrase,
  // which also covers an empty key.
  std::string text = custom;
  if (const auto& keys = _config->SharingMessages; text.empty() && !keys.empty()) {
    const std::string& key = keys[std::size_t(Engine::Random::Range(0, int(keys.size())))];
    if (!key.empty()) text = TextOrKey(key);
  }
  if (text.empty()) text = LocalizationController::Get("qn_share_check_this", "Please check this app: ");
  // The link follows custom texts too: "Play" becomes "Play", a blank line and the link.
  return _config->AppLink.empty() ? text : text + "\n\n" + _config->AppLink;
}

std::string ShareManager::GetPopupTitle(const std::string& custom) const {
  if (!custom.empty()) return custom;
  // The default title goes through the lookup as well, so it can be translated under its own
  // wording.
  return TextOrKey(_config->SharingPopupTitle.empty() ? SharePopupDefaultTitle : _config->SharingPopupTitle);
}

std::string ShareManager::GetSubject(const std::string& custom) const {
  if (!custom.empty()) return custom;
  return _config->SharingSubject.empty() ? LocalizationController::AppName()
                                         : TextOrKey(_config->SharingSubject);
}

}  // namespace Quillon::Modules::Sharing
