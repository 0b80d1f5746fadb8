#include "screens/settings/views/SettingsSpriteListEntryGO.h"

#include "screens/settings/entries/SettingsSpriteListEntry.h"

namespace Screens {

void SettingsSpriteListEntryGO::OnSpriteClicked() {
  const auto count = static_cast<int>(ValueEntry<SettingsSpriteListEntry>().GetSprites().size());
  if (count == 0) return;
  PlayClick();
  ShowSprite((_index + 1) % count);
  Save();
}

void SettingsSpriteListEntryGO::ShowSprite(int index) {
  _index = index;
  const auto sprites = ValueEntry<SettingsSpriteListEntry>().GetSprites();
  if (index >= 0 && index < std::ssize(sprites)) img->image = sprites[static_cast<std::size_t>(index)];
}

}  // namespace Screens
