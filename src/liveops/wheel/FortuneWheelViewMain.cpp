/*
 * Joins the wheel to the event: it fills the slots with prizes, pays when the wheel announces a
 * slot and shows the prize when the wheel stands. A slot keeps its ladder of rewards, the prize
 * now shown, its view and whether it is a chest still closed. OnGotRewardIndex pays `shown`,
 * GiveRewardAnimation presents that same prize, and IncreaseRewardAmount then moves the slot to
 * its next one, so `shown` must not change in between.
 */
#include "liveops/wheel/FortuneWheelViewMain.h"

#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "framework/Debug.h"
#include "liveops/wheel/FortuneWheelController.h"
#include "metagame/inventory/InventoryManager.h"
#include "presentation/audio/LwkAudioManager.h"
#include "screens/LoomwickView.h"
#include "screens/economy/VipPromoRewardView.h"
#include "store/vip/Vip.h"

namespace LiveOps {

using namespace Engine;
using Metagame::BaseReward;
using Store::Vip;

FortuneWheelController& FortuneWheelViewMain::Event() const {
  return Controller<FortuneWheelController>();
}

void FortuneWheelViewMain::OnAfterInitialize() {
  FortuneWheel& wheel = *generator;
  wheel.OnPressedSpinButton.Add(this, [this] { closeButton->interactable = false; });
  wheel.OnSpinCompleted.Add(this, [this] { closeButton->interactable = true; });
  wheel.OnWillGiveRewardWithIndexEvent.Add(this, &FortuneWheelViewMain::OnGotRewardIndex);
  wheel.OnCurrentSpinIncreasedEvent.Add(this, [this](int count) {
    // The count is stored first, because OnSpinCounted asks the controller whether spins are left.
    Event().SetCurrentSpin(count);
    OnSpinCounted();
  });
  wheel.OnIncreaseVipSpinEvent.Add(this, [this](int count) {
    Event().SetVipSpinsUsed(count);
    OnSpinCounted();
  });

  const FortuneWheelProperties& properties = Event().GetCastProperties();
  // One slot more than slotRewards, which leaves out the chest.
  wheel.Initialize(
      static_cast<int>(properties.slotRewards.size()) + 1, properties.configuration,
      {.rewardsHolder = this,
       .setTimeSpinButtonPressed = {this, [this] { _timeSpinButtonPressed = Event().Now().Ticks(); }},
       .hasVipSpins = [event =
                           Ref<FortuneWheelController>(Event())] { return event->HasAvailableVipSpins(); },
       .hasVip = FortuneWheelController::HasVip});
  CreateRewards();
}

void FortuneWheelViewMain::OnBeforeShow() {
  for (const Slot& slot : _slots)
    ShowReward(slot);  // the language may have changed
  generator->SetupBeforeShow();
  Event().SetFirstTimeShowing(false);
}

void FortuneWheelViewMain::Refresh() {
  if (!nextFreeSpinParent->ActiveSelf()) return;
  const DateTime now = BaseChallengeController::Now();
  // Counts down to the next midnight: at 21:30 it shows 2 hours and 30 minutes.
  nextFreeSpinTime->text = challengeController->ChangeTimeRemaining(now.Date().AddDays(1) - now);
}

// Nor while a video is asked for: its spin would come on a closed panel.
void FortuneWheelViewMain::OnBackButtonPressed() {
  if (!generator->IsBusy()) ChallengeMainPanel::OnBackButtonPressed();
}

// A closed panel sets its wheel up when it opens.
void FortuneWheelViewMain::Reset() {
  CreateRewards();
  if (!IsOnScreen()) return;
  generator->SetupBeforeShow();
  generator->OnShow();
}

// --- what the slots pay ---

void FortuneWheelViewMain::CreateRewards() {
  const FortuneWheelProperties& properties = Event().GetCastProperties();
  const int chest = properties.GetChestIndex();
  // The list is emptied before the views go, so no slot keeps a destroyed view even if the
  // rebuilding throws.
  for (const Slot& slot : std::exchange(_slots, {}))
    DestroyNow(&slot.view->Transform());

  auto next = properties.slotRewards.begin();
  // One step more than there are rewards, for the chest. With 7 rewards and the chest at 3, slots
  // 0 to 2 take rewards 0 to 2, and slots 4 to 7 take rewards 3 to 6.
  for (int index = 0; index <= std::ssize(properties.slotRewards); ++index) {
    const bool isChest = index == chest;
    // Met when the chest's index lies past the last slot: with 7 rewards and a chest at 9, slot 7
    // finds none left. The check also keeps *next from reading past the end.
    if (!isChest && next == properties.slotRewards.end()) throw Error("The chest's slot is not on the wheel");
    const FortuneWheelSlotReward ladder = isChest ? ChestReward() : *next++;
    const int wins = Event().WinsToday(index);
    // The chest is closed until its first win of the day; after that the slot shows its increased
    // prize openly.
    _slots.push_back({ladder, ladder.After(wins), {}, isChest && wins == 0});
    MakeView(index);
    ShowReward(_slots.back());
  }
}

FortuneWheelSlotReward FortuneWheelViewMain::ChestReward() const {
  const FortuneWheelProperties& properties = Event().GetCastProperties();
  if (FortuneWheelController::HasVip()) return properties.vipChestReward;
  // A copy, so that the promotional line below doesn't get into the event's properties.
  FortuneWheelSlotReward chest = properties.regularChestReward;
  if (const auto vip = Vip::UnsafeInstance(); vip && vip->AllowVip() && !vip->HasHadFreeDays()) {
    auto& lines = chest.baseReward.RewardContents;
    // Added to the base reward alone: the increased ones, for later wins, go without it.
    lines.insert(lines.begin(), {vipInventoryItemId, VipPromoDays});
  }
  return chest;
}

void FortuneWheelViewMain::MakeView(int index) {
  Slot& slot = _slots.at(index);
  // The prefab depends on isClosedChest and `shown`, so both must be set before. An earlier view
  // isn't destroyed here; that is up to the caller.
  slot.view = Instantiate<Metagame::IRewardView>(
      slot.isClosedChest ? chestRewardViewPrefab
                         : Metagame::InventoryManager::Current()->GetRewardViewPrefabFor(slot.shown),
      &generator->rewardsParent->Object());
  generator->SetRewardPosition(index, *slot.view->RectTransform(), true);
}

void FortuneWheelViewMain::ShowReward(const Slot& slot) {
  slot.view->SetupView(slot.shown);
  if (auto* promo = dynamic_cast<Screens::VipPromoRewardView*>(slot.view.Get()))
    promo->SetVipPromoOpenOrigin(VipPromoOpenOrigin);
}

// --- paying: all in the frame in which the spin starts ---

void FortuneWheelViewMain::OnGotRewardIndex(int index) {
  Event().GrantRewards({_slots.at(index).shown});
  // The day is settled before the win is noted: on a new day BeginSpin clears the wins, and this
  // one would go with them.
  Event().Data().BeginSpin(DateTime(_timeSpinButtonPressed));
  Event().Data().IncreaseRewardNoOfTimeCollected(index);
}

void FortuneWheelViewMain::OnSpinCounted() {
  ShowNextFreeSpinTime(Event().HasAvailableSpins());
}

// --- showing the prize ---

Task<void> FortuneWheelViewMain::GiveRewardAnimation(int rewardIndex) {
  const Slot& slot = _slots.at(rewardIndex);
  return slot.isClosedChest ? OpenChest(slot.shown) : FloatUp(rewardIndex);
}

// Takes the reward by value: the coroutine needs it across the wait and may remove lines from it.
Task<void> FortuneWheelViewMain::OpenChest(BaseReward reward) {
  Screens::RewardAnimationCanvasActions actions;
  const auto vip = Vip::UnsafeInstance();
  if (vip && !vip->IsActive() && vip->Status() == Quillon::ModuleStatus::Ready && vip->AllowVip()) {
    actions.ChestShownAction = {1000,
                                {this, [vip] { vip->ForceShowVipPromoIfVipAvailable(VipPromoOpenOrigin); }}};
  } else {
    // With no promotion to show, the VIP line is left out of the animation. What was granted at
    // the start of the spin stays as it was.
    std::erase_if(reward.RewardContents,
                  [this](const auto& line) { return line.ItemIdToReward == vipInventoryItemId; });
  }
  co_await Screens::LoomwickView::Get()->ShowChestAnimation(Metagame::AnimationOrigin::FORTUNEWHEEL, {reward},
                                                            false, {}, actions);
}

Task<void> FortuneWheelViewMain::FloatUp(int index) {
  const Slot& slot = _slots.at(index);
  const SceneObject& won = slot.view->Transform();
  // A second view of the prize is made to float up, while the slot's own stays on the wheel. It
  // starts where the wheel has brought that slot, half as large again.
  const Ref<SceneObject> prize =
      Instantiate(Metagame::InventoryManager::Current()->GetRewardViewPrefabFor(slot.shown), rewardParent);
  prize->Need<Metagame::IRewardView>().SetupView(slot.shown);
  prize->SetPosition(won.Position());
  prize->SetLocalScale(won.LocalScale() * 1.5f);
  rewardParticles->Object().SetPosition(prize->Position());
  rewardParent->SetActive(true);
  rewardParticles->Play();
  Presentation::LwkAudioManager::Get()->WeeklyRewardReceived();
  auto& layer = rewardParent->Need<Group>();
  // The prize rises by 20 in 1.5 seconds. It fades in during the first 0.2, and the fade-out from
  // 1.3 ends together with the rise.
  co_await Sequence()
      .Append(MoveLocalY(*prize, prize->LocalPosition().y + 20, 1.5f))
      .Insert(0, Fade(layer, 1, 0.2f).From(0.f))
      .Insert(1.3f, Fade(layer, 0, 0.2f))
      .Unscaled()
      .Ended();
  rewardParent->SetActive(false);
  Destroy(prize.Get());
}

Task<void> FortuneWheelViewMain::IncreaseRewardAmount(int rewardIndex, Callback<> pieceShineAnimation) {
  // The prize has been paid by now, so an error here is logged and the spin still ends in the
  // usual way.
  try {
    co_await StepUp(rewardIndex, pieceShineAnimation);
  } catch (const std::exception& error) {
    if (!IsDestroyed())
      Quillon::Debug::LogError(std::string("Increase reward amount error: ") + error.what());
  }
}

// The slots stay where they are meanwhile: a spin holds every update.
Task<void> FortuneWheelViewMain::StepUp(int index, Callback<> pieceShineAnimation) {
  Slot& slot = _slots.at(index);
  // Read from the data and not through WinsToday, which would give 0 if midnight passed during the
  // spin.
  const int wins = Event().Data().NoOfTimesRewardCollected(index);
  // With two increased rewards, wins 1 and 2 move the slot on; at 3 the last one is already shown.
  if (wins > std::ssize(slot.ladder.increasedRewards)) co_return;
  const float scale = generator->GetRewardScale(index), swollen = scale * 1.2f;
  // The next spin pays `shown`, so it changes before the first wait and doesn't depend on the
  // animation's success.
  slot.shown = slot.ladder.After(wins);
  pieceShineAnimation();
  co_await Scale(slot.view->Transform(), swollen, 0.25f).Unscaled().Ended();

  // The next prize may need another kind of view, as the chest's always does.
  Destroy(&slot.view->Transform());
  // Cleared before MakeView, which would otherwise pick the closed chest again.
  slot.isClosedChest = false;
  MakeView(index);
  ShowReward(slot);
  // The new view starts at the size at which the old one left, so the exchange doesn't show as a
  // jump.
  slot.view->Transform().SetLocalScale(swollen);
  co_await Scale(slot.view->Transform(), scale, 0.25f).Unscaled().Ended();
}

}  // namespace LiveOps
