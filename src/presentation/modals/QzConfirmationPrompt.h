/*
 * Declares a window that puts a question or a notice to the player and hands the answer to a
 * callback. It serves callers that choose their own answers through Prompt, and also those that
 * know it only as a question or alert provider. Closing the window counts as an answer, so it
 * takes the same way as a button.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/objects/ObjectTemplate.h"
#include "presentation/modals/ConfirmationButton.h"
#include "presentation/modals/IAlertProvider.h"
#include "presentation/modals/IQuestionProvider.h"
#include "presentation/modals/QzModalWindowPopup.h"

namespace Modals {

// Asks the player something, with one button for each possible answer. Texts are shown as they are given.
class QzConfirmationPrompt : public QzModalWindowPopup, public IQuestionProvider, public IAlertProvider {
 public:
  using ResponseCallback = Engine::Callback<ConfirmationOption>;

  Engine::Ref<Engine::Label> txtBody;
  Engine::ObjectTemplate buttonPrefab;  // of a ConfirmationButton

  void Prompt(const std::string& title, const std::string& body, const Engine::Image& sprite,
              const std::vector<ConfirmationOption>& confOptions, ResponseCallback responseCallback,
              ConfirmationOption defaultOption = ConfirmationOption::None,
              const std::vector<std::string>& buttonsTextsOverride = {});
  // The caller gets only a yes or no, where Prompt reports the chosen option itself.
  void Question(const QuestionFields& questionFields, Engine::Callback<bool> onUserChoiceMade) override;
  void Alert(const AlertFields& alertFields, Engine::Callback<> onUserClosed) override;
  void SetBody(const std::string& body);
  void SetImage(const Engine::Image& sprite);

  // Cancel is reported even when it was not among the options offered, so a callback must be ready
  // for it.
  void OnCloseClicked() override { Answer(ConfirmationOption::Cancel); }

 private:
  void CreateButtons(const std::vector<ConfirmationOption>& confOptions,
                     const std::vector<std::string>& buttonsTextsOverride, ConfirmationOption defaultOption);
  ConfirmationButton& ButtonOf(ConfirmationOption option, ConfirmationOption defaultOption);
  void Answer(ConfirmationOption option);

  // Kept as a member because the answer comes after the call that asked has returned.
  ResponseCallback _responseCallback;
  std::vector<Engine::Ref<ConfirmationButton>> _confirmationButtons;  // in the order of their first use
};

}  // namespace Modals
