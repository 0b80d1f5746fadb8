/*
 * Declares the list component, which turns the controller's events into rows made from
 * RequestPrefab under Root.
 */
#pragma once

#include <map>

#include "engine/objects/ObjectTemplate.h"
#include "screens/community/testviews/LiveRequestGameView.h"

namespace LiveRequestsSystem {

// For testers: the simulated players' requests as a plain list.
class LiveRequestListGameView final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> Root;
  Engine::Ref<Engine::Label> CoinsText;
  Engine::Ref<LiveRequestController> Controller;
  Engine::ObjectTemplate RequestPrefab;

  void OnStart() override;

 private:
  void OnRequestCreated(const RequestPtr& request);
  void OnRequestUpdated(const RequestPtr& request);
  void OnRequestDeleted(const RequestPtr& request);

  // Leads from a request to its row, so an update redraws just that row and a deletion finds what
  // to destroy.
  std::map<RequestPtr, Engine::Ref<LiveRequestGameView>> _gameViewsByRequest;
};

}  // namespace LiveRequestsSystem
