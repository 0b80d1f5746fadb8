/*
 * Holds the widgets of the main panel, which refreshes itself before it is shown and whenever the
 * controller updates its views.
 */
#pragma once

#include <array>

#include "liveops/views/ChallengeMainPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The three chests, each at the end of its bar.
class GemChallengeViewMain final : public ChallengeMainPanel {
 public:
  static constexpr const char* HowManyLeftKey = "lwk_ch_gems_how_many_left_description";
  static constexpr const char* HowManyLeftFallback = "Collect {0} more gems to unlock the next reward!";

  // The look fills this by position, so the order of the members matters. The image and the
  // claimed mark take turns.
  struct TierRow {
    Engine::Ref<Engine::Picture> fillBar;
    Engine::Ref<Engine::Label> count;
    Engine::Ref<Engine::SceneObject> image, claimedMark;
  };

  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> howManyLeftText;
  std::array<TierRow, 3> rows;  // bronze, silver, gold

  void UpdateMainPanel();

 protected:
  void OnBeforeShow() override { UpdateMainPanel(); }
};

}  // namespace LiveOps
