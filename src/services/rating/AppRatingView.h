/*
 * Declares the rating view as a component whose widget references are public, because the code
 * that builds the scene fills them in from outside. Those references must be set before OnStart,
 * which attaches the handlers. After that, ShowRatingPopup and HideAppRating drive the view,
 * sharing one fade and one ad ban.
 */
#pragma once

#include <vector>

#include "ads/AdVisibilityBan.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Group.h"
#include "engine/ui/InputField.h"
#include "framework/native/IBackButtonListener.h"
#include "presentation/localization/ALocalizedTextBase.h"

namespace Quillon::Modules::Rating {

// Asks whether the player enjoys the game; for fewer than five stars, a second page asks why. The module
// makes it once, and it stays for the run.
class AppRatingView final : public Engine::Component, public IBackButtonListener {
 public:
  static constexpr float FadeTime = 0.4f;

  Engine::Ref<Engine::SceneObject> firstPartOfPopup, secondPartOfPopup;
  Engine::Ref<Engine::Group> popupCanvasGroup;
  Engine::Ref<Brisoka::Localization::Components::ALocalizedTextBase> enjoyingGamePopupTitle;
  Engine::Ref<Engine::Button> oneToFourStarsButton, fiveStarsButton, submitButton, backgroundButton;
  // Holds one close button from each page; OnStart gives them all the same handler.
  std::vector<Engine::Ref<Engine::Button>> closeButtons;
  Engine::Ref<Engine::InputField> giveUsOpinionInputField;

  Engine::CallbackList<> OnUserClickedFiveStars, OnUserClickedOneToFourStars;
  Engine::CallbackList<const std::string&> OnUserClickedSubmitReview;

  // Needed before ShowRatingPopup, which calls this callback first each time it runs.
  void Setup(Engine::Callback<> onUserSawAppRating) { _onUserSawAppRating = std::move(onUserSawAppRating); }
  void ShowRatingPopup();
  void HideAppRating(Engine::Callback<> onCompleteAction = {});

  // Keeps a new view hidden until ShowRatingPopup activates it.
  void OnCreate() override { Object().SetActive(false); }
  void OnStart() override;
  void OnBackButtonPressed() override;

 private:
  void ShowPart(bool first);
  void FadeTo(float alpha, Engine::Callback<> then);
  void SetAdsBanned(bool banned);
  void Submit();

  Engine::Callback<> _onUserSawAppRating;
  // Kept so that a new fade can stop the one before it.
  Engine::Tween _fade;
  // A single object is used both to set the ban and to lift it.
  Ads::AdVisibilityBan _adBanForAppRating{"AppRatingPopup"};
};

}  // namespace Quillon::Modules::Rating
