#pragma once

#include "engine/ui/Button.h"
#include "presentation/settings/SettingsValueEntryAbstract.h"
#include "screens/settings/views/SettingsEntryGO.h"

namespace Screens {

// A row in which the player changes a value.
template <class T>
class SettingsValueEntryGO : public SettingsEntryGO {
 public:
  using Changed = Engine::Callback<Presentation::SettingsEntryAbstract&, T>;

  Engine::Ref<Engine::Button> btn;  // of the kinds that answer a plain press

  using SettingsEntryGO::Initialize;
  void Initialize(Presentation::SettingsValueEntryAbstract<T>& entry, Changed onChanged,
                  Modals::IQuestionProvider& questionProvider) {
    _onChanged = std::move(onChanged);
    _questionProvider = questionProvider;
    Initialize(entry);
  }

  virtual T GetCurrentValue() const = 0;

  void Save() {
    ValueEntry().SaveValue(GetCurrentValue());
    _onChanged(*Entry, ValueEntry().LoadValue());
  }

  // Says yes at once for an entry that doesn't ask.
  void AskForUserConsent(const Engine::Callback<bool>& onUserChoiceMade) const {
    ValueEntry().AskForUserConfirmation(*_questionProvider, onUserChoiceMade);
  }

 protected:
  template <class Kind = Presentation::SettingsValueEntryAbstract<T>>
  Kind& ValueEntry() const {
    return dynamic_cast<Kind&>(*Entry);
  }

 private:
  Changed _onChanged;
  Engine::Ref<Modals::IQuestionProvider> _questionProvider;
};

}  // namespace Screens
