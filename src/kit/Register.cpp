/*
 * Registers what is later found by name or template: two names for one coin sprite in texts, the
 * prompt and the mascot, and a start step that installs TapAnswer after the first scene.
 */
#include "kit/Register.h"

#include "engine/base/Run.h"
#include "engine/objects/Templates.h"
#include "engine/ui/TextBlock.h"
#include "kit/ConfirmationPrompt.h"
#include "kit/Mascot.h"
#include "kit/TapAnswer.h"

namespace Kit {

void Register() {
  Engine::RegisterTextSprite("0", "icons/coin");
  Engine::RegisterTextSprite("coin", "icons/coin");
  Engine::Templates::Register(ConfirmationPromptTemplate);
  Engine::Templates::Register(MascotTemplate);
  Engine::Run::Current().AddStep({Engine::StartPhase::AfterFirstScene, "taps", TapAnswer::Install});
}

}  // namespace Kit
