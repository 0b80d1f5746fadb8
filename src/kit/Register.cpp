#include "kit/Register.h"

#include "engine/objects/Templates.h"
#include "engine/ui/TextBlock.h"
#include "kit/ConfirmationPrompt.h"
#include "kit/Mascot.h"

namespace Kit {

void Register() {
  Engine::RegisterTextSprite("0", "icons/coin");
  Engine::RegisterTextSprite("coin", "icons/coin");
  Engine::Templates::Register(ConfirmationPromptTemplate);
  Engine::Templates::Register(MascotTemplate);
}

}  // namespace Kit
