/*
 * Turns an image about its z axis a little further in each update.
 */
#include "presentation/common/RotateImageForEver.h"

#include "engine/base/Time.h"

namespace Presentation {

void RotateImageForEver::Update() {
  Engine::SceneObject& image = m_ImageRT->Object();
  Engine::Vector3 angles = image.LocalAngles();
  // The remainder keeps the angle within one turn, so it doesn't grow and lose precision: 350 + 20
  // becomes 10.
  angles.z = std::fmod(angles.z + m_RotationSpeed * Engine::Time::Delta(), 360.f);
  image.SetLocalAngles(angles);
}

}  // namespace Presentation
