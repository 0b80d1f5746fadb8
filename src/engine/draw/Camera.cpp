/*
 * Turns screen points into world points and back by one measure, the size of what is visible at a
 * distance, which grows in proportion to it. Cameras enter a list when enabled, and the longest
 * enabled one is the main camera.
 */
#include "engine/draw/Camera.h"

#include <numbers>

#include "engine/base/Run.h"
#include "engine/draw/Screen.h"

namespace Engine {
namespace {

struct Cameras {
  std::vector<Camera*> active;
};
RunLocal<Cameras> cameras;

}  // namespace

Camera* Camera::Main() {
  return cameras->active.empty() ? nullptr : cameras->active.front();
}

void Camera::OnEnable() {
  cameras->active.push_back(this);
}
void Camera::OnDisable() {
  std::erase(cameras->active, this);
}

float Camera::Aspect() const {
  Vector2 size = Screen::Size();
  return aspect.value_or(size.x / size.y);
}

Vector2 Camera::WorldSizeAt(float distance) const {
  // Dividing by 360 halves the angle and makes it radians: 60 degrees at distance 10 show 20 *
  // tan(30°), about 11.5.
  float height = 2 * distance * std::tan(fieldOfView * std::numbers::pi_v<float> / 360);
  return {height * Aspect(), height};
}

Vector3 Camera::WorldToScreen(Vector3 point) const {
  Vector3 away = point - Object().Position();
  // Needs a distance other than zero, by which x and y are divided; behind the camera they come
  // out mirrored.
  Vector2 seen = WorldSizeAt(away.z), screen = Screen::Size();
  return {(away.x / seen.x + 0.5f) * screen.x, (away.y / seen.y + 0.5f) * screen.y, away.z};
}

Vector3 Camera::ScreenToWorld(Vector2 point, float distance) const {
  Vector2 seen = WorldSizeAt(distance), screen = Screen::Size();
  Vector3 away{(point.x / screen.x - 0.5f) * seen.x, (point.y / screen.y - 0.5f) * seen.y, distance};
  return Object().Position() + away;
}

Ray Camera::ScreenToRay(Vector2 point) const {
  Vector3 direction = ScreenToWorld(point, 1) - Object().Position();
  return {ScreenToWorld(point, nearDistance), direction / direction.Length()};
}

}  // namespace Engine
