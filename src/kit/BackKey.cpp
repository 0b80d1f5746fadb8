/*
 * Keeps a component registered as a back key listener while its object shows. Update works out the
 * visibility, and Listen turns changes of it into calls to the controller.
 */
#include "kit/BackKey.h"

#include <utility>

#include "engine/ui/Interface.h"
#include "framework/native/BackButtonController.h"

namespace Kit {

using namespace Engine;
using Quillon::BackButtonController;

void BackKey::Update() {
  const Inherited state = Interface::StateOf(Object());
  Listen(!state.hidden && state.alpha > 0 && (!onlyWhile || onlyWhile()));
}

void BackKey::OnDisable() {
  Listen(false);
}

void BackKey::Listen(bool listens) {
  // Only a change gets through, so Update can repeat the same answer freely and each Register is
  // followed by one Unregister.
  if (std::exchange(_listens, listens) == listens) return;
  listens ? BackButtonController::Register(this) : BackButtonController::Unregister(this);
}

void TakeBackKey(Parent shown, Ref<Button> button) {
  auto& key = static_cast<SceneObject&>(shown).Add<BackKey>();
  key.onPressed = {&key, [button] {
                     // The listener stays registered without a usable button, so the key is still
                     // taken here.
                     if (!button || !button->IsInteractable()) return;
                     button->Click();
                     BackButtonController::OnAnswered()();
                   }};
}

}  // namespace Kit
