/*
 * Registers what the settings window needs: the list of entries, the concrete kinds an entry may
 * have, and the templates for rows and window.
 */
#include "screens/settings/Register.h"

#include "engine/storage/Records.h"
#include "presentation/settings/SettingsBooleanEntry.h"
#include "presentation/settings/SettingsEntries.h"
#include "presentation/settings/SettingsIntegerEntry.h"
#include "presentation/settings/SettingsStringListEntry.h"
#include "screens/settings/framework/FrameworkEntries.h"
#include "screens/settings/framework/MoreGames.h"
#include "screens/settings/look/SettingsLook.h"

namespace Screens {

namespace {

// The fold registers the kinds one by one under SettingsEntryAbstract, so a single list of entries
// can mix them.
template <class... Kinds>
void RegisterEntryKinds() {
  (Engine::Records::Register<Kinds, Presentation::SettingsEntryAbstract>(), ...);
}

}  // namespace

void RegisterSettings() {
  using namespace QN_Custom;
  Engine::Records::Register<Presentation::SettingsEntries>();
  RegisterEntryKinds<Presentation::SettingsHeaderEntry, Presentation::SettingsBooleanEntry,
                     Presentation::SettingsIntegerEntry, Presentation::SettingsSpriteListEntry,
                     Presentation::SettingsStringListEntry, Presentation::SettingsActionEntry,
                     Presentation::SettingsSubPanelEntry>();
  // A new kind must be added here, and SettingsModal::CreateView must recognise it, directly or
  // through a base class it tests for; otherwise the entry gets no row.
  RegisterEntryKinds<SettingsApplicationVersionEntry, SettingsContactUsEntry, SettingsManageSubscriptionEntry,
                     SettingsRemoveAdsEntry, SettingsPersonalizedAdsEntry, SettingsRestorePurchasesEntry,
                     SettingsShareWithFriendsEntry, SettingsMoreGamesEntry>();
  Look::RegisterSettingsRows();
  Look::RegisterSettingsWindow();
}

}  // namespace Screens
