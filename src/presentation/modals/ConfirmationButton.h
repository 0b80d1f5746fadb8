#pragma once

#include <string>

#include "engine/base/EnumName.h"
#include "engine/ui/Button.h"
#include "presentation/common/ComponentReferenceMonoBehaviour.h"
#include "presentation/localization/LocalizedTextMeshPro.h"
#include "presentation/modals/ConfirmationOption.h"

namespace Modals {

// One answer of a prompt.
class ConfirmationButton final : public Loomwick::Utilities::ComponentReferenceMonoBehaviour<Engine::Button> {
 public:
  Engine::Ref<Brisoka::Localization::Components::LocalizedTextMeshPro> txt;
  std::string ID;  // the option's name

  template <class T>
  void Init(T confOption, Engine::Callback<T> confirmationCallback, bool isDefault) {
    Bind(Engine::EnumName(confOption), [=] { confirmationCallback(confOption); });
    SetDefault(isDefault);
  }
  // A key or a final text; empty: the option's own.
  void UpdateText(const std::string& textOverride);
  void SetDefault(bool /*isDefault*/) {}  // the default option isn't marked

 private:
  void Bind(const std::string& id, Engine::Callback<> onClick);
};

}  // namespace Modals
