#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "services/support/ZendeskConfig.h"

namespace Quillon::Support {

// The page of one article.
class ZendeskArticleRenderVariant final : public Engine::Component {
 public:
  Engine::Ref<Engine::ScrollView> articleView;
  Engine::Ref<Engine::Label> title;  // the view's first element
  Engine::ObjectTemplate paragraph;

  void Render(const HelpDesk::Article& article);
  void ClearArticleView();
};

}  // namespace Quillon::Support
