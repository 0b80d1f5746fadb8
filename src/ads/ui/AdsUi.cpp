/*
 * Creates the loading screen and the tap blocker once, hidden, and switches them on request.
 * Either can be absent: the loading screen when its template is empty, the blocker when its object
 * has no BlockerActivator. Showing and hiding an absent one does nothing.
 */
#include "ads/ui/AdsUi.h"

#include "framework/Debug.h"

namespace Ads {

AdsUi::AdsUi(const Engine::ObjectTemplate& loadingScreen, const Engine::ObjectTemplate& interactionBlocker) {
  if (loadingScreen) {
    _loadingScreen = Engine::Instantiate(loadingScreen);
    _loadingScreen->SetActive(false);
    Engine::KeepAcrossScenes(*_loadingScreen);
  }
  Engine::SceneObject& blocker = Engine::Instantiate(interactionBlocker);
  _blockerActivator = blocker.Get<BlockerActivator>();
  if (!_blockerActivator) {
    Quillon::Debug::LogException(
        Engine::Error("The InteractionBlocker needs to have a BlockerActivator component"));
    Engine::Destroy(&blocker);  // nobody could ever take it away
    return;
  }
  // Hidden at once, so that it does not cover the game before the first ShowBlocker.
  HideBlocker();
  Engine::KeepAcrossScenes(blocker);
}

void AdsUi::ShowBlocker(Engine::Callback<> onTap) {
  if (_blockerActivator) _blockerActivator->Show(std::move(onTap));
}

void AdsUi::HideBlocker() {
  // With false the waiting tap action is dropped without being run.
  if (_blockerActivator) _blockerActivator->Hide(false);
}

void AdsUi::ShowLoadingScreen() {
  if (_loadingScreen) _loadingScreen->SetActive(true);
}

void AdsUi::HideLoadingScreen() {
  if (_loadingScreen) _loadingScreen->SetActive(false);
}

}  // namespace Ads
