/*
 * Fills a bare scene object with one of two full-screen covers: a backdrop with a turning ring, or
 * an unseen layer whose button also takes the back key.
 */
#include "ads/look/AdOverlays.h"

#include "ads/ui/AdsUi.h"
#include "ads/ui/ImageRotator.h"
#include "kit/BackKey.h"
#include "kit/Kit.h"

namespace Ads::Look {

using namespace Engine;
using namespace Kit;

void BuildLoadingScreen(SceneObject& root) {
  AddCanvas(root, AdsUi::LoadingScreenOrder);
  AddBackdrop(root);
  const Bar spinner = AddRing(root, {.progress = 0.3f, .place = Place::Center({200, 200})});
  spinner.fill->Add<ImageRotator>().speed = -300;
}

void BuildInteractionBlocker(SceneObject& root) {
  AddCanvas(root, AdsUi::BlockerOrder);
  auto& blocker = root.Add<BlockerActivator>();
  blocker.image = AddWidget<Picture>(root, "Blocker", Place::Fill());
  // With alpha 0 the player sees nothing, yet the picture is there to carry the button.
  blocker.image->color = Night.WithAlpha(0);
  blocker.button = blocker.image->Add<Button>();
  TakeBackKey(blocker, blocker.button);
}

}  // namespace Ads::Look
