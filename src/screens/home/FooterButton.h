#pragma once

#include <vector>

#include "engine/objects/Component.h"

namespace Screens {

// The look of one tab of the footer.
class FooterButton final : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> highlight;
  std::vector<Engine::Ref<Engine::SceneObject>> dividersToDisable;  // shared with its neighbours

  void OnHighlight() { Show(true); }
  void OnDeselect() { Show(false); }

 private:
  void Show(bool selected) {
    highlight->SetActive(selected);
    for (const auto& divider : dividersToDisable)
      divider->SetActive(!selected);
  }
};

}  // namespace Screens
