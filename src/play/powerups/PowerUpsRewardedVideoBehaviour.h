#pragma once

namespace Play {

// For a game that limits the videos which one attempt may watch for power-ups.
class PowerUpsRewardedVideoBehaviour {
 public:
  static constexpr int MaxRewardedVideosPerAttempt = 100;

  void IncrementRewardedVideosWatched() { ++_watched; }
  void ResetRewardedVideosWatched() { _watched = 0; }
  bool HaveNotReachedRewardedVideoLimit() const { return _watched < MaxRewardedVideosPerAttempt; }

 private:
  int _watched = 0;
};

}  // namespace Play
