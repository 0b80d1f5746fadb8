#pragma once

#include "engine/ui/Picture.h"

namespace Screens {

// Opens the platform's leaderboard; until that is unlocked it is grey and says so.
class LeaderBoardButton final : public Engine::Component {
 public:
  static constexpr int UnlockLevel = 20;

  Engine::Ref<Engine::SceneObject> leaderboardToolkit;  // the bubble
  Engine::Ref<Engine::Picture> leaderboardImage;

  void OnCreate() override;
  void OnEnable() override;
  void TryOpenLeaderBoard();
};

}  // namespace Screens
