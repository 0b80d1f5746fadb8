#pragma once

#include "engine/base/Callback.h"

namespace Ads {

class ConsentUiUtility {
 public:
  // For the switch in the settings: consent is given at once, but withdrawn only after a question.
  static void PromptForConsentChange(bool newValue, Engine::Callback<> onConsentKept);
};

}  // namespace Ads
