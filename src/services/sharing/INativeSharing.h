#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/draw/Image.h"

// What each social app can be given.
namespace Quillon::Modules::Sharing {

class IMessageSharing {
 public:
  virtual ~IMessageSharing() = default;
  // Android's apps don't tell how it has ended: there none of the three is called.
  virtual void ShareMessage(const std::string& message, Engine::Callback<> onSuccess,
                            Engine::Callback<> onCancel, Engine::Callback<> onFailure) = 0;
};

class IImageSharing {
 public:
  virtual ~IImageSharing() = default;
  virtual void ShareImage(const std::string& imagePath) = 0;
};

class IImageWithMessageSharing {
 public:
  virtual ~IImageWithMessageSharing() = default;
  virtual void ShareImage(const std::string& imagePath, const std::string& message) = 0;
};

class IVideoSharing {
 public:
  virtual ~IVideoSharing() = default;
  virtual void ShareVideo(const std::string& videoPath) = 0;
};

class IUrlSharing {
 public:
  virtual ~IUrlSharing() = default;
  virtual void ShareUrl(const std::string& url) = 0;
};

class IMultimediaSharing : public IMessageSharing, public IImageSharing, public IImageWithMessageSharing {
 public:
  using IImageSharing::ShareImage;
  using IImageWithMessageSharing::ShareImage;
};

class IWhatsAppSharing : public IMessageSharing, public IImageSharing {};
class IInstagramSharing : public IImageWithMessageSharing, public IVideoSharing {};

// One of them is called, on the plug-in's thread.
struct FacebookSharingListener {
  Engine::Callback<const std::string&> OnSuccess;  // with the post's id
  Engine::Callback<> OnCancel;
  Engine::Callback<const std::string&> OnError;  // with its message
};

class IFacebookSharing {
 public:
  virtual ~IFacebookSharing() = default;
  virtual void ShareLink(const std::string& url, const FacebookSharingListener& listener) = 0;
  virtual void ShareImage(const Engine::Pixels& texture, const FacebookSharingListener& listener) = 0;
  virtual void ShareVideo(const std::string& videoPath, const FacebookSharingListener& listener) = 0;
};

// By itself it has none of them.
class INativeSharing {
 public:
  virtual ~INativeSharing() = default;
  virtual IFacebookSharing* Facebook() { return nullptr; }
  virtual IMultimediaSharing* Twitter() { return nullptr; }
  virtual IWhatsAppSharing* WhatsApp() { return nullptr; }
  virtual IInstagramSharing* Instagram() { return nullptr; }
  virtual IMultimediaSharing* Messenger() { return nullptr; }
};

}  // namespace Quillon::Modules::Sharing
