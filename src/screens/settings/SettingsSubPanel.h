#pragma once

#include "presentation/modals/AbstractShowable.h"
#include "screens/settings/ISubPanelParent.h"
#include "screens/settings/SettingsTopBar.h"

namespace Screens {

// A page that opens over the list of settings.
class SettingsSubPanel : public Modals::AbstractShowable {
 public:
  void SetupSubPanel(ISubPanelParent& parent);
  void TakeOver();  // the top bar and the back key, from one above it that has closed

 protected:
  virtual std::string TitleKey() const { return {}; }  // empty: the title stays
  virtual void TakeControlOfSecondaryButton(const DelegateButtonControl& func) { func("", {}); }
  void OnBeforeShow() override;
  void OnBeforeHide() override;

  Engine::Ref<ISubPanelParent> SubPanelParent;
};

class DummySettingsSubPanel final : public SettingsSubPanel {
  void Setup() override {}
  std::string TitleKey() const override { return "Dummy"; }
};

}  // namespace Screens
