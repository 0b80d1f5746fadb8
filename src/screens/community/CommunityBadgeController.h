#pragma once

#include <string>

#include "engine/ui/Label.h"

namespace Screens {

// The number on a tab of the footer.
class CommunityBadgeController final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> badgeHolder;
  Engine::Ref<Engine::Label> amount;

  void ChangeAmount(int total) { ChangeAmount(total, total > 0); }
  void ChangeAmount(int total, bool enable) {
    amount->SetText(std::to_string(total));
    badgeHolder->SetActive(enable);
  }
};

}  // namespace Screens
