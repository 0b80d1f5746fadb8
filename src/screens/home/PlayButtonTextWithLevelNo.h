#pragma once

#include "screens/home/PlayButtonText.h"

namespace Screens {

// Says which level comes next. Text and fallback of its label take the number as "{0}".
class PlayButtonTextWithLevelNo final : public PlayButtonText {
 public:
  void UpdateText() override;
};

}  // namespace Screens
