#pragma once

#include "engine/draw/Stroke.h"

namespace Engine {

// Draws what a fill or a picture has within `area`, eight pixels at a time.
void Blend(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area);

}  // namespace Engine
