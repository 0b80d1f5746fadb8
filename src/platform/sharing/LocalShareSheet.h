#pragma once

#include <vector>

#include "platform/StandIn.h"
#include "platform/sharing/ShareSheet.h"

namespace Platform {

class LocalBridge;

// The stand-in of the share sheet and of the social apps' plug-ins: a notice, and the text on the clipboard.
class LocalShareSheet final : public ShareSheet, public StandIn {
 public:
  static LocalShareSheet& Instance();
  LocalShareSheet() : StandIn("Sharing") {}  // through Instance
  static void AnswerOn(LocalBridge& bridge);

  std::vector<ShareRequest> shares;  // the latest few thousand

  void Share(ShareRequest request, Engine::Callback<ShareResult> onEnded = {}) override;

 private:
  Engine::Task<void> Show(ShareRequest request, Engine::Callback<ShareResult> onEnded);
};

}  // namespace Platform
