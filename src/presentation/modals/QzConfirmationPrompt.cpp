/*
 * Fills one window with title, body, picture and a button for each option, then shows it. Question
 * and Alert are narrower forms of Prompt. Buttons are kept and reused between prompts, and they
 * all lead to Answer, which passes the choice to the callback of the latest Prompt.
 */
#include "presentation/modals/QzConfirmationPrompt.h"

namespace Modals {

void QzConfirmationPrompt::Prompt(const std::string& title, const std::string& body,
                                  const Engine::Image& sprite,
                                  const std::vector<ConfirmationOption>& confOptions,
                                  ResponseCallback responseCallback, ConfirmationOption defaultOption,
                                  const std::vector<std::string>& buttonsTextsOverride) {
  _responseCallback = std::move(responseCallback);
  CreateButtons(confOptions, buttonsTextsOverride, defaultOption);
  SetTitle(title);
  SetBody(body);
  SetImage(sprite);
  Show();
}

void QzConfirmationPrompt::Question(const QuestionFields& questionFields,
                                    Engine::Callback<bool> onUserChoiceMade) {
  // Options and button texts are matched by index, so both lists must keep the order negative,
  // positive. Only Yes gives true.
  Prompt(
      questionFields.title, questionFields.body, {}, {ConfirmationOption::No, ConfirmationOption::Yes},
      [onUserChoiceMade](ConfirmationOption option) { onUserChoiceMade(option == ConfirmationOption::Yes); },
      ConfirmationOption::None, {questionFields.buttonNegative, questionFields.buttonPositive});
}

void QzConfirmationPrompt::Alert(const AlertFields& alertFields, Engine::Callback<> onUserClosed) {
  Prompt(alertFields.title, alertFields.body, {}, {ConfirmationOption::OK},
         [onUserClosed](ConfirmationOption) { onUserClosed(); }, ConfirmationOption::None,
         {alertFields.buttonText});
}

void QzConfirmationPrompt::SetBody(const std::string& body) {
  txtBody->SetText(body);
}

// Without a new one the last picture stays.
void QzConfirmationPrompt::SetImage(const Engine::Image& sprite) {
  if (!img) return;
  if (sprite) img->image = sprite;
  // Hidden only when there is neither a new picture nor an earlier one.
  img->Object().SetActive(static_cast<bool>(img->image));
}

void QzConfirmationPrompt::CreateButtons(const std::vector<ConfirmationOption>& confOptions,
                                         const std::vector<std::string>& buttonsTextsOverride,
                                         ConfirmationOption defaultOption) {
  buttons.clear();
  // Buttons of an earlier prompt are switched off first; those needed again are switched on below.
  for (const auto& button : _confirmationButtons) {
    button->Object().SetActive(false);
  }
  for (std::size_t i = 0; i < confOptions.size(); ++i) {
    ConfirmationButton& button = ButtonOf(confOptions[i], defaultOption);
    button.Object().SetActive(true);
    // A list shorter than the options is allowed: with two options and one text, the second button
    // gets an empty string and so its option's own text.
    button.UpdateText(i < buttonsTextsOverride.size() ? buttonsTextsOverride[i] : "");
    buttons.push_back(button.ReferenceComponent());
  }
}

ConfirmationButton& QzConfirmationPrompt::ButtonOf(ConfirmationOption option,
                                                   ConfirmationOption defaultOption) {
  // A button found by name needs no new binding: Answer reads the callback at the click. Binding
  // again would add a second listener.
  for (const auto& button : _confirmationButtons) {
    if (button->ID == Engine::EnumName(option)) return *button;
  }
  auto& button = Engine::Instantiate<ConfirmationButton>(buttonPrefab, &buttonsParent->Object());
  button.Init(option, ResponseCallback(this, &QzConfirmationPrompt::Answer), option == defaultOption);
  _confirmationButtons.emplace_back(button);
  return button;
}

void QzConfirmationPrompt::Answer(ConfirmationOption option) {
  // Copied first, since a new Prompt replaces the member while the callback runs. Hide comes
  // before the call for the same reason: afterwards it would close the new prompt.
  const ResponseCallback callback = _responseCallback;  // it may prompt again
  Hide();
  callback(option);
}

}  // namespace Modals
