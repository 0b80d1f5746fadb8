#pragma once

#include "engine/ui/Picture.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// Warns of the next level when that is a hard one.
class LevelBadgeView final : public Engine::Component {
 public:
  Engine::Ref<Engine::Picture> imgLevelBadge, hardSkullImage, extraHardSkullImage;
  Engine::Image sprHardBadge, sprExtraHardBadge;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> txtLevelBadge;

  void UpdateView();
};

}  // namespace Screens
