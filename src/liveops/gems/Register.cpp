/*
 * Registers the gem challenge as an event, with its properties type and the templates that build
 * its controller and button.
 */
#include "liveops/gems/Register.h"

#include "liveops/gems/GemChallengeController.h"
#include "liveops/gems/look/GemsLook.h"
#include "liveops/look/AddEvent.h"

namespace LiveOps {

void RegisterGems() {
  AddEvent<GemChallengeProperties>(
      {.name = "Gems",
       .templates = {{"GemChallengeController", Look::BuildGemChallengeController},
                     {"GemChallengeButton", Look::BuildGemChallengeButton}},
       .galleryDate = "2026-03-05T12:00"});
}

}  // namespace LiveOps
