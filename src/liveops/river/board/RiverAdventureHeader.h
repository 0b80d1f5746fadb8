#pragma once

#include "engine/motion/Tween.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

// The texts above the river.
class RiverAdventureHeader final : public Engine::Component {
 public:
  using Text = Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro>;

  Text levelText, playerText, descriptionText, lossDescriptionText;
  Engine::Ref<Engine::SceneObject> levelsObj, playersObj;
  int playersAmount = 0;

  void ShowLoss(bool lost);  // its text takes the place of the description and the counters
  void SeLevelText(int level);
  void SetPlayersText(int players);
  void AnimatePlayersText(int currentPlayers);

 private:
  void ShowPlayers(int players);

  Engine::Tween _counting;
};

}  // namespace LiveOps
