/*
 * Fills a settings row from its entry. Initialize copies the look, lets the derived row bind its
 * controls in Setup and ends with UpdateUi, which can run again at any time to reload value,
 * title, enabled state and visibility. An enabled row also renews its title when the localization
 * is updated.
 */
#include "screens/settings/views/SettingsEntryGO.h"

#include "presentation/audio/LwkAudioManager.h"
#include "presentation/localization/LocalizationController.h"

namespace Screens {

using Brisoka::Localization::Core::LocalizationController;

void SettingsEntryGO::OnEnable() {
  LocalizationController::OnLocalizationUpdateEvent().Add(this, &SettingsEntryGO::SetupTitle);
}

void SettingsEntryGO::OnDisable() {
  LocalizationController::OnLocalizationUpdateEvent().Remove(this, &SettingsEntryGO::SetupTitle);
}

void SettingsEntryGO::Initialize(Presentation::SettingsEntryAbstract& aEntry) {
  Entry = aEntry;
  if (aEntry.alignment < 0 || aEntry.alignment > static_cast<int>(Engine::TextAlign::BottomRight))
    throw Engine::OutOfRangeError("The setting " + aEntry.recordName + " has no such alignment.");
  txtTitle->align = static_cast<Engine::TextAlign>(aEntry.alignment);
  txtTitle->color = aEntry.color;
  if (imgIcon) {
    imgIcon->image = aEntry.icon;
    // An entry without an icon turns the picture off instead of leaving it blank.
    imgIcon->SetEnabled(bool(aEntry.icon));
  }
  // Scales the sizes in place, so a row may be initialized only once: a height of 100 with 1.5
  // becomes 150, and a second call would make it 225.
  ReferenceComponent()->preferred.y *= aEntry.heightMultiplier;
  ReferenceComponent()->min.y *= aEntry.heightMultiplier;
  Setup();
  UpdateUi();
}

void SettingsEntryGO::UpdateUi() {
  RefreshValue();
  SetupTitle();
  SetInteractable(Entry->enabled);
  SetVisible(Entry->ShouldShow());
}

void SettingsEntryGO::SetupTitle() {
  // The row listens from OnEnable on, which can be before Initialize has set an entry.
  if (Entry) txtTitle->SetText(Title());
}

void SettingsEntryGO::PlayClick() {
  if (const auto audio = Presentation::LwkAudioManager::Get()) audio->ActionButtonPressed();
}

}  // namespace Screens
