#pragma once

#include <array>

#include "engine/base/Run.h"
#include "engine/draw/Image.h"
#include "services/sharing/INativeSharing.h"

// The sharers of iOS. The game is built without the apps' native halves, so nothing reaches an app and no
// callback is called; only the system's sheet shares.
namespace Quillon::Modules::Sharing {

// How a post has ended, for the native half of one app to raise.
template <class Sharer>
class IosPostEvents {
 public:
  static Engine::CallbackList<>& OnPostSuccessful() { return Events()[0]; }
  static Engine::CallbackList<>& OnPostCanceled() { return Events()[1]; }
  static Engine::CallbackList<>& OnPostFailed() { return Events()[2]; }

 private:
  static auto& Events() {
    static Engine::RunLocal<std::array<Engine::CallbackList<>, 3>> events;
    return *events;
  }
};

class TwitterSharingIos final : public IMultimediaSharing, public IosPostEvents<TwitterSharingIos> {
 public:
  void ShareMessage(const std::string&, Engine::Callback<>, Engine::Callback<>, Engine::Callback<>) override {
  }
  void ShareImage(const std::string& imagePath) override;  // IoError when it can't be read
  void ShareImage(const std::string& imagePath, const std::string&) override { ShareImage(imagePath); }
};

class WhatsAppSharingIos final : public IWhatsAppSharing, public IosPostEvents<WhatsAppSharingIos> {
 public:
  void ShareMessage(const std::string&, Engine::Callback<>, Engine::Callback<>, Engine::Callback<>) override {
  }
  void ShareImage(const std::string&) override {}
};

class InstagramSharingIos final : public IInstagramSharing, public IosPostEvents<InstagramSharingIos> {
 public:
  void ShareImage(const std::string&, const std::string&) override {}
  void ShareVideo(const std::string&) override;  // NotSupportedError
};

class MessengerSharingIos final : public IMultimediaSharing {
 public:
  void ShareMessage(const std::string&, Engine::Callback<>, Engine::Callback<>, Engine::Callback<>) override {
  }
  void ShareImage(const std::string&) override;  // NotSupportedError
  void ShareImage(const std::string& imagePath, const std::string&) override { ShareImage(imagePath); }
};

class NativeSharingIos final : public INativeSharing {
 public:
  IMultimediaSharing* Twitter() override { return &_twitter; }
  IWhatsAppSharing* WhatsApp() override { return &_whatsApp; }
  IInstagramSharing* Instagram() override { return &_instagram; }
  IMultimediaSharing* Messenger() override { return &_messenger; }

 private:
  TwitterSharingIos _twitter;
  WhatsAppSharingIos _whatsApp;
  InstagramSharingIos _instagram;
  MessengerSharingIos _messenger;
};

// The system's sheet. Only the latest caller hears how it has ended.
class SharingIosHelper {
 public:
  static void ShowChooser(const std::string& message, const Engine::Image& image,
                          Engine::Callback<bool> onShared);
  static void OnShared(bool success);
};

}  // namespace Quillon::Modules::Sharing
