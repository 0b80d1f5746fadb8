#pragma once

#include <memory>
#include <vector>

#include "engine/motion/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Picture.h"

namespace LiveRequestsSystem {
struct Request;
}

namespace Screens {

// The card of one player who asks for lives. Helping earns a coin.
class CommunityRequestView final : public Engine::Component {
 public:
  Engine::Ref<Engine::Animator> animator;
  Engine::Ref<Engine::Label> username, percentageText;
  Engine::Ref<Engine::Picture> fillerImage, avatar;
  std::vector<Engine::Image> avatars;  // a name always has the same one
  int maxHelp = 5;
  Engine::Ref<Engine::Button> helpButton, helpDisabledButton;
  Engine::Ref<Engine::SceneObject> coinSpawn;

  void OnCreate() override;

  // `help` marks the request as answered and saves; `refreshPage` is called in its place while offline.
  void Setup(std::shared_ptr<const LiveRequestsSystem::Request> request, Engine::Callback<> help,
             Engine::Callback<> refreshPage);
  void UpdateView();
  void OnHelpButton();
  void OnHelpDisabledButton() { animator->SetTrigger("Show"); }

 private:
  void PayCoin();

  std::shared_ptr<const LiveRequestsSystem::Request> _activeRequest;
  Engine::Callback<> _help, _refreshPage;
};

}  // namespace Screens
