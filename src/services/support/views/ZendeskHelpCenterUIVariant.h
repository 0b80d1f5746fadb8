/*
 * Declares the help article list, which loads itself on request and reports the chosen article to
 * its listeners.
 */
#pragma once

#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "services/support/ZendeskConfig.h"

namespace Quillon::Support {

class ZendeskMainVariant;

// The list of help articles, of the categories that the app names.
class ZendeskHelpCenterUIVariant final : public Engine::Component {
 public:
  // Runs the fetch routine, so loading goes on when this page is hidden.
  Engine::Ref<ZendeskMainVariant> main;
  Engine::Ref<Engine::ScrollView> helpCenterView;
  Engine::Ref<Engine::SceneObject> loading, errorScreen;
  Engine::Ref<Engine::Button> retry;
  Engine::ObjectTemplate headerTemplate, sectionTemplate, articleTemplate;
  // Raised by the article lines' buttons; the support window listens and opens the article page.
  Engine::CallbackList<const HelpDesk::Article&> OnArticleChosen;

  void OnCreate() override;

  void Load();
  void RenderMyHelpCenter(const HelpDesk::HelpCenter& fetched);
  // Asked by each article line while it is being set up.
  bool ShowsArticleVotes() const;

 private:
  Engine::Routine Fetch();
  void Clear();
  void AddTitle(const Engine::ObjectTemplate& look, const std::string& html);
  void AddSection(const HelpDesk::Section& section);
};

}  // namespace Quillon::Support
