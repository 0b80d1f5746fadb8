#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace QuillonCore {
struct AppsFlyerConversionData;
}

namespace Quillon {

// What modules outside the framework's own circle may hear and say on its event hub.
class IEventManager {
 public:
  virtual ~IEventManager() = default;

  Engine::CallbackList<const std::string&, int> GameRoundFinished;  // mode, score
  Engine::CallbackList<const std::string&> GameRoundStarted;        // mode
  Engine::CallbackList<> GameEnded;
  Engine::CallbackList<const QuillonCore::AppsFlyerConversionData&> OnConversionDataReceived;

  virtual void EmitGameRoundFinished(const std::string& mode, int score) = 0;
};

}  // namespace Quillon
