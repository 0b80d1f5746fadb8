/*
 * Opens the iOS share sheet and passes its ending to the one callback kept for it; also holds the
 * app sharers' methods that throw or just read a file.
 */
#include "services/sharing/NativeSharingIos.h"

#include <utility>

#include "engine/base/Errors.h"
#include "engine/storage/Files.h"
#include "platform/sharing/ShareSheet.h"

namespace Quillon::Modules::Sharing {

namespace {
Engine::RunLocal<Engine::Callback<bool>> pendingSheetCompletion;
}

void TwitterSharingIos::ShareImage(const std::string& imagePath) {
  // What is read is dropped; the read serves only to fail on a bad path.
  Engine::Files::ReadAll(imagePath);
}

void InstagramSharingIos::ShareVideo(const std::string&) {
  throw Engine::NotSupportedError("Sharing videos is not implemented on iOS.");
}

void MessengerSharingIos::ShareImage(const std::string&) {
  throw Engine::NotSupportedError("Sharing images is not implemented on iOS.");
}

void SharingIosHelper::ShowChooser(const std::string& message, const Engine::Image& image,
                                   Engine::Callback<bool> onShared) {
  *pendingSheetCompletion = std::move(onShared);
  Platform::ShareSheet::Current().Share({.text = message, .image = image}, [](Platform::ShareResult result) {
    OnShared(result == Platform::ShareResult::Shared);
  });
}

void SharingIosHelper::OnShared(bool success) {
  // The slot is emptied before the call, so a callback that opens the sheet again can store a new
  // one.
  std::exchange(*pendingSheetCompletion, {})(success);
}

}  // namespace Quillon::Modules::Sharing
