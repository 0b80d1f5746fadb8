#pragma once

#include <string>

#include "engine/base/Callback.h"

namespace Quillon {

// The system's own dialog boxes. Actions may be empty. The back key leaves a question: without an action of
// its own that is the negative answer.
class INativePopups {
 public:
  using Action = Engine::Callback<>;
  using TextAction = Engine::Callback<const std::string&>;

  virtual ~INativePopups() = default;
  virtual void Notify(const std::string& message, const Action& onButtonClicked) = 0;
  virtual void Notify(const std::string& title, const std::string& message, const std::string& buttonText,
                      const Action& onButtonClicked) = 0;
  virtual void Question(const std::string& title, const std::string& message,
                        const std::string& positiveButtonText, const Action& onPositiveButtonClicked,
                        const std::string& negativeButtonText, const Action& onNegativeButtonClicked,
                        const Action& onLeft) = 0;
  virtual void Input(const std::string& title, const std::string& message, const std::string& hint,
                     const std::string& positiveButtonText, const TextAction& onPositiveButtonClicked,
                     const std::string& negativeButtonText, const Action& onNegativeButtonClicked) = 0;
};

}  // namespace Quillon
