#include "screens/community/Register.h"

#include "engine/objects/Templates.h"
#include "screens/community/look/CommunityLook.h"

namespace Screens {

using Engine::Templates;

void RegisterCommunity() {
  Templates::Register("CommunityUnlockedPanel", Look::BuildCommunityUnlockedPanel);
  Templates::Register("CommunityRequestView", Look::BuildCommunityRequestView);
  Templates::Register("AskNowButton", Look::BuildAskNowButton);
}

}  // namespace Screens
