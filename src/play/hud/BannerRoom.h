#pragma once

#include "engine/objects/Component.h"

namespace Play {

// Lets the SafeArea beside it leave room for the footer banner only while the player can get one.
class BannerRoom final : public Engine::Component {
 public:
  void Update() override;
};

}  // namespace Play
