/*
 * Fades in a popup while the game's time scale is 0, and on closing fades it out, restores the
 * time and destroys its object. The tweens run unscaled, as they would otherwise stand still with
 * the game.
 */
#include "cloudsave/game/LoadedCloudDataScreen.h"

#include "engine/base/Time.h"
#include "engine/motion/Moves.h"
#include "engine/motion/Views.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Button.h"
#include "engine/ui/Picture.h"

namespace Loomwick::CloudSave {

void LoadedCloudDataScreen::OnCreate() {
  // The alpha set on the image becomes the target of the fade, which itself starts from 0.
  _backgroundAlpha = std::exchange(backgroundImage->color.a, 0.f);
  popup->Object().SetLocalScale(0.f);
  closeButton->onClick.Add(this, &LoadedCloudDataScreen::ClosePopup);
}

void LoadedCloudDataScreen::OnStart() {
  _timeScale = Engine::Time::Scale();
  Engine::Time::SetScale(0);
  AnimateTo(_backgroundAlpha, 1).OnComplete(this, [this] { closeButton->interactable = true; });
}

void LoadedCloudDataScreen::ClosePopup() {
  // Without this, a second click during the fade would start another closing and destroy the
  // object again.
  closeButton->onClick.Clear();
  AnimateTo(0, 0).OnComplete(this, [this] {
    // A panel that was leaving when this came has started the time again: the
    // scale that it had is stale.
    if (Engine::Time::Scale() == 0) Engine::Time::SetScale(_timeScale);
    Engine::Destroy(&Object());
  });
}

Engine::Tween LoadedCloudDataScreen::AnimateTo(float backgroundAlpha, float scale) const {
  constexpr float seconds = 0.2f;
  return Engine::Sequence()
      .Append(Engine::Fade(*backgroundImage, backgroundAlpha, seconds))
      .Join(Engine::Scale(popup->Object(), scale, seconds))
      .Unscaled();
}

}  // namespace Loomwick::CloudSave
