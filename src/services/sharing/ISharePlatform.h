#pragma once

#include <string>
#include <vector>

#include "engine/base/Callback.h"
#include "engine/base/Describe.h"
#include "engine/draw/Image.h"

namespace Quillon::Modules::Sharing {

// Remote records name them so. The first stands for Messenger.
enum class SharingApp { facebook = 0, whatsapp = 1 };
BOOST_DESCRIBE_ENUM(SharingApp, facebook, whatsapp)

class ISharePlatform {
 public:
  virtual ~ISharePlatform() = default;

  // As installed apps.
  virtual std::string FacebookMessengerId() const { return {}; }
  virtual std::string WhatsAppId() const { return {}; }
  // Straight through one app; the callback tells whether that has worked.
  virtual void Share(SharingApp sharingApp, const std::string& textToShare, const Engine::Image& imageToShare,
                     Engine::Callback<bool> onShareCallback) = 0;
  virtual void ShowChooser(const std::string& title, const std::string& message, const std::string& subject,
                           const Engine::Image& imageToShare,
                           const std::vector<std::string>& priorityArray) = 0;
};

}  // namespace Quillon::Modules::Sharing
