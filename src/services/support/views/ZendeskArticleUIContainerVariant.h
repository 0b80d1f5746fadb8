#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "services/support/ZendeskConfig.h"

namespace Quillon::Support {

class ZendeskHelpCenterUIVariant;

// An article's line in the help centre: its title and its votes, never its author.
class ZendeskArticleUIContainerVariant final : public Engine::Component {
 public:
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::Label> title, votingText;
  Engine::Ref<Engine::SceneObject> detailsPanel;

  void Init(const HelpDesk::Article& article, ZendeskHelpCenterUIVariant& zendeskHelpCenterUI);
};

}  // namespace Quillon::Support
