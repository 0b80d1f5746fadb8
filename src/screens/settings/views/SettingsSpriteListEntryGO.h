/*
 * A row whose value is an index into the entry's sprites. Loading and pressing both go through
 * ShowSprite, which sets _index and the picture, and Save then reads the index through
 * GetCurrentValue.
 */
#pragma once

#include "screens/settings/views/SettingsValueEntryGO.h"

namespace Screens {

// Each press shows the next picture.
class SettingsSpriteListEntryGO : public SettingsValueEntryGO<int> {
 public:
  Engine::Ref<Engine::Picture> img;

  int GetCurrentValue() const override { return _index; }

 protected:
  void SetInteractable(bool interactable) override { btn->SetInteractable(interactable); }
  void Setup() override { btn->onClick.AddOnce(this, &SettingsSpriteListEntryGO::OnSpriteClicked); }
  void RefreshValue() override { ShowSprite(ValueEntry().LoadValue()); }
  virtual void OnSpriteClicked();

 private:
  void ShowSprite(int index);

  int _index = 0;
};

}  // namespace Screens
