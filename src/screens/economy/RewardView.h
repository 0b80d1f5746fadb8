/*
 * Shows one reward as a picture with an amount beside it. SetupView fills the view from a reward
 * and is virtual, so a special reward can present itself in its own way. The amount is scaled
 * rather than laid out anew: Update runs the label adapters each frame, so the words follow a
 * rectangle that changes size after setup.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/flow/Task.h"
#include "engine/motion/Tween.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"
#include "metagame/rewards/BaseReward.h"
#include "metagame/rewards/IRewardView.h"

namespace Loomwick::ColorPaletteCore {
struct TextMaterial;
}

namespace Screens {

class RewardViewLabelAdapter;

// A reward's icon and amount. It fills whatever size its rectangle is given.
class RewardView : public Engine::Component, public Metagame::IRewardView {
 public:
  // The reward's own view, set up and stretched over the parent's rectangle.
  static RewardView& Show(const Metagame::BaseReward& reward, Engine::SceneObject& parent);

  Engine::Ref<Engine::Picture> itemImage;
  Engine::Ref<Engine::Label> itemAmount;
  Engine::ObjectTemplate multipliedRewardsAnimation;
  // They scale the groups that hold the words; the picture needs none, as it is anchored to shares
  // of the view.
  std::vector<Engine::Ref<RewardViewLabelAdapter>> labelAdapters;

  Engine::SceneObject& Transform() const override { return Object(); }
  void SetupView(const Metagame::BaseReward& reward) override;
  void SetupAmount(const Metagame::BaseReward& reward);
  void SetTextFontSize(float size);
  void SetTextMaterial(const Loomwick::ColorPaletteCore::TextMaterial& material);
  void SetAmountOnLanguageChange(const std::string& amount) { itemAmount->text = amount; }
  void AdaptLabels();
  Engine::Tween MultiplyAmountWithAnimation(const Metagame::BaseReward& reward, int multiplier,
                                            float duration, bool showMultiplyTextAnimation);

  void Update() override { AdaptLabels(); }

 private:
  // Takes its own copy of the reward, since a task can outlast the object that the caller passed
  // by reference.
  Engine::Task<void> SetupWhenLoaded(Metagame::BaseReward reward);
};

}  // namespace Screens
