#include "screens/community/CommunityButton.h"

#include "engine/motion/Moves.h"
#include "engine/ui/Button.h"
#include "metagame/config/GameConfiguration.h"
#include "screens/home/FooterController.h"

namespace Screens {

using namespace Engine;

void CommunityButton::OnCreate() {
  communityToolkit->SetLocalScale(0);
  Need<Button>().onClick.Add(this, &CommunityButton::TryOpenCommunity);
  unlockLevelText->SetLocalizationKey(
      UnlockLevelKey, UnlockLevelFallback,
      {std::to_string(Metagame::GameConfiguration::Get().CommunityUnlockLevel)});
}

void CommunityButton::OnEnable() {
  communityImage->color = FooterController::IsCommunityUnlocked() ? Color() : Color{0.5f, 0.5f, 0.5f, 1};
}

void CommunityButton::TryOpenCommunity() {
  if (!FooterController::IsCommunityUnlocked()) return ShowTooltip();
  toggle->SetOn(true);
}

void CommunityButton::ShowTooltip() {
  SceneObject& bubble = *communityToolkit;
  KillTweens(bubble);
  bubble.SetLocalScale(0);
  Sequence()
      .Target(bubble)
      .Append(Scale(bubble, 1.1f, 0.3f))
      .Append(Scale(bubble, 1, 0.1f))
      .AppendInterval(1)
      .Append(Scale(bubble, 0, 0.2f));
}

}  // namespace Screens
