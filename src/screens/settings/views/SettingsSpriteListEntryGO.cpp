/*
 * Steps through the entry's sprites; a press shows the next one and saves its index.
 */
#include "screens/settings/views/SettingsSpriteListEntryGO.h"

#include "presentation/settings/SettingsSpriteListEntry.h"

namespace Screens {

void SettingsSpriteListEntryGO::OnSpriteClicked() {
  const auto count =
      static_cast<int>(ValueEntry<Presentation::SettingsSpriteListEntry>().GetSprites().size());
  if (count == 0) return;
  PlayClick();
  // Wraps around: with 3 sprites, index 2 is followed by 0.
  ShowSprite((_index + 1) % count);
  Save();
}

void SettingsSpriteListEntryGO::ShowSprite(int index) {
  _index = index;
  const auto sprites = ValueEntry<Presentation::SettingsSpriteListEntry>().GetSprites();
  // An index outside the list leaves the old picture in place, while _index still takes the
  // number; the next press leads back into the list.
  if (index >= 0 && index < std::ssize(sprites)) img->image = sprites[static_cast<std::size_t>(index)];
}

}  // namespace Screens
