#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/objects/Scenes.h"
#include "engine/ui/Button.h"
#include "presentation/common/PanelWithBackground.h"

namespace Examples {

// How a panel is written: what it does stands in its class, how it looks in its template. Copy this one to
// begin a new panel.
class PanelExample final : public LoomwickCommon::Panels::PanelWithBackground {
 public:
  Engine::Ref<Engine::Button> close, play, video;
  Engine::CallbackList<> onPlay, onVideo;

  void OnCreate() override;
};

extern const Engine::ObjectTemplate PanelExampleTemplate;

void BuildPanelExampleScene(Engine::SceneObject& (*make)(std::string name));

}  // namespace Examples
