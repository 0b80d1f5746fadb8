#pragma once

#include <memory>

#include "core/singletons/Singleton.h"
#include "framework/IRemoteConfig.h"
#include "services/sharing/ISharePlatform.h"
#include "services/sharing/SharingConfig.h"

namespace Quillon::Modules::Sharing {

// What is empty comes from the remote record.
struct CustomTexts {
  std::string message, popupTitle, subject;
};

// Recommends the game: through the first preferred messenger that is installed and works, else through the
// system's share sheet.
class ShareManager final : public QuillonCore::Utilities::Singletons::Singleton<ShareManager> {
 public:
  static constexpr const char* RemoteConfigKey = "SharingConfig";
  static constexpr const char* SharePopupDefaultTitle = "Share Via";

  void Initialize(IRemoteConfig& remoteConfig);
  void ApplyRemoteConfig(const std::string& json);                        // throws JsonError
  const std::optional<SharingConfig>& Config() const { return _config; }  // nothing is shared without one

  // `onShare` runs once, before anything is shown. The first form takes the app's own picture.
  void Share(const Engine::Callback<>& onShare = {}, const CustomTexts& texts = {});
  void ShareWithCustomImage(const Engine::Image& image, const Engine::Callback<>& onShare = {},
                            const CustomTexts& texts = {});
  bool IsSharedAppInstalled(SharingApp sharingApp) const;
  ISharePlatform& SharePlatform() const;  // NullReferenceError before Initialize

 private:
  void OnConfigFetched() { UpdateConfigAsync().Detach(); }
  Engine::Task<void> UpdateConfigAsync();
  void ShareFrom(std::size_t firstApp, const Engine::Image& image, const CustomTexts& texts);
  void ShowChooser(const Engine::Image& image, const CustomTexts& texts);
  std::string CreateSharingMessage(const std::string& custom) const;
  std::string GetPopupTitle(const std::string& custom) const;
  std::string GetSubject(const std::string& custom) const;

  IRemoteConfig* _remoteConfig = nullptr;
  std::unique_ptr<ISharePlatform> _sharePlatform;
  std::optional<SharingConfig> _config;
};

}  // namespace Quillon::Modules::Sharing
