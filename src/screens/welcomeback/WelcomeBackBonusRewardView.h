#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace Metagame {
struct WelcomeBackBonusReward;
}

namespace Screens {

// One part of the gift: the reward's own view, or an icon and a text of the designer's choice.
class WelcomeBackBonusRewardView final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> container, customViewParent;
  Engine::Ref<Engine::Picture> iconImage;
  Engine::Ref<Engine::Label> amountText;

  void Setup(const Metagame::WelcomeBackBonusReward& part);
};

}  // namespace Screens
