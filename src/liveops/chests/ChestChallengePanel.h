/*
 * Declares a popup with two alternative contents, one for each chest, and the texts and timing
 * they use. Callers hand EnablePanel a key and a chest together, and the key decides which part is
 * filled.
 */
#pragma once

#include <string>
#include <utility>

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Metagame {
class IChestDataManager;
}

namespace LiveOps {

// Says what is missing until a chest opens.
class ChestChallengePanel final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr const char* StarChestTitle = "lwk_chests_star_chest_title";
  static constexpr const char* LevelChestTitle = "lwk_chests_level_chest_title";
  // The collected amount comes first, then the required one. The chest's home button formats its
  // own text with this too, so a change shows in both places.
  static constexpr const char* CollectedAmountFormat = "{0}/{1}";
  static constexpr const char* LevelChestDescriptionKey = "lwk_chests_level_chest_description";
  // Its {0} takes the number of levels still missing, as the localized text's argument does.
  static constexpr const char* LevelChestDescriptionFallback =
      "Complete more <color=#DF8EFF>{0}</color> levels to open!";
  static constexpr const char* MRecBanReason = "chest_popup";
  static constexpr float AnimationDuration = 0.2f;

  Engine::Ref<Engine::SceneObject> starChestParent, levelChestParent;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> title, levelChestDescription;
  Engine::Ref<Engine::Button> closeButton, continueButton;
  Engine::Ref<Engine::Picture> starChestProgressBarImage;
  Engine::Ref<Engine::Label> starChestProgressText;

  void OnCreate() override;
  void OnBackButtonPressed() override { Close(); }
  // With a known key the chest is dereferenced, so it must not be null.
  void EnablePanel(const std::pair<std::string, Metagame::IChestDataManager*>& keyAndChest);

 private:
  void ShowStarChest(const Metagame::IChestDataManager& chest);
  void ShowLevelChest(const Metagame::IChestDataManager& chest);
  void Close();

  // One ban for the panel's whole life: adding and removing must name the same one.
  const Ads::AdVisibilityBan _mrecVisibilityBan{MRecBanReason};
};

}  // namespace LiveOps
