#pragma once

#include <functional>

#include "framework/popups/INativePopups.h"

namespace Quillon::Android {

class NativePopups final : public INativePopups {
 public:
  // The caption of a notice's button, in the player's language.
  static void SetOkText(std::function<std::string()> text);

  // Under the game's name, with a button in the player's language.
  void Notify(const std::string& message, const Action& onButtonClicked) override;
  void Notify(const std::string& title, const std::string& message, const std::string& buttonText,
              const Action& onButtonClicked) override;
  void Question(const std::string& title, const std::string& message, const std::string& positiveButtonText,
                const Action& onPositiveButtonClicked, const std::string& negativeButtonText,
                const Action& onNegativeButtonClicked, const Action& onLeft) override;
  void Input(const std::string& title, const std::string& message, const std::string& hint,
             const std::string& positiveButtonText, const TextAction& onPositiveButtonClicked,
             const std::string& negativeButtonText, const Action& onNegativeButtonClicked) override;
};

}  // namespace Quillon::Android
