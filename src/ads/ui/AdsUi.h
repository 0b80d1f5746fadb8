#pragma once

#include "ads/ui/BlockerActivator.h"
#include "engine/objects/ObjectTemplate.h"

namespace Ads {

// The blocker and the loading screen of full-screen advertisements, for the whole run.
class AdsUi {
 public:
  // Canvas orders: above the game, below an advertisement and the system's dialogs.
  static constexpr int BlockerOrder = 21000, LoadingScreenOrder = 21010;

  // The first may be empty.
  AdsUi(const Engine::ObjectTemplate& loadingScreen, const Engine::ObjectTemplate& interactionBlocker);

  void ShowBlocker(Engine::Callback<> onTap);
  void HideBlocker();
  void ShowLoadingScreen();
  void HideLoadingScreen();
  Engine::Ref<BlockerActivator> Blocker() const { return _blockerActivator; }

 private:
  Engine::Ref<Engine::SceneObject> _loadingScreen;
  Engine::Ref<BlockerActivator> _blockerActivator;
};

}  // namespace Ads
