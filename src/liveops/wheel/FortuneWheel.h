#pragma once
#include <functional>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Toggle.h"
#include "liveops/wheel/FortuneWheelConfiguration.h"
#include "liveops/wheel/FortuneWheelLights.h"
#include "liveops/wheel/FortuneWheelPiece.h"
#include "liveops/wheel/FortuneWheelSpinButton.h"
#include "liveops/wheel/FortuneWheelWofPointerAnimation.h"
#include "liveops/wheel/IFortuneWheelRewardsHolder.h"

namespace LiveOps {

// The wheel and its button: it offers the next kind of spin, draws a slot and turns to it. Paying and saving
// are the business of those who listen. One source file a topic: layout, spin.
class FortuneWheel final : public Engine::Component {
 public:
  using State = FortuneWheelSpinButtonState;

  static constexpr int DrawnSlot = -1;
  static constexpr const char* RewardedVideoOrigin = "FortuneWheel";

  struct Owner {
    Engine::Ref<IFortuneWheelRewardsHolder> rewardsHolder;
    Engine::Callback<> setTimeSpinButtonPressed;
    std::function<bool()> hasVipSpins, hasVip;
  };

  Engine::Ref<Engine::Rectangle> piecesParent, rewardsParent;  // they turn together
  Engine::Ref<Engine::Picture> face;                           // all slices; it turns with the pieces
  Engine::ObjectTemplate wheelPiece, wofTryToggle;
  Engine::Ref<Engine::SceneObject> wofTriesParent;  // a toggle for each spin of the day
  Engine::Ref<FortuneWheelSpinButton> spinButton;
  Engine::Ref<Engine::Picture> spinButtonOutline, spinButtonBackground;
  Engine::Color normalOutlineColor, vipOutlineColor;
  Engine::Ref<FortuneWheelLights> lights;
  Engine::Ref<FortuneWheelWofPointerAnimation> pointer;
  float rewardRadiusPosition = 0.7f;  // a share of the radius
  Engine::Easing spinCurve;
  float spinDuration = 10;
  int spins = 10;          // full turns
  float overshoot = 0.1f;  // a share of half a slice

  // The first three are raised in the frame in which a spin starts, before the wheel moves.
  Engine::CallbackList<> OnPressedSpinButton;
  Engine::CallbackList<int> OnWillGiveRewardWithIndexEvent;
  Engine::CallbackList<int> OnCurrentSpinIncreasedEvent, OnIncreaseVipSpinEvent;  // one, with the new count
  Engine::CallbackList<> OnSpinCompleted;

  void Initialize(int rewardsCount, const FortuneWheelConfiguration& configuration, Owner owner);
  void SetCurrentSpin(int currentSpin, bool chestCollected, int currentVipSpin);
  void SetRewardPosition(int pieceIndex, Engine::Rectangle& reward, bool rotateTowardsCenter) const;
  float GetRewardScale(int index) const { return _configuration.GetRewardScale(index); }

  void SetupBeforeShow();
  void OnShow() { pointer->StartShiningAnimation(); }
  void StopAnimations();

  // From the press, or the request for a video, until the prize has been shown.
  bool IsBusy() const { return _phase != Phase::Idle; }

  void DebugSetSpinSpeed(float spinSpeed);
  void DebugSpin(int forceRewardIndex);

 private:
  enum class Phase { Idle, AwaitsVideo, Spinning };

  void GenerateWheel(int rewardsCount);
  float AngleStep() const { return 360.f / static_cast<float>(_pieces.size()); }
  float CentreOf(int slot) const { return AngleStep() * (static_cast<float>(slot) + 0.5f); }  // clockwise
  void TurnTo(float angle);

  State NextState() const;
  void SetupButton();
  void SetButtonStyleAndInteractability(State state);
  void ShowRemainingSpins();

  void OnSpinButtonClick();
  void SpinWheelRewarded();
  Engine::Task<void> SpinWheel(bool vip, int forceReward);
  int GetNextIndexReward();
  void CountSpin(bool vip);
  Engine::Task<void> ShowSpin(int slot);
  Engine::Tween CreateSpinSequence(int slot);

  FortuneWheelConfiguration _configuration;
  Owner _owner;
  std::vector<Engine::Ref<FortuneWheelPiece>> _pieces;
  std::vector<Engine::Ref<Engine::Toggle>> _tries;
  int _currentSpin = 0, _currentVipSpin = 0;
  bool _chestCollected = false;
  Phase _phase = Phase::Idle;
};

}  // namespace LiveOps
