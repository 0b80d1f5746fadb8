/*
 * Works out how far the camera must stand back for a box to fit the free area both in height and
 * in width, and puts it there, centred on the box. Given a target, SetOffsetBasedOnUi then shifts
 * the camera vertically; it reads the position just set, so it has to come second.
 */
#include "play/CameraLevelFitter.h"

#include <numbers>

#include "engine/draw/Screen.h"

namespace Play {

using Engine::Vector3;

void CameraLevelFitter::MoveCameraToLevel(Engine::Camera& camera, const Engine::Bounds& bounds,
                                          float customAspectRatio, float padding,
                                          const Engine::SceneObject* target) {
  const Angles angles = GetPerspectiveCameraFovsInRad(camera, customAspectRatio);
  const Vector3 extents = bounds.Size() * 0.5f;
  // Half the size over the tangent of half the angle is the distance at which a side just fits;
  // the larger one fits both. For extents of 3 by 4 and tangents of 0.289 and 0.577, the width
  // needs 10.4 and the height 6.9, so 10.4 is taken.
  const float distance = std::max((1 + padding) * extents.y / std::tan(angles.vertical / 2),
                                  (1 + padding) * extents.x / std::tan(angles.horizontal / 2));
  // The camera looks straight at the board: its nearest face decides.
  const Vector3 pivot{bounds.Center().x, bounds.Center().y, bounds.min.z};
  camera.Object().SetPosition(pivot - Vector3(0, 0, distance));
  if (target) {
    SetOffsetBasedOnUi(camera, pivot.z, *target);
  }
}

CameraLevelFitter::Angles CameraLevelFitter::GetPerspectiveCameraFovsInRad(const Engine::Camera& camera,
                                                                           float customAspectRatio) {
  // The field of view is in degrees; dividing by 360 instead of 180 halves the angle as well.
  const float half = std::tan(camera.fieldOfView * std::numbers::pi_v<float> / 360);
  if (customAspectRatio > 0) {
    // The free area has the screen's full width, so only its height shrinks: a camera aspect of
    // 0.5 and a free one of 0.625 leave 0.8 of the height.
    const float free = camera.Aspect() / customAspectRatio * half;
    return {2 * std::atan(free), 2 * std::atan(free * customAspectRatio)};
  }
  return {2 * std::atan(half), 2 * std::atan(half * camera.Aspect())};
}

void CameraLevelFitter::SetOffsetBasedOnUi(Engine::Camera& camera, float depth,
                                           const Engine::SceneObject& target) {
  const float share = target.Position().y / Engine::Screen::Size().y;
  const float distance = std::abs(camera.Object().Position().z) - std::abs(depth);
  const float height = GetWorldSizeAtDistance(camera, distance).y;
  // The board moves against the camera: for a target at 0.6 of the screen's height the camera
  // sinks by a tenth of the visible height, and the board appears a tenth higher.
  camera.Object().SetPosition(camera.Object().Position() + Vector3(0, height * (0.5f - share)));
}

Engine::Vector2 CameraLevelFitter::GetWorldSizeAtDistance(const Engine::Camera& camera,
                                                          float distanceFromCamera) {
  return camera.WorldSizeAt(distanceFromCamera);
}

}  // namespace Play
