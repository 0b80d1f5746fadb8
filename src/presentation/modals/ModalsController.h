/*
 * Lets code ask for a confirmation without holding the controller: the static members raise an
 * event, and the controller listens while it is enabled. The answer comes back through the
 * response callback given with the request.
 */
#pragma once

#include <string>
#include <vector>

#include "core/corelib/SingletonMonoBehaviour.h"
#include "engine/draw/Image.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Rectangle.h"
#include "presentation/modals/ConfirmationOption.h"

namespace Modals {

// Shows a confirmation prompt when somebody asks for one.
class ModalsController final : public Corvanto::Core::SingletonMonoBehaviour<ModalsController> {
 public:
  using ResponseCallback = Engine::Callback<ConfirmationOption>;
  using ConfirmationPromptHandler =
      Engine::CallbackList<const std::string&, const std::string&, const Engine::Image&,
                           const std::vector<ConfirmationOption>&, const ResponseCallback&,
                           ConfirmationOption>;

  // Both this and modalsParent must be set before the first request, as ShowPrompt uses them
  // unchecked.
  Engine::ObjectTemplate confirmationPromptPrefab;  // of a QzConfirmationPrompt
  Engine::Ref<Engine::Rectangle> modalsParent;

  // The event itself, for those who have final texts or keys to pass.
  static ConfirmationPromptHandler& RaiseConfirmationPromptHandler();
  // Takes keys only and raises the event with their texts. Without an enabled controller this
  // class opens no prompt and the callback isn't called.
  static void RequestConfirmationPromptHandler(const std::string& titleKey, const std::string& textKey,
                                               const Engine::Image& img,
                                               const std::vector<ConfirmationOption>& confOptions,
                                               const ResponseCallback& responseCallback,
                                               ConfirmationOption defaultOption);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void ShowPrompt(const std::string& title, const std::string& text, const Engine::Image& img,
                  const std::vector<ConfirmationOption>& confOptions,
                  const ResponseCallback& responseCallback, ConfirmationOption defaultOption);
};

}  // namespace Modals
