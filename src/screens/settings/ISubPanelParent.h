#pragma once

#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Rectangle.h"

namespace Screens {

class SettingsSubPanel;
class SettingsTopBar;

// A window over which sub-panels pile up; the newest has its top bar.
class ISubPanelParent {
 public:
  virtual ~ISubPanelParent() = default;

  virtual Engine::Rectangle& SubPanelsParentRect() const = 0;
  virtual const std::vector<Engine::Ref<SettingsSubPanel>>& ActiveSubPanels() const = 0;  // oldest first
  virtual SettingsTopBar& TopBar() const = 0;
  // Makes the instance when it is absent; the caller keeps it for the next time.
  virtual void AddSubPanel(const Engine::ObjectTemplate& subPanelPrefab,
                           Engine::Ref<SettingsSubPanel>& subPanelInstance) = 0;
  virtual void RemoveSubPanel(SettingsSubPanel& subPanelInstance) = 0;
};

}  // namespace Screens
