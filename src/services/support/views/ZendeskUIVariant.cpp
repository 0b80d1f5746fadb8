/*
 * Moves the player between the help centre, an article and the contact form within one window.
 * Opening clears _way, GoTo adds a page to it and the back button removes one; ShowLastPage then
 * shows the page at its end. Open and CloseButton are a pair: the first bans ads and registers for
 * the back button, the second undoes both.
 */
#include "services/support/views/ZendeskUIVariant.h"

#include "ads/Ads.h"
#include "engine/motion/Views.h"
#include "engine/ui/Group.h"
#include "framework/native/BackButtonController.h"
#include "services/support/views/ZendeskArticleRenderVariant.h"
#include "services/support/views/ZendeskHelpCenterUIVariant.h"
#include "services/support/views/ZendeskSupportUIVariant.h"

namespace Quillon::Support {

void ZendeskUIVariant::OnCreate() {
  close->onClick.Add(this, &ZendeskUIVariant::CloseButton);
  back->onClick.Add(this, &ZendeskUIVariant::OnBackButtonPressed);
  supportForm->doneButton->onClick.Add(this, &ZendeskUIVariant::CloseButton);
  for (const auto& button : contactButtons)
    button->onClick.Add(this, &ZendeskUIVariant::GoToForm);
  helpCenter->OnArticleChosen.Add(this, [this](const HelpDesk::Article& chosen) {
    // The page is made active before its content is built.
    GoTo(article->Object());
    article->Render(chosen);
  });
}

void ZendeskUIVariant::OnBackButtonPressed() {
  // With one page left there is nowhere to go back to, so the window closes. From help centre,
  // article and form, the first press returns to the article, the second to the help centre, and
  // the third closes.
  if (_way.size() < 2) return CloseButton();
  _way.pop_back();
  ShowLastPage();
}

void ZendeskUIVariant::OpenHelpCenter() {
  Open();
  GoTo(helpCenter->Object());
  helpCenter->Load();
}

void ZendeskUIVariant::OpenSupportForm() {
  Open();
  GoToForm();
}

void ZendeskUIVariant::CloseButton() {
  window->SetActive(false);
  BackButtonController::Unregister(this);
  ::Ads::Ads::RemoveVisibilityBanOnAds(_popupOnScreenBan);
}

void ZendeskUIVariant::SendAppRatingMessage(const std::string& message) {
  // Needs no open window: the request is filed without showing the form.
  supportForm->SendAppRatingRequest(message);
}

void ZendeskUIVariant::Open() {
  ::Ads::Ads::AddVisibilityBanOnAds(_popupOnScreenBan);
  BackButtonController::Register(this);
  // Each opening starts a new path, so back can't lead to pages of an earlier visit.
  _way.clear();
  window->SetActive(true);
  // Unscaled time lets the fade run even while the game's time is stopped.
  Engine::Fade(window->Need<Engine::Group>(), 1, 0.2f).From(0.f).Unscaled();
}

void ZendeskUIVariant::GoTo(Engine::SceneObject& page) {
  _way.emplace_back(page);
  ShowLastPage();
}

void ZendeskUIVariant::GoToForm() {
  GoTo(supportForm->Object());
  supportForm->InitCreateRequestPanel();
}

void ZendeskUIVariant::ShowLastPage() {
  // Exactly the page at the end of _way is active, so _way must not be empty here.
  for (Engine::SceneObject* page : {&helpCenter->Object(), &article->Object(), &supportForm->Object()})
    page->SetActive(_way.back() == page);
  back->Object().SetActive(_way.size() > 1);
}

}  // namespace Quillon::Support
