#pragma once

#include <string>

#include "engine/base/Callback.h"
#include "engine/draw/Image.h"

namespace LoomwickCommon::Panels {

enum class ModalType { Normal = 0, Error = 1 };

// What a message box says and offers. A button without text and action is not shown.
struct GenericModal {
  explicit GenericModal(std::string title, std::string info = {}, Engine::Callback<> confirmAction = {},
                        std::string confirmText = {}, Engine::Callback<> declineAction = {},
                        std::string declineText = {}, Engine::Callback<> alternateAction = {},
                        std::string alternateText = {}, Engine::Callback<> alternateAction2 = {},
                        std::string alternateText2 = {}, Engine::Image sprite = {},
                        ModalType modalType = ModalType::Normal, std::string topRightButtonText = {},
                        Engine::Callback<> topRightButtonAction = {}, std::string titleLocalizationKey = {},
                        std::string titleLocalizationFallback = {}, std::string infoLocalizationKey = {},
                        std::string infoLocalizationFallback = {},
                        std::string confirmTextLocalizationKey = {},
                        std::string confirmTextLocalizationFallback = {},
                        std::string declineTextLocalizationKey = {},
                        std::string declineTextLocalizationFallback = {})
      : title(std::move(title)),
        titleLocalizationKey(std::move(titleLocalizationKey)),
        titleLocalizationFallback(std::move(titleLocalizationFallback)),
        sprite(std::move(sprite)),
        info(std::move(info)),
        infoLocalizationKey(std::move(infoLocalizationKey)),
        infoLocalizationFallback(std::move(infoLocalizationFallback)),
        confirmText(std::move(confirmText)),
        confirmTextLocalizationKey(std::move(confirmTextLocalizationKey)),
        confirmTextLocalizationFallback(std::move(confirmTextLocalizationFallback)),
        declineText(std::move(declineText)),
        declineTextLocalizationKey(std::move(declineTextLocalizationKey)),
        declineTextLocalizationFallback(std::move(declineTextLocalizationFallback)),
        alternateText(std::move(alternateText)),
        alternateText2(std::move(alternateText2)),
        topRightButtonText(std::move(topRightButtonText)),
        confirmAction(std::move(confirmAction)),
        declineAction(std::move(declineAction)),
        alternateAction(std::move(alternateAction)),
        alternateAction2(std::move(alternateAction2)),
        topRightButtonAction(std::move(topRightButtonAction)),
        modalType(modalType) {}

  std::string title, titleLocalizationKey, titleLocalizationFallback;
  Engine::Image sprite;
  std::string info, infoLocalizationKey, infoLocalizationFallback;
  std::string confirmText, confirmTextLocalizationKey, confirmTextLocalizationFallback;
  std::string declineText, declineTextLocalizationKey, declineTextLocalizationFallback;
  std::string alternateText, alternateText2, topRightButtonText;
  Engine::Callback<> confirmAction, declineAction, alternateAction, alternateAction2, topRightButtonAction;
  ModalType modalType;
};

}  // namespace LoomwickCommon::Panels
