#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/draw/Image.h"

namespace LoomwickCommon::Panels {

enum class ModalType { Normal = 0, Error = 1 };

// What a message box says and offers. A button without text and action is not shown. A text with a key is
// looked up in the player's language.
struct GenericModal {
  std::string title, titleLocalizationKey, titleLocalizationFallback;
  Engine::Image sprite;
  std::string info, infoLocalizationKey, infoLocalizationFallback;
  std::string confirmText, confirmTextLocalizationKey, confirmTextLocalizationFallback;
  std::string declineText, declineTextLocalizationKey, declineTextLocalizationFallback;
  std::string alternateText, alternateText2, topRightButtonText;
  Engine::Callback<> confirmAction, declineAction, alternateAction, alternateAction2, topRightButtonAction;
  ModalType modalType = ModalType::Normal;
};

}  // namespace LoomwickCommon::Panels
