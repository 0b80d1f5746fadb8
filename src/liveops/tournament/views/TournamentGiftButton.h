/*
 * Keeps a tooltip and a description of rewards, and on a click opens that tooltip at this gift.
 */
#pragma once

#include "engine/ui/Button.h"
#include "liveops/tournament/views/TournamentTooltip.h"

namespace LiveOps::Tournament {

// The gift of a row, beside a Button.
class TournamentGiftButton final : public Engine::Component {
 public:
  void OnCreate() override {
    Need<Engine::Button>().onClick.Add(this, &TournamentGiftButton::ShowTooltipHere);
  }
  // Must come before the first click, as ShowTooltipHere uses the tooltip unchecked.
  // TournamentLeaderboardEntry::ApplyData calls it whenever it fills a row.
  void SetDescription(TournamentTooltip* tooltip, TooltipDescriptions description) {
    _tournamentTooltip = tooltip;
    _description = std::move(description);
  }
  void ShowTooltipHere() { _tournamentTooltip->ShowTooltip(Need<Engine::Rectangle>(), _description); }

 private:
  Engine::Ref<TournamentTooltip> _tournamentTooltip;
  TooltipDescriptions _description;
};

}  // namespace LiveOps::Tournament
