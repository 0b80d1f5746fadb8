#pragma once

#include <string>

#include "presentation/common/SingletonMonoBehaviourWithGet.h"
#include "presentation/shared/GenericModal.h"

namespace Presentation {

// The game's standard messages, for LoomwickEventsManager::ShowGenericMessagePopup.
class GenericModals final : public Presentation::SingletonMonoBehaviourWithGet<GenericModals> {
 public:
  using GenericModal = LoomwickCommon::Panels::GenericModal;

  GenericModal NoUndosLeftModal = NoUndosLeft();

  static GenericModal NoUndosLeft();
  static GenericModal NoRewardedVideoAvailable(Engine::Callback<> confirmAction);
  static GenericModal NothingIsSaved(Engine::Callback<> confirmAction);
  static GenericModal SavedAgain(Engine::Callback<> confirmAction);
  // Says what a video is for, before the first one is played.
  static GenericModal ShowRewardedInfo(Engine::Callback<> confirmAction, const std::string& textKey,
                                       const std::string& textFallback, const Engine::Image& image);
};

}  // namespace Presentation
