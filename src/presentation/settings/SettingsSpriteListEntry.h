#pragma once

#include <vector>

#include "presentation/settings/SettingsValueEntryAbstract.h"

namespace Presentation {

// One of several pictures, by its index. One that isn't there is reported, and the first takes its place.
class SettingsSpriteListEntry : public SettingsValueEntryAbstract<int> {
 public:
  std::vector<Engine::Image> sprites;

  virtual std::vector<Engine::Image> GetSprites() const { return sprites; }
  void SaveValueAbstract(int index) override;
  int LoadValue() override;

 private:
  bool HasSprite(int index) const { return index >= 0 && index < std::ssize(GetSprites()); }
};
BOOST_DESCRIBE_STRUCT(SettingsSpriteListEntry, (SettingsEntryAbstract),
                      (defaultValue, shouldAskForUserConfirmation, questionFields, sprites))

}  // namespace Presentation
