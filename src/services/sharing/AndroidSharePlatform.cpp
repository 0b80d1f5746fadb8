/*
 * Passes share requests on to the platform's share sheet. Share can aim at a particular app and
 * reports the outcome, while ShowChooser names no target and reports nothing.
 */
#include "services/sharing/AndroidSharePlatform.h"

#include "platform/sharing/ShareSheet.h"

namespace Quillon::Modules::Sharing {

namespace {
constexpr const char* SharedImageName = "Image.png";
}

void AndroidSharePlatform::Share(SharingApp sharingApp, const std::string& textToShare,
                                 const Engine::Image& imageToShare, Engine::Callback<bool> onShareCallback) {
  Platform::ShareRequest request{.text = textToShare};
  // Facebook gets the text alone and WhatsApp the image as well; for other values the target stays
  // unset and the image is left out.
  if (sharingApp == SharingApp::facebook) request.target = FacebookMessengerId();
  if (sharingApp == SharingApp::whatsapp) {
    request.target = WhatsAppId();
    request.image = imageToShare;
    request.imageName = SharedImageName;
  }
  Platform::ShareSheet::Current().Share(std::move(request), [onShareCallback](Platform::ShareResult result) {
    // Every result other than Shared reaches the caller as false.
    onShareCallback(result == Platform::ShareResult::Shared);
  });
}

// Always attaches the image, under the same fixed name; the list in the last parameter is ignored.
void AndroidSharePlatform::ShowChooser(const std::string& title, const std::string& message,
                                       const std::string& subject, const Engine::Image& imageToShare,
                                       const std::vector<std::string>&) {
  Platform::ShareSheet::Current().Share({title, subject, message, imageToShare, SharedImageName});
}

}  // namespace Quillon::Modules::Sharing
