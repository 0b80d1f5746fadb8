/*
 * Shares a text with a picture on Android, either straight through one chosen messenger or through
 * the system's sheet.
 */
#pragma once

#include "services/sharing/ISharePlatform.h"

namespace Quillon::Modules::Sharing {

// Over the system's share sheet, which orders the apps by itself.
class AndroidSharePlatform final : public ISharePlatform {
 public:
  // Package names: ShareManager passes these ids to DeviceApps::IsInstalled before it picks an app
  // to share through.
  std::string FacebookMessengerId() const override { return "com.facebook.orca"; }
  std::string WhatsAppId() const override { return "com.whatsapp"; }
  void Share(SharingApp sharingApp, const std::string& textToShare, const Engine::Image& imageToShare,
             Engine::Callback<bool> onShareCallback) override;
  void ShowChooser(const std::string& title, const std::string& message, const std::string& subject,
                   const Engine::Image& imageToShare, const std::vector<std::string>& priorityArray) override;
};

}  // namespace Quillon::Modules::Sharing
