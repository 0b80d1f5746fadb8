/*
 * Keeps a list of rows in step with the controller's requests. OnStart subscribes first and then
 * makes rows for the requests that already exist; later events add, refresh or remove single rows
 * through the map.
 */
#include "screens/community/testviews/LiveRequestListGameView.h"

namespace LiveRequestsSystem {

void LiveRequestListGameView::OnStart() {
  Controller->OnRequestCreatedEvent.Add(this, &LiveRequestListGameView::OnRequestCreated);
  Controller->OnRequestUpdatedEvent.Add(this, &LiveRequestListGameView::OnRequestUpdated);
  Controller->OnRequestDeletedEvent.Add(this, &LiveRequestListGameView::OnRequestDeleted);
  Controller->OnCoinsAdded.Add(
      this, [this] { CoinsText->SetText(std::to_string(Controller->D_GetEarnedCoins())); });
  // These requests were created before the subscription, so their rows are made by calling the
  // handler directly.
  for (const RequestPtr& request : Controller->BotRequests())
    OnRequestCreated(request);
}

void LiveRequestListGameView::OnRequestCreated(const RequestPtr& request) {
  auto& row = Engine::Instantiate<LiveRequestGameView>(RequestPrefab, Root);
  _gameViewsByRequest[request] = row;
  row.Initialise(*Controller, request);
}

void LiveRequestListGameView::OnRequestUpdated(const RequestPtr& request) {
  if (const auto row = _gameViewsByRequest.find(request); row != _gameViewsByRequest.end())
    row->second->UpdateLayout();
}

void LiveRequestListGameView::OnRequestDeleted(const RequestPtr& request) {
  // Taking the entry out of the map leaves no reference to a destroyed row; an unknown request
  // changes nothing.
  if (const auto row = _gameViewsByRequest.extract(request)) Engine::Destroy(&row.mapped()->Object());
}

}  // namespace LiveRequestsSystem
