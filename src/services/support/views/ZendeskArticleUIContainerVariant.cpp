/*
 * Fills one article line and wires its button to the help centre view, which raises
 * OnArticleChosen.
 */
#include "services/support/views/ZendeskArticleUIContainerVariant.h"

#include "services/support/Html.h"
#include "services/support/views/ZendeskHelpCenterUIVariant.h"

namespace Quillon::Support {

void ZendeskArticleUIContainerVariant::Init(const HelpDesk::Article& article,
                                            ZendeskHelpCenterUIVariant& zendeskHelpCenterUI) {
  Object().SetName("Article_" + std::to_string(article.id));
  title->text = Html::Strip(article.title);
  votingText->text = std::to_string(article.voteSum);
  // A vote sum of 0 or below hides the panel, even where votes are enabled.
  detailsPanel->SetActive(zendeskHelpCenterUI.ShowsArticleVotes() && article.voteSum >= 1);
  // The callback keeps its own copy of the article.
  button->onClick.Add(&zendeskHelpCenterUI,
                      [page = &zendeskHelpCenterUI, article] { page->OnArticleChosen(article); });
  Object().SetActive(true);
}

}  // namespace Quillon::Support
