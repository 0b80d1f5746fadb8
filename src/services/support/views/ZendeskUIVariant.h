#pragma once

#include "ads/AdVisibilityBan.h"
#include "engine/objects/Ref.h"
#include "engine/ui/Button.h"
#include "framework/native/IBackButtonListener.h"

namespace Quillon::Support {

class ZendeskArticleRenderVariant;
class ZendeskHelpCenterUIVariant;
class ZendeskSupportUIVariant;

// The support window, which shows one of its three pages. It keeps banners away and never pauses the game.
class ZendeskUIVariant final : public Engine::Component, public IBackButtonListener {
 public:
  Engine::Ref<Engine::SceneObject> window;
  Engine::Ref<Engine::Button> close, back;
  std::vector<Engine::Ref<Engine::Button>> contactButtons;
  Engine::Ref<ZendeskHelpCenterUIVariant> helpCenter;
  Engine::Ref<ZendeskArticleRenderVariant> article;
  Engine::Ref<ZendeskSupportUIVariant> supportForm;

  void OnCreate() override;
  void OnBackButtonPressed() override;

  void OpenHelpCenter();
  void OpenSupportForm();
  void CloseButton();
  void SendAppRatingMessage(const std::string& message);

 private:
  void Open();
  void GoTo(Engine::SceneObject& page);
  void GoToForm();
  void ShowLastPage();

  std::vector<Engine::Ref<Engine::SceneObject>> _way;  // the pages that led here
  ::Ads::AdVisibilityBan _popupOnScreenBan{"Zendesk On Screen"};
};

}  // namespace Quillon::Support
