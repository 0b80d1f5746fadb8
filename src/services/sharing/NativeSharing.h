#pragma once

#include "framework/ServiceLocator.h"
#include "services/sharing/INativeSharing.h"

namespace Quillon::Modules::Sharing {

// The social apps' own ways to share, once the module has started; nullptr where the platform lacks one.
class NativeSharing : public ServiceLocator<INativeSharing> {
 public:
  static IFacebookSharing* Facebook() { return Instance()->Facebook(); }
  static IMultimediaSharing* Twitter() { return Instance()->Twitter(); }
  static IWhatsAppSharing* WhatsApp() { return Instance()->WhatsApp(); }
  static IInstagramSharing* Instagram() { return Instance()->Instagram(); }
  static IMultimediaSharing* Messenger() { return Instance()->Messenger(); }
};

class NativeSharingFactory {
 public:
  static INativeSharing& CreateImplementation();  // it lives for the run
};

}  // namespace Quillon::Modules::Sharing
