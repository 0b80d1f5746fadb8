/*
 * Sends a text to WhatsApp or Messenger through the sharer that NativeSharing hands out, or opens
 * the system's sheet through SharingIosHelper.
 */
#include "services/sharing/IosSharePlatform.h"

#include "services/sharing/NativeSharing.h"
#include "services/sharing/NativeSharingIos.h"

namespace Quillon::Modules::Sharing {

void IosSharePlatform::Share(SharingApp sharingApp, const std::string& textToShare, const Engine::Image&,
                             Engine::Callback<bool> onShareCallback) {
  // The inner lambda copies the callback and the flag, so it stays valid when a sharer keeps it
  // after Share has returned. Success reports true; cancel and failure both report false.
  const auto report = [&](bool shared) { return [onShareCallback, shared] { onShareCallback(shared); }; };
  IMessageSharing* sharer = nullptr;
  if (sharingApp == SharingApp::whatsapp) sharer = NativeSharing::WhatsApp();
  if (sharingApp == SharingApp::facebook) sharer = NativeSharing::Messenger();
  if (sharer) sharer->ShareMessage(textToShare, report(true), report(false), report(false));
}

void IosSharePlatform::ShowChooser(const std::string&, const std::string& message, const std::string&,
                                   const Engine::Image& imageToShare, const std::vector<std::string>&) {
  SharingIosHelper::ShowChooser(message, imageToShare, {});
}

}  // namespace Quillon::Modules::Sharing
