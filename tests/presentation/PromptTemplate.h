#pragma once

#include "engine/objects/ObjectTemplate.h"

// A confirmation prompt in the look of the game.
extern const Engine::ObjectTemplate PromptTemplate;
