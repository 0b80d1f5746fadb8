#pragma once
#include <vector>

#include "engine/draw/ParticleEmitter.h"
#include "liveops/views/ChallengeMainPanel.h"
#include "liveops/wheel/FortuneWheel.h"
#include "liveops/wheel/FortuneWheelProperties.h"
#include "metagame/rewards/IRewardView.h"

namespace LiveOps {

class FortuneWheelController;

// The wheel's screen. It knows what each slot pays now, pays it as soon as the wheel has drawn, and shows the
// prize when the wheel has stopped.
class FortuneWheelViewMain final : public ChallengeMainPanel, public IFortuneWheelRewardsHolder {
 public:
  static constexpr const char* VipPromoOpenOrigin = "spin_wheel";
  static constexpr int VipPromoDays = 3;

  Engine::Ref<FortuneWheel> generator;
  Engine::ObjectTemplate chestRewardViewPrefab;  // until the chest is won
  Engine::Record<Metagame::InventoryItemId> vipInventoryItemId;
  Engine::Ref<Engine::SceneObject> nextFreeSpinParent;
  Engine::Ref<Engine::Label> nextFreeSpinTime;
  Engine::Ref<Engine::SceneObject> rewardParent;  // shown while a prize floats up
  Engine::Ref<Engine::ParticleEmitter> rewardParticles;

  // For a new day, and when VIP changes what the chest holds.
  void Reset();
  void ShowNextFreeSpinTime(bool hasAvailableSpins) { nextFreeSpinParent->SetActive(!hasAvailableSpins); }
  bool HoldsUpdates() const { return generator->IsBusy(); }  // nothing may be rebuilt under a spin

  void OnBackButtonPressed() override;

  Engine::Task<void> GiveRewardAnimation(int rewardIndex) override;
  Engine::Task<void> IncreaseRewardAmount(int rewardIndex, Engine::Callback<> pieceShineAnimation) override;

 protected:
  void OnAfterInitialize() override;
  void OnBeforeShow() override;
  void OnAfterShow() override { generator->OnShow(); }
  void OnBeforeClose() override { generator->StopAnimations(); }
  void Refresh() override;

 private:
  struct Slot {
    FortuneWheelSlotReward ladder;  // a copy, since the chest's is changed
    Metagame::BaseReward shown;     // what it pays next; during a spin, what it has paid
    Engine::Ref<Metagame::IRewardView> view;
    bool isClosedChest = false;
  };

  FortuneWheelController& Event() const;
  void CreateRewards();
  FortuneWheelSlotReward ChestReward() const;
  void MakeView(int index);
  static void ShowReward(const Slot& slot);

  void OnGotRewardIndex(int index);
  void OnSpinCounted();

  Engine::Task<void> OpenChest(Metagame::BaseReward reward);
  Engine::Task<void> FloatUp(int index);
  Engine::Task<void> StepUp(int index, Engine::Callback<> pieceShineAnimation);

  std::vector<Slot> _slots;
  // A spin counts for this day, even when its video ends in the next.
  std::int64_t _timeSpinButtonPressed = 0;
};

}  // namespace LiveOps
