#pragma once

#include "services/sharing/ISharePlatform.h"

namespace Quillon::Modules::Sharing {

// A messenger gets the text alone, through its own sharer; the sheet gets the picture too.
class IosSharePlatform final : public ISharePlatform {
 public:
  std::string FacebookMessengerId() const override { return "fb-messenger"; }
  std::string WhatsAppId() const override { return "whatsapp"; }
  void Share(SharingApp sharingApp, const std::string& textToShare, const Engine::Image& imageToShare,
             Engine::Callback<bool> onShareCallback) override;
  void ShowChooser(const std::string& title, const std::string& message, const std::string& subject,
                   const Engine::Image& imageToShare, const std::vector<std::string>& priorityArray) override;
};

}  // namespace Quillon::Modules::Sharing
