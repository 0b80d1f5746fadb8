#pragma once

#include "engine/draw/Stroke.h"

namespace Engine {

// Draws what lies in `area` of a turned picture or of triangles. Pixman is several times slower at the first
// and has no textures for the second.
void DrawSlanted(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area);

}  // namespace Engine
