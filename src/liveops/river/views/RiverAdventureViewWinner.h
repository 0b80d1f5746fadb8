#pragma once

#include "engine/ui/Button.h"
#include "liveops/river/board/RiverAdventureBot.h"
#include "metagame/rewards/BaseReward.h"
#include "presentation/common/PanelWithBackground.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace LiveOps {

class RiverAdventureController;

// The finish: the prize, and those who share it.
class RiverAdventureViewWinner final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  static constexpr int PrizeCoins = 1000;
  static int ShareOf(int finalists);

  Engine::Ref<RiverAdventureController> controller;
  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<Engine::Label> coinsText;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> shareAmountText;
  Engine::Ref<Engine::SceneObject> tokenHolder;
  Engine::Ref<RiverAdventureBot> playerToken;
  Engine::ObjectTemplate playerTokenPrefab;
  Metagame::BaseReward coinsReward;  // its amount is not read

  void OnCreate() override;
  void ShowAndReward(const RiverTokens& bots);  // the player's first; pays before it returns

 private:
  void ShowFinalists(const RiverTokens& bots);
  void ClearBots();
  Engine::Routine Appear();
  Engine::Routine Collect();

  Metagame::Rewards _prize;
  RiverTokens _spawnedBots;
};

}  // namespace LiveOps
