#include "screens/popups/Register.h"

#include "engine/objects/Templates.h"
#include "screens/flights/look/Flights.h"
#include "screens/messages/look/Messages.h"
#include "screens/tutorial/look/Presenters.h"

namespace Screens {

void RegisterPopups() {
  using Engine::Templates;
  Templates::Register("Flights", Look::BuildFlights);
  Templates::Register("GenericMessagePopup", Look::BuildMessagePopup);
  Templates::Register("Toast", Look::BuildToast);
  Templates::Register("TutorialMessages", Look::BuildTutorialMessages);
  Templates::Register("TutorialPointer", Look::BuildTutorialPointer);
}

}  // namespace Screens
