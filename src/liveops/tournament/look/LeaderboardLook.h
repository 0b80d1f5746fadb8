#pragma once

#include "kit/Kit.h"
#include "liveops/tournament/views/TournamentWebView.h"

namespace LiveOps::Tournament::Look {

inline constexpr const char* TitleKey = "lwk_ch_tournament_title";

// The podium before its crowd, above a panel that reaches down to the screen's lower edge.
struct Stadium {
  Engine::Ref<Engine::Rectangle> column;  // 1080 wide, clear of the notch
  Engine::Ref<Kit::Solid> panel;
  Engine::Ref<Engine::Label> time;
};
Stadium AddStadium(Kit::Parent screen);
// The dark area of the list, with that much room below it.
Kit::Solid& AddListWell(const Stadium& stadium, float roomBelow = 0);

TournamentWebView& AddLeaderboard(Kit::Parent parent);  // fills it
extern const Engine::ObjectTemplate RowTemplate;

Kit::Icon GiftOfRank(int rank);  // from 1; 4 is that of the top ten

}  // namespace LiveOps::Tournament::Look
