/*
 * Reaches the social apps on Android through the plug-in's classes, and picks the set of sharers
 * that fits the running platform. A call on an Android sharer goes through CallSharer, which
 * builds the class name, puts the current activity first and hands everything to the bridge. Only
 * Facebook's calls carry a listener that brings an answer back; the others are sent and forgotten.
 */
#include "services/sharing/NativeSharing.h"

#include "framework/native/Native.h"
#include "framework/native/NativeAndroid.h"
#include "platform/bridge/Bridge.h"
#include "services/sharing/NativeSharingIos.h"

namespace Quillon::Modules::Sharing {

using Engine::Callback;
using Platform::BridgeValue;
using Platform::BridgeValues;

namespace {

constexpr const char* SharingPackage = "com.brisoka.android.nativesharing.";

// The app's name makes the class: "Twitter" gives
// com.brisoka.android.nativesharing.TwitterSharing. The names passed in below must therefore match
// the plug-in's spelling.
void CallSharer(const std::string& app, const char* operation, BridgeValues arguments) {
  // The activity leads the arguments of each operation, so callers list only what comes after it.
  arguments.insert(arguments.begin(), NativeAndroid::CurrentActivity());
  Platform::Bridge::Current().Call(SharingPackage + app + "Sharing", operation, arguments);
}

class MultimediaSharingAndroid final : public IMultimediaSharing {
 public:
  explicit MultimediaSharingAndroid(std::string app) : _app(std::move(app)) {}

  void ShareMessage(const std::string& message, Callback<>, Callback<>, Callback<>) override {
    CallSharer(_app, "shareMessage", {message});
  }
  void ShareImage(const std::string& imagePath) override { CallSharer(_app, "shareImage", {imagePath}); }
  void ShareImage(const std::string& imagePath, const std::string& message) override {
    // An empty message takes the form with the path alone: the plug-in then gets the activity and
    // the path, not a third, empty argument.
    message.empty() ? ShareImage(imagePath) : CallSharer(_app, "shareImage", {imagePath, message});
  }

 private:
  std::string _app;
};

class WhatsAppSharingAndroid final : public IWhatsAppSharing {
  void ShareMessage(const std::string& message, Callback<>, Callback<>, Callback<>) override {
    CallSharer("WhatsApp", "shareMessage", {message});
  }
  void ShareImage(const std::string&) override {
    throw Engine::NotSupportedError("The plug-in can't share a picture through WhatsApp.");
  }
};

class InstagramSharingAndroid final : public IInstagramSharing {
  void ShareImage(const std::string& imagePath, const std::string& /*message*/) override {
    CallSharer("Instagram", "shareImage", {imagePath});
  }
  void ShareVideo(const std::string& videoPath) override {
    CallSharer("Instagram", "shareVideo", {videoPath});
  }
};

class FacebookSharingAndroid final : public IFacebookSharing {
  void ShareLink(const std::string& url, const FacebookSharingListener& listener) override {
    CallSharer("Facebook", "shareLink", {url, Proxy(listener)});
  }
  void ShareImage(const Engine::Pixels& texture, const FacebookSharingListener& listener) override {
    std::string bytes;
    for (const std::uint32_t pixel : texture.rgba) {
      // High byte first, whatever the byte order of the device: the pixel 0x11223344 is added as
      // 11 22 33 44, four bytes for each pixel.
      for (const int shift : {24, 16, 8, 0})
        bytes += static_cast<char>(pixel >> shift);
    }
    CallSharer("Facebook", "shareImage", {std::move(bytes), Proxy(listener)});
  }
  void ShareVideo(const std::string& videoPath, const FacebookSharingListener& listener) override {
    CallSharer("Facebook", "shareVideo", {videoPath, Proxy(listener)});
  }

  // Wraps the listener as the plug-in's own listener interface. The lambda holds a copy, since the
  // answer may come after the caller's listener is gone.
  static BridgeValue::Listener Proxy(const FacebookSharingListener& listener) {
    const auto onCall = [listener](const std::string& operation, const BridgeValues& arguments) {
      // The plug-in's method name selects the callback, and other names are ignored. The first
      // argument is read only where one is needed, as `at` would throw on an empty list.
      if (operation == "onSuccess") listener.OnSuccess(arguments.at(0).As<std::string>());
      if (operation == "onCancel") listener.OnCancel();
      if (operation == "onError") listener.OnError(arguments.at(0).As<std::string>());
    };
    return std::make_shared<const Platform::BridgeListener>(
        Platform::BridgeListener{SharingPackage + std::string("IFacebookSharingListener"), onCall});
  }
};

class NativeSharingAndroid final : public INativeSharing {
  IFacebookSharing* Facebook() override { return &_facebook; }
  IMultimediaSharing* Twitter() override { return &_twitter; }
  IWhatsAppSharing* WhatsApp() override { return &_whatsApp; }
  IInstagramSharing* Instagram() override { return &_instagram; }
  IMultimediaSharing* Messenger() override { return &_messenger; }

  FacebookSharingAndroid _facebook;
  MultimediaSharingAndroid _twitter{"Twitter"}, _messenger{"Messenger"};
  WhatsAppSharingAndroid _whatsApp;
  InstagramSharingAndroid _instagram;
};

}  // namespace

// The caller gets a reference and owns nothing. Off both platforms the plain INativeSharing
// serves, whose getters return nullptr, so callers must check what they get.
INativeSharing& NativeSharingFactory::CreateImplementation() {
  static Engine::RunLocal<NativeSharingAndroid> android;
  static Engine::RunLocal<NativeSharingIos> ios;
  static Engine::RunLocal<INativeSharing> none;
  if (Native::IsIos()) return *ios;
  return Native::IsAndroid() ? *android : *none;
}

}  // namespace Quillon::Modules::Sharing
