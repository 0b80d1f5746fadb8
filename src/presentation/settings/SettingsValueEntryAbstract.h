/*
 * Gives settings rows a typed value, kept in the preferences as an int, and a list of listeners.
 * SaveValue stores first and then notifies, while subclasses say how their type maps to the stored
 * number. Asking for confirmation is a separate step that saves nothing itself.
 */
#pragma once

#include "core/threading/PlayerPrefsSaver.h"
#include "engine/base/Callback.h"
#include "engine/storage/Preferences.h"
#include "presentation/modals/IQuestionProvider.h"
#include "presentation/settings/SettingsEntryAbstract.h"

namespace Presentation {

template <class T>
class ISaveable {
 public:
  virtual ~ISaveable() = default;
  virtual void SaveValue(T value) = 0;
  virtual T LoadValue() = 0;
};

// A row with a value. It is stored under the record's name: renaming the record loses it.
template <class T>
class SettingsValueEntryAbstract : public SettingsEntryAbstract, public ISaveable<T> {
 public:
  Engine::CallbackList<T> OnSettingInvoked;
  T defaultValue{};
  bool shouldAskForUserConfirmation = false;
  Modals::QuestionFields questionFields;

  void SaveValue(T value) final {
    // Comes before the notice so that a listener that loads the setting finds the new state.
    SaveValueAbstract(value);
    InvokeSetting(value);
  }
  virtual void InvokeSetting(T value) { OnSettingInvoked(value); }
  virtual void SaveValueAbstract(T value) = 0;

  const T& DefaultValue() const { return defaultValue; }
  std::string PrefKey() const { return "PP_Settings_" + recordName; }

  void AskForUserConfirmation(Modals::IQuestionProvider& questionProvider,
                              const Engine::Callback<bool>& onUserChoiceMade) const {
    // Without a need to ask, the callback runs at once with true, before this call returns.
    if (!shouldAskForUserConfirmation) return onUserChoiceMade(true);
    questionProvider.Question(questionFields, onUserChoiceMade);
  }

 protected:
  int Stored(int otherwise) const { return Engine::Preferences::GetInt(PrefKey(), otherwise); }
  void Store(int value) const {
    Engine::Preferences::SetInt(PrefKey(), value);
    // Saves at every change instead of leaving the new value only set.
    QuillonCore::PlayerPrefs::PlayerPrefsSaver::Save();
  }
};

}  // namespace Presentation
