#pragma once

#include "liveops/views/ChallengeActivatorPanel.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// Introduces the week's theme. To be shown to a player who has the level is to activate the week.
class WeeklyChallengeViewActivator final : public ChallengeActivatorPanel {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title, description;
  Engine::Ref<Engine::Picture> challengeBanner, challengeImage, collectableImage;

  void SetUp() override;

 protected:
  void OnBeforeShow() override { SetUp(); }

 private:
  void ShowTheme();
};

}  // namespace LiveOps
