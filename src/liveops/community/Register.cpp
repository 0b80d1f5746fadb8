/*
 * Registers the record type of the live request properties and adds two gallery entries, one that
 * leads to the footer's community page and one for the request tools.
 */
#include "liveops/community/Register.h"

#include "kit/Gallery.h"
#include "liveops/community/look/RequestToolsLook.h"
#include "liveops/look/AddEvent.h"
#include "metagame/config/LiveRequestSystemProperties.h"
#include "screens/home/FooterController.h"

namespace LiveOps {

void RegisterCommunity() {
  Engine::Records::Register<LiveRequestsSystem::LiveRequestSystemProperties>();
  AddHomePageToGallery("Community", {{"", [] { Screens::FooterController::Get()->GoToCommunity(true); }}});
  Kit::Gallery::Add("LiveRequests", Look::ShowRequestTools);
}

}  // namespace LiveOps
