/*
 * Builds the descriptions of standard messages; showing them is up to the caller. MakeMessage
 * fills in the wording, then each function adds what is its own: an action, a picture or a confirm
 * text. The texts go in twice, as the plain text and as the fallback beside a localization key.
 */
#include "presentation/common/GenericModals.h"

namespace Presentation {

using LoomwickCommon::Panels::GenericModal;

namespace {

// The calls below fill this by position, key first. Both are strings, so swapping them would still
// compile.
struct Wording {
  std::string key, fallback;
};

// The names must follow the order in which GenericModal declares its members, and members left out
// keep their defaults. For NoUndosLeft, title and titleLocalizationFallback both become
// "Warning!". The confirm text is given only as key and fallback, not as plain text.
GenericModal MakeMessage(const Wording& title, const Wording& info, const std::string& confirmKey) {
  return {.title = title.fallback,
          .titleLocalizationKey = title.key,
          .titleLocalizationFallback = title.fallback,
          .info = info.fallback,
          .infoLocalizationKey = info.key,
          .infoLocalizationFallback = info.fallback,
          .confirmTextLocalizationKey = confirmKey,
          .confirmTextLocalizationFallback = "OK"};
}

}  // namespace

// Takes no action, so the class can also use it for the default value of NoUndosLeftModal.
GenericModal GenericModals::NoUndosLeft() {
  return MakeMessage({"lwk_generic_modal_no_undo_left_title", "Warning!"},
                     {"lwk_generic_modal_no_undo_left_info", "No moves left to undo."},
                     "lwk_generic_modal_no_undo_confirm_button");
}

GenericModal GenericModals::NoRewardedVideoAvailable(Engine::Callback<> confirmAction) {
  GenericModal modal =
      MakeMessage({"lwk_generic_modal_no_rewarded_video_title", "Attention"},
                  {"lwk_generic_modal_no_rewarded_video_info", "No rewarded video available at the moment"},
                  "lwk_generic_modal_no_rewarded_video_confirm_button");
  // MakeMessage leaves this plain text unset; here it is filled in as well as the key.
  modal.confirmText = "OK";
  modal.confirmAction = std::move(confirmAction);
  return modal;
}

// Shares its confirm key with NoUndosLeft, SavedAgain and ShowRewardedInfo, so a new translation
// of that key changes the button on all four.
GenericModal GenericModals::NothingIsSaved(Engine::Callback<> confirmAction) {
  GenericModal modal =
      MakeMessage({"lwk_generic_modal_not_saved_title", "Attention"},
                  {"lwk_generic_modal_not_saved_info",
                   "Your progress can’t be saved. Perhaps the disk is full or can’t be written to. Or you "
                   "have played on another computer since: then close the game and open it again."},
                  "lwk_generic_modal_no_undo_confirm_button");
  modal.confirmAction = std::move(confirmAction);
  return modal;
}

GenericModal GenericModals::SavedAgain(Engine::Callback<> confirmAction) {
  GenericModal modal =
      MakeMessage({"lwk_generic_modal_saved_again_title", "All is well"},
                  {"lwk_generic_modal_saved_again_info", "Your progress is being saved again."},
                  "lwk_generic_modal_no_undo_confirm_button");
  modal.confirmAction = std::move(confirmAction);
  return modal;
}

GenericModal GenericModals::ShowRewardedInfo(Engine::Callback<> confirmAction, const std::string& textKey,
                                             const std::string& textFallback, const Engine::Image& image) {
  // Has neither a title nor a top right action, so GenericModalWindow leaves the header off.
  GenericModal modal = MakeMessage({}, {textKey, textFallback}, "lwk_generic_modal_no_undo_confirm_button");
  modal.sprite = image;
  modal.confirmAction = std::move(confirmAction);
  return modal;
}

}  // namespace Presentation
