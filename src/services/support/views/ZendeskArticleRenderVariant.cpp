/*
 * Shows one article as a title and one label per paragraph of its body. Render clears the old
 * page, fills in the new one, then stops the scrolling and returns to the top.
 */
#include "services/support/views/ZendeskArticleRenderVariant.h"

#include "services/support/Html.h"

namespace Quillon::Support {

void ZendeskArticleRenderVariant::Render(const HelpDesk::Article& article) {
  ClearArticleView();
  title->text = Html::Strip(article.title);
  for (const std::string& text : Html::Paragraphs(article.body))
    Engine::Instantiate<Engine::Label>(paragraph, &articleView->content->Object()).text = text;
  articleView->StopMovement();
  articleView->content->SetAnchoredPosition({});
}

void ZendeskArticleRenderVariant::ClearArticleView() {
  title->text.clear();
  const auto elements = articleView->content->Object().Children();
  // Starts at 1 because element 0 is the title, which is reused.
  for (std::size_t i = 1; i < elements.size(); ++i)
    Engine::DestroyNow(elements[i]);
}

}  // namespace Quillon::Support
