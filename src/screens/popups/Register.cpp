/*
 * Makes the popups and overlays known to the engine at startup: records, templates by name, a hook
 * on popup creation and a gallery entry. Later code finds the builders through these names, so a
 * renamed string must change wherever it is asked for.
 */
#include "screens/popups/Register.h"

#include "engine/objects/Templates.h"
#include "engine/storage/Records.h"
#include "kit/Gallery.h"
#include "kit/Popup.h"
#include "kit/PopupHook.h"
#include "screens/chest/RewardAnimationProperties.h"
#include "screens/chest/RewardAnimationTest.h"
#include "screens/chest/WeeklyRewardAnimationProperties.h"
#include "screens/chest/look/RewardCanvases.h"
#include "screens/economy/look/ItemViews.h"
#include "screens/flights/look/Flights.h"
#include "screens/messages/look/Messages.h"
#include "screens/popups/PopupAdBans.h"
#include "screens/popups/look/Shortages.h"
#include "screens/tutorial/look/Presenters.h"

namespace Screens {

void RegisterPopups() {
  using Engine::Records;
  using Engine::Templates;
  Records::Register<AllChestsRewardAnimationProperties>();
  Records::Register<WeeklyRewardAnimationProperties>();

  // Works through the kit's hook, so that no builder here has to add the component itself.
  Kit::OnPopupMade().Add([](const Kit::Popup& popup) { popup.container->Add<PopupAdBans>(); });
  Look::RegisterShortages();
  Templates::Register("Flights", Look::BuildFlights);
  Templates::Register("ChestCanvas", Look::BuildChestCanvas);
  Templates::Register("WeeklyRewardCanvas", Look::BuildWeeklyRewardCanvas);
  Templates::Register("GenericMessagePopup", Look::BuildMessagePopup);
  Templates::Register("Toast", Look::BuildToast);
  Templates::Register("TutorialMessages", Look::BuildTutorialMessages);
  Templates::Register("TutorialPointer", Look::BuildTutorialPointer);

  Kit::Gallery::Add("Chest", [](Engine::Canvas&) {
    // The chest test gets its inventory before the canvas is instantiated, as it runs outside the
    // usual flow of a won level.
    Look::LendInventory();
    Engine::Instantiate<RewardAnimationTest>(Templates::Get("ChestCanvas"))
        .TestChest(Metagame::AnimationOrigin::GEM_GOLD);
  });
}

}  // namespace Screens
