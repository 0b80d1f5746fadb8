#pragma once

#include "engine/motion/Animator.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "metagame/time/IConnectable.h"
#include "screens/community/LiveRequestController.h"

namespace Screens {

class CommunityBadgeController;
class CommunityViewLayoutController;

// The community's page: the player's own request for lives, and a card for everybody else's. It needs online
// time, so that no lives can be had by moving the device's clock.
class CommunityViewController final : public Engine::Component, public Metagame::IConnectable {
 public:
  template <class T>
  using Ref = Engine::Ref<T>;
  static constexpr int LivesPerRequest = 5;

  Ref<Engine::SceneObject> lockedParent, unlockedParent;
  Ref<LiveRequestsSystem::LiveRequestController> requestSystem;
  Ref<CommunityBadgeController> badgeController;
  Ref<CommunityViewLayoutController> communityViewLayoutController;
  Ref<Engine::SceneObject> requestsParent, noRequestsNote;
  Engine::ObjectTemplate requestPrefab;

  Ref<Engine::SceneObject> waitingForLives, notWaitingForLives, canNotAskNoTime, canNotAskWithTime;
  Ref<Engine::Button> canAskButton, canNotAskButton;
  Ref<Engine::Label> timeRemaining, timeRemainingMessage, timeRemainingWaiting, percentage;
  Ref<Engine::Picture> filler;
  // Why not: full lives, full bank, too soon.
  Ref<Engine::Animator> anim, anim_lives_bank_full, anim_cooldown;

  Ref<Engine::SceneObject> noInternetContainer, retryButtonContainer;
  Ref<Engine::Animator> noInternetAnimator;  // frees the retry button again
  Ref<Engine::Button> RetryButton;
  bool hasInternet = true;  // follows the connection by itself

  void OnCreate() override;
  void OnEnable() override { StartRoutine(CountTime()); }
  void OnStart() override;
  void OnDestroy() override;
  void OnApplicationFocus(bool focus) override;
  void ChangeConnectivityStatus(bool status) override;

  void RefreshView();

 private:
  static bool CheckInternet();
  void UpdateViewStatus();
  void UpdateBadge();
  void ClearAndGenerateBotRequests();
  void RefreshUserRequestView();
  void SetupNoInternet();

  Engine::Routine CountTime();
  void UpdateTime();
  Engine::TimeSpan TimeLeft() const;  // of the state's countdown; zero without one
  void ShowTime();

  void OnAskButton();
  void OnCanNotAskButton();
  void OnRetryButton();
  void Help(const LiveRequestsSystem::RequestPtr& request);

  LiveRequestsSystem::UserLifeRequestState _state{};
  bool _initialized = false;
};

}  // namespace Screens
