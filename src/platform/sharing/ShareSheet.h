#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/draw/Image.h"

namespace Platform {

struct ShareRequest {
  std::string title, subject, text;
  Engine::Image image;  // attached as a file of this name
  std::string imageName;
  std::string target;  // the package of the one app; empty: the player chooses
};

enum class ShareResult { Unknown, Shared, NotShared };

// The system's way to hand a text to another app.
class ShareSheet {
 public:
  static ShareSheet& Current();

  virtual ~ShareSheet() = default;
  virtual void Share(ShareRequest request, Engine::Callback<ShareResult> onEnded = {}) = 0;
};

}  // namespace Platform
