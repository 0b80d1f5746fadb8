#pragma once

#include "presentation/settings/SettingsValueEntryAbstract.h"

namespace Presentation {

// A row that does something and stores nothing; its value is the entry itself.
class SettingsActionEntry : public SettingsValueEntryAbstract<SettingsEntryAbstract*> {
 public:
  bool showArrow = true;

  void SaveValueAbstract(SettingsEntryAbstract*) final {}
  SettingsEntryAbstract* LoadValue() final { return this; }
  // An action that fails is logged, and the listeners are told all the same.
  void InvokeSetting(SettingsEntryAbstract* value) override;

 protected:
  virtual void Act() {}
};
BOOST_DESCRIBE_STRUCT(SettingsActionEntry, (SettingsEntryAbstract), (showArrow))

class SettingsSubPanelEntry final : public SettingsActionEntry {
 public:
  Engine::ObjectTemplate subPanelPrefab;  // of a SettingsSubPanel
};
BOOST_DESCRIBE_STRUCT(SettingsSubPanelEntry, (SettingsActionEntry), (subPanelPrefab))

}  // namespace Presentation
