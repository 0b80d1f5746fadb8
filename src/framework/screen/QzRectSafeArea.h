#pragma once

#include <memory>

#include "engine/objects/Component.h"

namespace Quillon {

class AQzRectSafeAreaBehavior;

// Keeps its panel clear of notches and, if wanted, of the footer's banner.
class QzRectSafeArea final : public Engine::Component {
 public:
  bool compensateForFooter = false;
  bool compensateForTopNotch = true;
  bool compensateForBottomNotch = true;

  void CompensateForNotches();  // again, after the screen has changed

  void OnCreate() override;
  void OnEnable() override;
  void OnStart() override { CompensateForNotches(); }
  void OnDisable() override;

 private:
  void OnFooterHeightChanged(int footerHeight);

  std::shared_ptr<AQzRectSafeAreaBehavior> _behavior;
};

}  // namespace Quillon
