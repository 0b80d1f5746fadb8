/*
 * Makes the community's templates, its properties record and its showcase and gallery entries
 * known to the engine by name. AddCommunityPage fetches "CommunityRequestView" from these
 * templates, so RegisterCommunity has to run before that page is built.
 */
#include "screens/community/Register.h"

#include "engine/objects/Templates.h"
#include "engine/storage/AssetForms.h"
#include "engine/storage/Records.h"
#include "kit/Gallery.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "screens/community/look/CommunityLook.h"
#include "screens/community/look/RequestToolsLook.h"
#include "screens/home/FooterController.h"
#include "screens/startup/look/Showcase.h"

namespace Screens {

using Engine::Templates;

void RegisterCommunity() {
  Templates::Register("CommunityUnlockedPanel", Look::BuildCommunityUnlockedPanel);
  Templates::Register("CommunityRequestView", Look::BuildCommunityRequestView);
  Templates::Register("AskNowButton", Look::BuildAskNowButton);

  Engine::Records::Register<LiveRequestsSystem::LiveRequestSystemProperties>();
  // The footer is looked up when the entry is opened, so it needn't exist yet at registration.
  Look::AddPageShowcase("Community", [] { FooterController::Get()->GoToCommunity(true); });
  Kit::Gallery::Add("LiveRequests", Look::ShowRequestTools);
}

}  // namespace Screens
