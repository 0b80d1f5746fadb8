#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"
#include "liveops/tournament/views/TournamentLeaderboardEntry.h"

namespace LiveOps::Tournament {

// The scrolling list. The player's row clings to the edge over which it would leave.
class TournamentWebView final : public Engine::Component {
 public:
  using Rows = std::vector<Engine::Ref<TournamentLeaderboardEntry>>;

  static constexpr float RowHeight = 112, RowGap = 18, SideMargin = 20;

  Engine::Ref<Engine::ScrollView> scrollRect;
  Engine::Ref<Engine::Rectangle> topBar, botBar;  // each as large as a row
  Engine::Ref<TournamentTooltip> tournamentTooltip;

  static Engine::Place PlaceOfRow(bool fromTop, float distance);

  void OnStart() override;
  void OnEnable() override;
  void LateUpdate() override { FollowScrolling(); }

  Engine::SceneObject& EntriesHolder() const { return scrollRect->content->Object(); }
  void Append(TournamentLeaderboardEntry& row);  // a filled one, below the holder
  Rows Clear();                                  // gives those that it had
  void ResetView();

 private:
  void FollowScrolling();
  void PositionPlayerEntry(TournamentLeaderboardEntry& row) const;

  Rows _rows;
};

}  // namespace LiveOps::Tournament
