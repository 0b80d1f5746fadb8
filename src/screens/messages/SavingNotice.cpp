/*
 * Compares what the player was last told about saving with whether the disk can be reached, and
 * offers a popup when the two differ.
 */
#include "screens/messages/SavingNotice.h"

#include "engine/storage/Preferences.h"
#include "metagame/events/LoomwickEventsManager.h"
#include "metagame/popups/PopupManager.h"
#include "presentation/common/GenericModals.h"

namespace Screens {

using Presentation::GenericModals;

void SavingNotice::SendMyselfToPopup() {
  Metagame::PopupManager::Instance().AddPopupHandler(this);
}

Presentation::IPopup* SavingNotice::HandlePopupToShow() {
  return Engine::Preferences::ReachDisk() == _saysSaved ? nullptr : this;
}

void SavingNotice::Show() {
  // Turned over first: from true to false it announces the loss, and HandlePopupToShow then stays
  // silent until the disk is back.
  _saysSaved = !_saysSaved;
  const Engine::Callback<> goOn = [] { Metagame::PopupManager::Instance().OnPopupClosed(); };
  Metagame::LoomwickEventsManager::Get()->ShowGenericMessagePopup(
      _saysSaved ? GenericModals::SavedAgain(goOn) : GenericModals::NothingIsSaved(goOn), nullptr);
}

}  // namespace Screens
