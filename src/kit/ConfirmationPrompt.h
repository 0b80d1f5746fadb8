#pragma once

#include "engine/objects/ObjectTemplate.h"

namespace Kit {

// The game's look of a Modals::QzConfirmationPrompt. Its parent is as large as the screen.
extern const Engine::ObjectTemplate ConfirmationPromptTemplate;

}  // namespace Kit
