/*
 * Shows a reward's icon and amount, and can play the amount's growth by a multiplier. Show makes
 * the fitting view and fills it; SetupView starts a task that sets the picture and text at once
 * and, for the weekly token, waits to replace the picture. The inventory manager supplies the
 * prefab, the look and the amount's text.
 */
#include "screens/economy/RewardView.h"

#include "engine/flow/Waits.h"
#include "metagame/inventory/InventoryManager.h"
#include "metagame/rewards/IWeeklyTokenSource.h"
#include "metagame/rewards/RewardAssetReferenceScriptable.h"
#include "presentation/themes/ColorPaletteScriptable.h"
#include "screens/economy/MultipliedRewardsAnimation.h"
#include "screens/economy/RewardViewLabelAdapter.h"

namespace Screens {

RewardView& RewardView::Show(const Metagame::BaseReward& reward, Engine::SceneObject& parent) {
  auto& view = Engine::Instantiate<RewardView>(
      Metagame::InventoryManager::Current()->GetRewardViewPrefabFor(reward), &parent);
  view.RectTransform()->Put(Engine::Place::Fill());
  view.SetupView(reward);
  return view;
}

void RewardView::SetupView(const Metagame::BaseReward& reward) {
  // The task may still be waiting when this returns, which is why it takes the reward by value.
  SetupWhenLoaded(reward).Detach();
}

// Only the weekly token's picture can still be on its way; the one before stands in for it.
Engine::Task<void> RewardView::SetupWhenLoaded(Metagame::BaseReward reward) {
  // Without a picture the amount and the label adapters are left alone too.
  if (!itemImage) co_return;
  const Metagame::RewardAssetReferenceScriptable& look =
      Metagame::InventoryManager::Current()->GetRewardReferenceFor(reward);
  const Engine::Image first = itemImage->image = look.Icon();
  SetupAmount(reward);
  AdaptLabels();
  // Other rewards have their final picture already.
  if (!dynamic_cast<const Metagame::DoubleWeeklyTokenRewardAssetReferenceScriptable*>(&look)) co_return;

  // A missing source also ends the wait, which would otherwise have nothing to end it.
  const auto loaded = [] {
    return !Metagame::IWeeklyTokenSource::Current() ||
           Metagame::IWeeklyTokenSource::Current()->DidDoFirstLoad();
  };
  // Tied to the view's destruction, since the lines after the wait use its picture.
  co_await Engine::Until(loaded, DestroyToken());
  if (itemImage->image == first) itemImage->image = look.Icon();  // else it shows another reward by now
}

void RewardView::SetupAmount(const Metagame::BaseReward& reward) {
  itemAmount->text = Metagame::InventoryManager::Current()->GetAmountForRewardFormattedText(reward);
}

void RewardView::SetTextFontSize(float size) {
  // Raises or lowers the upper limit together with the size, so the two agree.
  itemAmount->size = itemAmount->maxSize = size;
}

void RewardView::SetTextMaterial(const Loomwick::ColorPaletteCore::TextMaterial& material) {
  material.ApplyTo(*itemAmount);
}

void RewardView::AdaptLabels() {
  const Engine::Rectangle* rectangle = RectTransform();
  if (!rectangle) return;
  for (const auto& adapter : labelAdapters)
    adapter->Adapt(*rectangle);
}

Engine::Tween RewardView::MultiplyAmountWithAnimation(const Metagame::BaseReward& reward, int multiplier,
                                                      float duration, bool showMultiplyTextAnimation) {
  // Uses the first entry alone; at() throws if the reward is empty.
  const auto& [id, amount] = reward.RewardContents.at(0);
  Engine::Tween sequence = Engine::Sequence();
  if (showMultiplyTextAnimation) {
    auto& popUp = Engine::Instantiate<MultipliedRewardsAnimation>(multipliedRewardsAnimation, &Object());
    // Hidden until its tween starts and switches it on.
    popUp.Object().SetActive(false);
    // The pop-up takes one second whatever the duration is; with the pause of 0.2 the amount
    // starts to change after 1.2 seconds.
    sequence.Append(popUp.PlayAnimation(multiplier, 1))
        .AppendCallback(&popUp, [object = &popUp.Object()] { Engine::Destroy(object); })
        .AppendInterval(0.2f);
  }
  // An amount of 50 and a multiplier of 3 give a reward of 150, and the old 50 goes along with it
  // to the animation.
  const Metagame::BaseReward multiplied{{{id, amount * multiplier}}};
  return sequence.Append(Metagame::InventoryManager::Current()->GetAmountForRewardedFormattedAnimation(
      multiplied, *itemAmount, amount, duration));
}

}  // namespace Screens
