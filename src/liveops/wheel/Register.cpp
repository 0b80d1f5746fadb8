/*
 * Ties the wheel's properties and its two template names to the functions that build the
 * controller and the home button.
 */
#include "liveops/wheel/Register.h"

#include "liveops/look/AddEvent.h"
#include "liveops/wheel/FortuneWheelProperties.h"
#include "liveops/wheel/look/FortuneWheelLook.h"

namespace LiveOps {

void RegisterWheel() {
  AddEvent<FortuneWheelProperties>(
      {.name = "Wheel",
       .templates = {{"FortuneWheelController", Look::BuildFortuneWheelController},
                     {"FortuneWheelButton", Look::BuildFortuneWheelButton}}});
}

}  // namespace LiveOps
