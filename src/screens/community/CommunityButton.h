#pragma once

#include "engine/ui/Picture.h"
#include "engine/ui/Toggle.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

// The button over the footer's community tab: until the community is unlocked it only says when that will be.
class CommunityButton final : public Engine::Component {
 public:
  static constexpr const char* UnlockLevelKey = "lwk_community_unlock_level";
  static constexpr const char* UnlockLevelFallback = "Unlocks after level {0}";

  Engine::Ref<Engine::Toggle> toggle;
  Engine::Ref<Engine::SceneObject> communityToolkit;  // the hint's bubble
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> unlockLevelText;
  Engine::Ref<Engine::Picture> communityImage;

  void OnCreate() override;
  void OnEnable() override;
  void TryOpenCommunity();
};

}  // namespace Screens
