#pragma once

#include <vector>

#include "ads/AdVisibilityBan.h"
#include "engine/ui/Button.h"
#include "liveops/river/board/RiverAdventureBot.h"
#include "liveops/river/board/RiverAdventureScroll.h"
#include "liveops/river/views/RiverAdventureFooterIsland.h"
#include "liveops/views/AChallengeFooter.h"

namespace LiveOps {

class RiverAdventureController;

// Below the booster panel: a strip of the river with the player's token, or the invitation to start.
class RiverAdventureFooter final : public AChallengeFooter<RiverAdventureController> {
 public:
  Engine::Ref<RiverAdventureBot> botToken;
  Engine::Ref<Engine::Button> buttonDependingOnState;
  Engine::Ref<RiverAdventureScroll> scroller;
  Engine::Ref<Engine::Rectangle> pending;  // the page before the first section
  std::vector<Engine::Ref<RiverAdventureFooterIsland>> listOfIslands;

  void Initialize(RiverAdventureController& controller) override;
  void BeforeShowPanel() override { Setup(); }
  void AfterShowPanel() override { Setup(); }
  void AfterClosePanel() override;
  void Update() override;

 private:
  static constexpr int NoAdventure = -1;

  void Setup();
  int PlayersIsland() const;
  void ProgressView();
  void OnPressed();

  const Ads::AdVisibilityBan _footerBan{"River Adventure BoosterPanel footer"};
  int _currentIndex = NoAdventure;
  bool _isUp = false;
};

}  // namespace LiveOps
