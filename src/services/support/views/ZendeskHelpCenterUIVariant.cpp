/*
 * Fills a scrolling list with articles fetched from the help desk. Load shows the loading sign and
 * starts Fetch on main. Fetch passes the answer to RenderMyHelpCenter or, on failure, shows the
 * error screen; the retry button runs Load again. Article lines report clicks back through
 * OnArticleChosen.
 */
#include "services/support/views/ZendeskHelpCenterUIVariant.h"

#include <algorithm>

#include "engine/flow/Waits.h"
#include "framework/AppDeclinationManager.h"
#include "framework/Debug.h"
#include "services/support/Html.h"
#include "services/support/ZendeskMainVariant.h"
#include "services/support/ZendeskSupportProvider.h"
#include "services/support/views/ZendeskArticleUIContainerVariant.h"

namespace Quillon::Support {

void ZendeskHelpCenterUIVariant::OnCreate() {
  retry->onClick.Add(this, &ZendeskHelpCenterUIVariant::Load);
}

void ZendeskHelpCenterUIVariant::Load() {
  Clear();
  errorScreen->SetActive(false);
  loading->SetActive(true);
  // On the object that stays active: the player may go on to the form meanwhile.
  main->StopAllRoutines();
  // Stopping the routines first keeps an earlier fetch from filling the list as well after a
  // retry.
  main->StartRoutine(Fetch());
}

Engine::Routine ZendeskHelpCenterUIVariant::Fetch() {
  try {
    co_await main->InitImmediate();
    const Engine::Task<HelpDesk::HelpCenter> answer =
        HelpDesk::HelpDeskService::Current().GetHelpCenter(ZendeskMainVariant::Locale());
    // Waits for an answer, but no longer than PatienceSeconds; the timeout is thrown so that it
    // ends in the same handler as other failures.
    if (!co_await Engine::Within(ZendeskSupportProvider::PatienceSeconds, [answer] { return answer.Done(); }))
      throw Engine::IoError("It doesn't answer.");
    RenderMyHelpCenter(answer.Result());
  } catch (const std::exception& error) {
    Debug::LogWarning(std::string("The help centre can't be shown: ") + error.what());
    loading->SetActive(false);
    errorScreen->SetActive(true);
  }
}

void ZendeskHelpCenterUIVariant::RenderMyHelpCenter(const HelpDesk::HelpCenter& fetched) {
  loading->SetActive(false);
  Clear();
  for (const auto& category : fetched.categories) {
    // Categories missing from faqIDs are skipped. The order shown is that of the answer, not of
    // faqIDs.
    if (std::ranges::count(AppDeclinationManager::AppDeclination()->faqIDs, category.id) == 0) continue;
    bool isFirst = true;
    for (const auto& section : fetched.sections) {
      if (section.categoryId != category.id) continue;
      // The header waits for the first matching section, so a category with no sections adds
      // nothing, and one with two sections adds one header and two section titles.
      if (std::exchange(isFirst, false)) AddTitle(headerTemplate, category.name);
      AddSection(section);
    }
  }
}

bool ZendeskHelpCenterUIVariant::ShowsArticleVotes() const {
  // The settings are read only once the provider is initialized; until then votes stay hidden.
  return main->supportProvider->IsInitialized() && main->supportProvider->Settings().showArticleVotes;
}

void ZendeskHelpCenterUIVariant::Clear() {
  // Loops over a copy of the child list, since destroying an entry changes the original.
  for (Engine::SceneObject* entry : std::vector(helpCenterView->content->Object().Children()))
    Engine::DestroyNow(entry);
  helpCenterView->content->SetAnchoredPosition({});
}

void ZendeskHelpCenterUIVariant::AddTitle(const Engine::ObjectTemplate& look, const std::string& html) {
  Engine::Instantiate<Engine::Label>(look, &helpCenterView->content->Object()).text = Html::Strip(html);
}

void ZendeskHelpCenterUIVariant::AddSection(const HelpDesk::Section& section) {
  AddTitle(sectionTemplate, section.name);
  for (const auto& article : section.articles) {
    Engine::Instantiate<ZendeskArticleUIContainerVariant>(articleTemplate, &helpCenterView->content->Object())
        .Init(article, *this);
  }
}

}  // namespace Quillon::Support
