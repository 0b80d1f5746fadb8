/*
 * Lets a click through to the toggle once the community is unlocked; until then the click only
 * brings up the hint.
 */
#include "screens/community/CommunityButton.h"

#include "engine/ui/Button.h"
#include "metagame/config/GameConfiguration.h"
#include "screens/home/FooterController.h"
#include "screens/home/LockHint.h"

namespace Screens {

using namespace Engine;

void CommunityButton::OnCreate() {
  communityToolkit->SetLocalScale(0);
  Need<Button>().onClick.Add(this, &CommunityButton::TryOpenCommunity);
  unlockLevelText->SetLocalizationKey(
      UnlockLevelKey, UnlockLevelFallback,
      {std::to_string(Metagame::GameConfiguration::Get().CommunityUnlockLevel)});
}

// The tint is chosen only here, so an unlock while the button is enabled shows at the next
// enabling.
void CommunityButton::OnEnable() {
  LockHint::Tint(*communityImage, FooterController::IsCommunityUnlocked());
}

void CommunityButton::TryOpenCommunity() {
  if (!FooterController::IsCommunityUnlocked()) return LockHint::Show(*communityToolkit);
  toggle->SetOn(true);
}

}  // namespace Screens
