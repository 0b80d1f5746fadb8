/*
 * A row that is pressed to do something rather than to change a value. It reports the entry itself
 * as its value, so the inherited Save passes the entry to SaveValue and then calls the change
 * callback. Derived rows can replace this in OnButtonClicked.
 */
#pragma once

#include "screens/settings/views/SettingsValueEntryGO.h"

namespace Screens {

class SettingsActionEntryGO : public SettingsValueEntryGO<Presentation::SettingsEntryAbstract*> {
 public:
  Engine::Ref<Engine::SceneObject> arrow;

  Presentation::SettingsEntryAbstract* GetCurrentValue() const override { return Entry; }

 protected:
  void SetInteractable(bool interactable) override { btn->SetInteractable(interactable); }
  void Setup() override;
  void RefreshValue() override {}
  virtual void OnButtonClicked() { Save(); }
};

// With a mark that asks for attention.
class SettingsActionWithIndicatorEntryGO final : public SettingsActionEntryGO {
 public:
  Engine::Ref<Engine::Picture> indicatorIcon;

  // Switches the whole object of the icon, not just its picture.
  void SetIndicatorVisibility(bool visible) const { indicatorIcon->Object().SetActive(visible); }
  void SetIndicatorSprite(const Engine::Image& sprite) const { indicatorIcon->image = sprite; }
};

}  // namespace Screens
