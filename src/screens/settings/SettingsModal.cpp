/*
 * Runs the settings window: it turns the configured entries into rows, refreshes them when the
 * window opens or the subscription changes, and manages the sub-panels that slide over them. The
 * open sub-panels are kept in _subPanels, oldest first, and the top bar passes between them and
 * the window as they come and go. Ads are banned from just before the window shows until it is
 * hidden.
 */
#include "screens/settings/SettingsModal.h"

#include "ads/Ads.h"
#include "engine/draw/Screen.h"
#include "engine/ui/SafeArea.h"
#include "framework/Debug.h"
#include "metagame/config/GameConfiguration.h"
#include "presentation/modals/QzConfirmationPrompt.h"
#include "presentation/settings/SettingsActionEntry.h"
#include "presentation/settings/SettingsBooleanEntry.h"
#include "presentation/settings/SettingsEntries.h"
#include "presentation/settings/SettingsIntegerEntry.h"
#include "presentation/settings/SettingsSpriteListEntry.h"
#include "presentation/settings/SettingsStringListEntry.h"
#include "screens/settings/SettingsSubPanel.h"
#include "screens/settings/views/SettingsSubPanelEntryGO.h"
#include "screens/settings/views/SettingsValueEntryGO.h"
#include "store/vip/Vip.h"

namespace Screens {

using Engine::Instantiate;
using Quillon::Debug;

// One list shared by all instances, so listeners can subscribe without having a window.
Engine::CallbackList<Presentation::SettingsEntryAbstract&>& SettingsModal::OnSettingInvoked() {
  static Engine::RunLocal<Engine::CallbackList<Presentation::SettingsEntryAbstract&>> event;
  return *event;
}

void SettingsModal::OnCreate() {
  AbstractShowable::OnCreate();
  const Engine::Rect safe = Engine::SafeArea::Pixels();
  // Anchors are fractions of the parent, so the safe area in pixels is divided by the screen size:
  // on a screen 2400 high, a safe top at 2280 gives 0.95.
  const Engine::Vector2 screen = Engine::Screen::Size();
  contentsInnerParent->Object().Child(0).Need<Engine::Rectangle>().SetAnchors(safe.Min() / screen,
                                                                              safe.Max() / screen);
  // Two of the rows depend on the subscription.
  const auto vip = Store::Vip::Instance();
  vip->OnVipStatusReady.Add(this, &SettingsModal::RefreshViews);
  vip->OnVipGranted.Add(this, [this](const std::string&, bool) { RefreshViews(); });
}

// --- rows ---

void SettingsModal::Setup() {
  TakeTopBar();
  for (const auto& entry : Metagame::GameConfiguration::Get().settingsEntries->entries) {
    // An entry that throws costs its own row and is logged; the rows after it are still made.
    try {
      AddRow(*entry);
    } catch (const std::exception& error) {
      Debug::LogException(error);
    }
  }
}

void SettingsModal::AddRow(Presentation::SettingsEntryAbstract& entry) {
  SettingsEntryGO* view = CreateView(entry);
  // The kind is unknown, so there is neither a row nor a divider.
  if (!view) return;
  _views.emplace_back(view);
  if (entry.addDivider)
    Instantiate<Engine::Rectangle>(separatorPrefab, &view->Object()).SetAnchoredPosition({});
}

Engine::SceneObject& SettingsModal::MakeRow(const Presentation::SettingsEntryAbstract& entry,
                                            const Engine::ObjectTemplate& usual) const {
  // An entry may bring its own prefab, but that must still carry the component the caller asks for
  // with Need.
  Engine::SceneObject& row =
      Instantiate(entry.useCustomViewPrefab ? entry.customViewPrefab : usual, &entriesParent->Object());
  row.SetName(entry.recordName);
  return row;
}

// Makes a row if the entry is of this kind and otherwise returns null before anything is
// instantiated. The type returned by LoadValue selects the view component, so the prefab has to
// hold SettingsValueEntryGO for that type.
template <class Kind>
SettingsEntryGO* SettingsModal::TryValueView(Presentation::SettingsEntryAbstract& entry,
                                             const Engine::ObjectTemplate& usual) {
  auto* ofKind = dynamic_cast<Kind*>(&entry);
  if (!ofKind) return nullptr;
  using Value = decltype(ofKind->LoadValue());
  const auto announce = [](Presentation::SettingsEntryAbstract& changed, const Value&) {
    // A listener that throws is logged and doesn't break the change of the setting. Listeners
    // receive the entry, not the new value.
    OnSettingInvoked().RaiseGuarded([](std::exception_ptr error) { Debug::LogException(error); }, changed);
  };
  auto& view = MakeRow(entry, usual).Need<SettingsValueEntryGO<Value>>();
  view.Initialize(*ofKind, announce, *this);
  return &view;
}

// The first match wins, and dynamic_cast accepts derived kinds too, so a kind derived from another
// one tested here must be tested before its base.
SettingsEntryGO* SettingsModal::CreateView(Presentation::SettingsEntryAbstract& entry) {
  if (auto* view = TryValueView<Presentation::SettingsBooleanEntry>(entry, booleanEntryPrefab)) return view;
  if (auto* view = TryValueView<Presentation::SettingsStringListEntry>(entry, stringListEntryPrefab))
    return view;
  if (auto* view = TryValueView<Presentation::SettingsIntegerEntry>(entry, integerPrefab)) return view;
  if (auto* view = TryValueView<Presentation::SettingsSpriteListEntry>(entry, spritesPrefab)) return view;
  if (dynamic_cast<Presentation::SettingsSubPanelEntry*>(&entry)) {
    auto& view = MakeRow(entry, subPanelPrefab).Need<SettingsSubPanelEntryGO>();
    view.subPanelParent = this;
    view.Initialize(entry);
    return &view;
  }
  if (auto* view = TryValueView<Presentation::SettingsActionEntry>(entry, actionPrefab)) return view;
  if (!dynamic_cast<Presentation::SettingsHeaderEntry*>(&entry)) return nullptr;
  auto& view = MakeRow(entry, headerPrefab).Need<SettingsEntryGO>();
  view.Initialize(entry);
  return &view;
}

void SettingsModal::RefreshViews() {
  for (const auto& view : _views)
    view->OnBeforeShow();
}

// --- showing ---

void SettingsModal::OnBeforeShow() {
  RefreshViews();
  Ads::Ads::AddVisibilityBanOnAds(_ban);
  // Scrolls the rows back to the top and leaves the horizontal position alone.
  entriesParent->SetAnchoredPosition({entriesParent->AnchoredPosition().x, 0});
}

void SettingsModal::OnHidden() {
  // Caught here so that a failure to lift the ban doesn't keep the sub-panels from being hidden.
  try {
    Ads::Ads::RemoveVisibilityBanOnAds(_ban);
  } catch (const std::exception& error) {
    Debug::LogException(error);
  }
  // Works on a copy, because RemoveSubPanel erases from _subPanels and may be called while a panel
  // hides.
  for (const auto& subPanel : std::vector(_subPanels)) {
    if (subPanel) subPanel->Hide();
  }
}

void SettingsModal::TakeTopBar() {
  topBar->TakeControl("qn_settings_modal_title", {this, &SettingsModal::OnCloseClicked}, "qn_settings_close",
                      {});
}

void SettingsModal::Question(const Modals::QuestionFields& questionFields,
                             Engine::Callback<bool> onUserChoiceMade) {
  // Without a prefab the question goes to the native modals.
  if (!confirmationPromptPrefab) return _nativeModals.Question(questionFields, std::move(onUserChoiceMade));
  if (!_prompt) {
    auto& prompt = Instantiate<Modals::QzConfirmationPrompt>(confirmationPromptPrefab, &Object());
    // The prompt is kept in _prompt and reused for later questions, so closing must not destroy
    // it.
    prompt.destroyOnClose = false;
    prompt.ignoreTimeScale = ignoreTimeScale;
    prompt.showTransitionAnimation = Modals::TransitionAnimation::SwipeUp;
    prompt.hideTransitionAnimation = Modals::TransitionAnimation::SwipeDown;
    _prompt = &prompt;
  }
  _prompt->Question(questionFields, std::move(onUserChoiceMade));
}

// --- sub-panels ---

void SettingsModal::AddSubPanel(const Engine::ObjectTemplate& prefab,
                                Engine::Ref<SettingsSubPanel>& instance) {
  // Runs the first time for this reference; later calls find the instance set and don't add the
  // hidden handler twice.
  if (!instance) {
    instance = Instantiate<SettingsSubPanel>(prefab, &subPanelsParent->Object());
    instance->SetupSubPanel(*this);
    instance->ignoreTimeScale = ignoreTimeScale;
    // The rows wait until it has slid away.
    instance->OnHiddenEvent.Add(this, [this] { entriesBlocker->SetActive(!_subPanels.empty()); });
  }
  // Erasing before the push keeps a panel in the list once. With A and B open, adding A again
  // gives B, A and merely moves A to the front, without showing it anew.
  const bool wasOpen = std::erase(_subPanels, instance) > 0;
  _subPanels.push_back(instance);
  if (wasOpen) return instance->Object().MoveLast();
  entriesBlocker->SetActive(true);
  instance->Show();
}

void SettingsModal::RemoveSubPanel(SettingsSubPanel& instance) {
  // Dead references go too, so back() below yields a live panel.
  std::erase_if(_subPanels, [&](const auto& open) { return !open || open == &instance; });
  if (!topBar) return;  // the whole window is being destroyed
  // With A and B open, removing B gives the top bar to A; removing A after that returns it to the
  // window.
  if (_subPanels.empty()) return TakeTopBar();
  _subPanels.back()->TakeOver();
}

}  // namespace Screens
