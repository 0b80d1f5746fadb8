/*
 * The common base of the settings rows. Initialize is final and fixes the order of the steps,
 * while derived rows supply them: Setup for binding, RefreshValue for loading the stored value
 * into the control, SetInteractable for locking it. OnBeforeShow repeats the update, so changes
 * made elsewhere appear when the row is shown again.
 */
#pragma once

#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Picture.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"
#include "presentation/settings/SettingsEntryAbstract.h"

namespace Screens {

// Lets a caller fill a row without knowing its kind.
class ISettingsEntryView {
 public:
  virtual ~ISettingsEntryView() = default;
  virtual void Initialize(Presentation::SettingsEntryAbstract& aEntry) = 0;
};

// The row of one entry.
class SettingsEntryGO : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::LayoutItem>,
                        public ISettingsEntryView {
 public:
  Engine::Ref<Engine::Label> txtTitle;
  Engine::Ref<Engine::Picture> imgIcon;  // may be absent
  bool playSoundOnClick = true;

  void OnEnable() override;
  void OnDisable() override;

  void Initialize(Presentation::SettingsEntryAbstract& aEntry) final;
  virtual void OnBeforeShow() { UpdateUi(); }
  // Needs an entry; SetupTitle checks for one first.
  std::string Title() const { return Entry->Title(); }
  void SetVisible(bool visible) { Object().SetActive(visible); }

 protected:
  virtual void SetInteractable(bool interactable) = 0;
  virtual void Setup() = 0;  // binds the controls, once
  virtual void UpdateUi();
  virtual void RefreshValue() = 0;

  void SetupTitle();
  static void PlayClick();

  // Empty until Initialize.
  Engine::Ref<Presentation::SettingsEntryAbstract> Entry;
};

// A heading has no control to bind, lock or load, so these steps stay empty; title, colour and
// height still come from the base.
class SettingsHeaderEntryGO final : public SettingsEntryGO {
  void SetInteractable(bool) override {}
  void Setup() override {}
  void RefreshValue() override {}
};

}  // namespace Screens
