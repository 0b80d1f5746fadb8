#pragma once

#include <string>
#include <vector>

#include "engine/motion/Animator.h"
#include "engine/ui/Picture.h"

namespace Screens {

// One build of chest with its motions; any drawing that has its parts fits on it. It moves in real time.
class ChestArmature final : public Engine::Component {
 public:
  Engine::Ref<Engine::Animator> animator;
  std::vector<Engine::Ref<Engine::Picture>> parts;  // each named after its group in the drawing

  void Wear(const Engine::Image& drawing) {
    for (const auto& part : parts)
      part->image = Engine::Image::Load(drawing.Name() + "#" + part->Name());
  }
  void PlayOnce(const std::string& animation) { Play(animation, 1); }
  void Loop(const std::string& animation) { Play(animation, 0); }
  void Hide() { Object().SetActive(false); }

 private:
  void Play(const std::string& animation, int times) {
    Object().SetActive(true);
    animator->Play(animation, times);
  }
};

}  // namespace Screens
