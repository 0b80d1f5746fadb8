#pragma once

#include <vector>

#include "liveops/contest/ContestFooter.h"
#include "liveops/river/RiverAdventureController.h"
#include "liveops/river/board/RiverAdventureBot.h"
#include "liveops/river/board/RiverAdventureScroll.h"
#include "liveops/river/views/RiverAdventureFooterIsland.h"

namespace LiveOps {

// Below the booster panel: a strip of the river with the player's token, or the invitation to start.
class RiverAdventureFooter final : public ContestFooter<RiverAdventureController> {
 public:
  Engine::Ref<RiverAdventureBot> botToken;
  Engine::Ref<RiverAdventureScroll> scroller;
  Engine::Ref<Engine::Rectangle> pending;  // the page before the first section
  std::vector<Engine::Ref<RiverAdventureFooterIsland>> listOfIslands;

  RiverAdventureFooter() : ContestFooter("River Adventure BoosterPanel footer") {}

  void AfterShowPanel() override { Setup(); }

 protected:
  void ShowState() override;
  bool IsOutdated() const override { return _currentIndex != PlayersIsland(); }
  void OnPressed() override;

 private:
  static constexpr int NoAdventure = -1;

  int PlayersIsland() const;
  void ProgressView();

  int _currentIndex = NoAdventure;
};

}  // namespace LiveOps
