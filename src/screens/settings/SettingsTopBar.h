#pragma once

#include <string>

#include "engine/ui/Button.h"
#include "presentation/localization/LocalizedTextMeshPro.h"

namespace Screens {

using DelegateButtonControl = Engine::Callback<const std::string& /*btnTitle*/, Engine::Callback<>>;

// The title of the settings between two buttons. A button without an action hides.
class SettingsTopBar final : public Engine::Component {
 public:
  using Action = Engine::Callback<>;

  Engine::Ref<Engine::Button> btnBack, btnSecondary;
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> txtSecondaryButton, txtTitle;

  void TakeControl(const std::string& title, Action onBtnSecondaryClicked,
                   const std::string& btnSecondaryTitle, Action onBackButtonClicked);
  void SetTitle(const std::string& titleKey);  // empty: it stays
  void SetSecondaryButton(const std::string& titleKey, Action onClick);
  void SetBtnBack(Action onClick) { SetButtonListener(*btnBack, std::move(onClick)); }
  static void SetButtonListener(Engine::Button& btn, Action onClick);
};

}  // namespace Screens
