#include "screens/settings/Register.h"

#include "engine/storage/Records.h"
#include "screens/settings/SettingsEntries.h"
#include "screens/settings/entries/SettingsBooleanEntry.h"
#include "screens/settings/entries/SettingsIntegerEntry.h"
#include "screens/settings/entries/SettingsStringListEntry.h"
#include "screens/settings/framework/FrameworkEntries.h"
#include "screens/settings/framework/MoreGames.h"
#include "screens/settings/look/SettingsLook.h"

namespace Screens {

namespace {

template <class... Kinds>
void RegisterEntryKinds() {
  (Engine::Records::Register<Kinds, SettingsEntryAbstract>(), ...);
}

}  // namespace

void RegisterSettings() {
  using namespace QN_Custom;
  Engine::Records::Register<SettingsEntries>();
  RegisterEntryKinds<SettingsHeaderEntry, SettingsBooleanEntry, SettingsIntegerEntry, SettingsSpriteListEntry,
                     SettingsStringListEntry, SettingsActionEntry, SettingsSubPanelEntry>();
  RegisterEntryKinds<SettingsApplicationVersionEntry, SettingsContactUsEntry, SettingsManageSubscriptionEntry,
                     SettingsRemoveAdsEntry, SettingsPersonalizedAdsEntry, SettingsRestorePurchasesEntry,
                     SettingsShareWithFriendsEntry, SettingsMoreGamesEntry>();
  Look::RegisterSettingsRows();
  Look::RegisterSettingsWindow();
}

}  // namespace Screens
