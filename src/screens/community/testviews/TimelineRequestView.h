#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Label.h"
#include "screens/community/LiveRequestController.h"

namespace LiveRequestsSystem {

// The bar of one request on the testers' timeline.
class TimelineRequestView final : public Engine::Component {
 public:
  RequestPtr request;
  std::vector<Engine::Ref<Engine::Rectangle>> EventMarkerWidgets;  // one for each answer
  Engine::Ref<Engine::Label> Text;

  void Shutdown() {
    for (const auto& marker : EventMarkerWidgets)
      Engine::Destroy(&marker->Object());
  }
};

}  // namespace LiveRequestsSystem
