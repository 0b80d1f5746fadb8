#pragma once

#include <vector>

#include "engine/motion/Tween.h"

namespace Engine {

// Short forms for what a scene object can do. All times are in seconds, all angles in degrees. The tween's
// target is the object. For interface rectangles, pictures and labels see Views.h.

// --- position: in the world, or in its parent ---
Tween Move(SceneObject& object, Vector3 to, float seconds);
Tween MoveX(SceneObject& object, float to, float seconds);
Tween MoveY(SceneObject& object, float to, float seconds);
Tween MoveZ(SceneObject& object, float to, float seconds);
Tween MoveLocal(SceneObject& object, Vector3 to, float seconds);
Tween MoveLocalX(SceneObject& object, float to, float seconds);
Tween MoveLocalY(SceneObject& object, float to, float seconds);

// Hops to a place in `jumps` arcs of the given height.
Tween Jump(SceneObject& object, Vector3 to, float height, int jumps, float seconds);

// From where it is smoothly through all points (Catmull-Rom), at the same speed everywhere.
Tween MoveAlong(SceneObject& object, std::vector<Vector3> points, float seconds);

// --- scale ---
Tween Scale(SceneObject& object, float to, float seconds);
Tween Scale(SceneObject& object, Vector3 to, float seconds);
Tween ScaleX(SceneObject& object, float to, float seconds);

// --- rotation in its parent: as the numbers say, also beyond 360 degrees, or the short way round ---
Tween Rotate(SceneObject& object, float to, float seconds);
Tween Rotate(SceneObject& object, Vector3 to, float seconds);
Tween RotateShortWay(SceneObject& object, float to, float seconds);

// --- trembling around where it is; it adds to other motions and ends where it began ---
struct Shaking {
  int vibrato = 10;       // swings a second
  float randomness = 90;  // how far the direction may stray at each swing; 0: straight back and forth
  bool fadeOut = true;
};
Tween ShakePosition(SceneObject& object, float seconds, Vector3 strength, Shaking how = {});

// One blow that swings out. `elasticity`: how far it swings back beyond its place, from 0 to 1.
Tween PunchScale(SceneObject& object, Vector3 blow, float seconds, int vibrato = 10, float elasticity = 1);

}  // namespace Engine
