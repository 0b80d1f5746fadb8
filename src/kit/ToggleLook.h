#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Toggle.h"
#include "kit/Colors.h"

namespace Kit {

// What a toggle changes beside its pictures: the colour of its text, and a knob that slides over.
class ToggleLook final : public Engine::Widget {
 public:
  Engine::Ref<Engine::Label> label;
  Color on = White, off = Quiet;
  Engine::Ref<Engine::SceneObject> icon;  // a little larger while on
  Engine::Ref<Engine::Rectangle> knob;
  float knobWay = 0;  // how far right of its place it stands while on, and left of it while off

  void BeforeDraw(bool interactable) override;

 private:
  float _share = -1;  // 1: on; below 0: not shown yet
};

}  // namespace Kit
