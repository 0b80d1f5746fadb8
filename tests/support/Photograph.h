#pragma once

#include <string>

#include "support/Stage.h"

// Pictures of what tests see, for whoever wants to look: TRAY_PICTURES names their folder. Without it nothing
// is saved and no time passes. For an EventGame, TRAY_PROFILE chooses the screen and the language.
bool TakesPhotographs();
void Photograph(Stage& stage, const std::string& name, double afterSeconds = 0);
