#pragma once

#include "engine/draw/Stroke.h"

namespace Engine {

// Draws what a stroke of triangles has within `area`.
void DrawTriangles(SDL_Surface& frame, const Stroke& stroke, const SDL_Rect& area);

}  // namespace Engine
