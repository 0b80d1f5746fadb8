/*
 * Saves and loads the index of a picture, and falls back to 0 with a logged error when the index
 * fits no picture.
 */
#include "presentation/settings/SettingsSpriteListEntry.h"

#include "engine/values/Format.h"
#include "framework/Debug.h"

namespace Presentation {

using Engine::Text::Format;

void SettingsSpriteListEntry::SaveValueAbstract(int index) {
  if (HasSprite(index)) return Store(index);
  Quillon::Debug::LogException(Engine::Error(
      Format("Trying to save setting {0}, {1} not found in supplied options, setting to first entry",
             recordName, index)));
  Store(0);
}

// The default is checked like a stored index. With three pictures, 3 is logged and gives 0. An
// empty list gives 0 too, so check the list before using the result.
int SettingsSpriteListEntry::LoadValue() {
  const int index = Stored(defaultValue);
  if (HasSprite(index)) return index;
  Quillon::Debug::LogException(Engine::Error(
      GetSprites().empty()
          ? Format("Trying to get value of setting {0}. No options supplied in scriptable", recordName)
          : Format("Trying to get value of setting {0} on index {1}", recordName, index)));
  return 0;
}

}  // namespace Presentation
