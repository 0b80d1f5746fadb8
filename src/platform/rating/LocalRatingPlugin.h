#pragma once

namespace Platform {

class LocalBridge;

// What the bridge's stand-in answers for the rating plug-in: the system's dialog, with stars.
class LocalRatingPlugin {
 public:
  static void AnswerOn(LocalBridge& bridge);
};

}  // namespace Platform
