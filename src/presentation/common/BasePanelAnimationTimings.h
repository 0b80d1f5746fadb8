#pragma once

#include "presentation/common/AConfigurationScriptable.h"

namespace LoomwickCommon::Panels {

// Default durations of all panels, in seconds.
struct BasePanelAnimationTimings : Presentation::AConfigurationScriptable {
  float fadeInPopupDuration = 0.2f;
  float moveUiElementDuration = 0.2f;  // slides, scaling and the fade of backgrounds
};
BOOST_DESCRIBE_STRUCT(BasePanelAnimationTimings, (Presentation::AConfigurationScriptable),
                      (fadeInPopupDuration, moveUiElementDuration))

}  // namespace LoomwickCommon::Panels
