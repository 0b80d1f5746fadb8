/*
 * Stacks the rows in a scrolling list and keeps the player's row in sight. On each scroll and late
 * in each frame, the player's row is compared with the bars at the two edges, and its content is
 * moved into a bar or back. The row's own rectangle stays in the list and so goes on marking the
 * true position.
 */
#include "liveops/tournament/views/TournamentWebView.h"

#include <algorithm>

#include <utility>

namespace LiveOps::Tournament {

using Engine::Place;

Place TournamentWebView::PlaceOfRow(bool fromTop, float distance) {
  Place place = fromTop ? Place::Top(RowHeight, distance) : Place::Bottom(RowHeight, distance);
  // Negative because it is taken off the stretched width: 20 on each side, 40 in all.
  place.size.x = -2 * SideMargin;
  return place;
}

// The list may move after this component has had its turn in the frame.
void TournamentWebView::OnStart() {
  scrollRect->onScroll.Add(this, [this](Engine::Vector2) { FollowScrolling(); });
}

void TournamentWebView::OnEnable() {
  if (scrollRect) ResetView();  // on a living object it wakes before it is wired
}

void TournamentWebView::Append(TournamentLeaderboardEntry& row) {
  // The first row starts at 18 and the second at 18 + 130 = 148, which makes the content 148 + 112
  // + 18 = 278 high.
  const float top = RowGap + static_cast<float>(_rows.size()) * (RowHeight + RowGap);
  row.rectTransform->Put(PlaceOfRow(true, top));
  scrollRect->content->SetHeight(top + RowHeight + RowGap);
  _rows.emplace_back(row);
}

TournamentWebView::Rows TournamentWebView::Clear() {
  ResetView();
  // Content that sits in a bar goes home first, so that each row is given back whole.
  for (const auto& row : _rows)
    row->PutContentInto(*row->rectTransform);
  return std::exchange(_rows, {});
}

void TournamentWebView::ResetView() {
  scrollRect->StopMovement();
  scrollRect->content->SetAnchoredPosition({});
}

void TournamentWebView::FollowScrolling() {
  const auto player = std::ranges::find_if(_rows, [](const auto& row) { return row->IsPlayer(); });
  // Without a player's row in the list, both bars stay as they are.
  if (player != _rows.end()) PositionPlayerEntry(**player);
}

void TournamentWebView::PositionPlayerEntry(TournamentLeaderboardEntry& row) const {
  // Measured on the row and not on its content, which may be sitting in a bar already.
  const float y = row.rectTransform->WorldBounds().y;
  if (y >= topBar->WorldBounds().y) return row.PutContentInto(*topBar);
  row.PutContentInto(y <= botBar->WorldBounds().y ? *botBar : *row.rectTransform);
}

}  // namespace LiveOps::Tournament
