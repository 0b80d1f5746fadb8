#include "kit/Register.h"

#include "engine/objects/Templates.h"
#include "kit/ConfirmationPrompt.h"

namespace Kit {

void Register() {
  Engine::Templates::Register(ConfirmationPromptTemplate);
}

}  // namespace Kit
