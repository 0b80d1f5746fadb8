/*
 * Declares the modal window that turns setting entries into rows, hosts the pages opened above
 * them and puts yes-or-no questions to the player. CreateView makes the view for an entry, and
 * open pages reach the window through its ISubPanelParent methods. The window and its pages share
 * one top bar, so the page in front has to claim it.
 */
#pragma once

#include <vector>

#include "ads/AdVisibilityBan.h"
#include "presentation/modals/AbstractShowable.h"
#include "presentation/modals/IQuestionProvider.h"
#include "presentation/modals/NativeModalsWrapper.h"
#include "screens/settings/ISubPanelParent.h"
#include "screens/settings/SettingsSubPanel.h"
#include "screens/settings/views/SettingsEntryGO.h"

namespace Screens {

// The settings: a row for each entry that the game's configuration lists. It answers the hub's two channels.
class SettingsModal final : public Modals::AbstractShowable,
                            public Modals::IQuestionProvider,
                            public ISubPanelParent {
 public:
  Engine::Ref<Engine::Rectangle> entriesParent, subPanelsParent;
  Engine::ObjectTemplate booleanEntryPrefab, stringListEntryPrefab, integerPrefab, spritesPrefab;
  Engine::ObjectTemplate subPanelPrefab, actionPrefab, headerPrefab, separatorPrefab;
  Engine::ObjectTemplate confirmationPromptPrefab;  // none: the system's dialogs ask
  Engine::Ref<Engine::SceneObject> entriesBlocker;
  Engine::Ref<SettingsTopBar> topBar;

  // Static, so a listener can subscribe without having a modal at hand.
  static Engine::CallbackList<Presentation::SettingsEntryAbstract&>&
  OnSettingInvoked();  // a row has saved its value

  void OnCreate() override;
  void Question(const Modals::QuestionFields& questionFields,
                Engine::Callback<bool> onUserChoiceMade) override;

  // This and TopBar follow their references unchecked: both must be assigned before a page asks
  // for them.
  Engine::Rectangle& SubPanelsParentRect() const override { return *subPanelsParent; }
  // Hands out the live list, not a copy, so adding or removing a page while looping over it can
  // invalidate the loop.
  const std::vector<Engine::Ref<SettingsSubPanel>>& ActiveSubPanels() const override { return _subPanels; }
  SettingsTopBar& TopBar() const override { return *topBar; }
  void AddSubPanel(const Engine::ObjectTemplate& prefab, Engine::Ref<SettingsSubPanel>& instance) override;
  // SettingsSubPanel calls this from its OnBeforeHide, so the page is still closing at that
  // moment.
  void RemoveSubPanel(SettingsSubPanel& instance) override;

 private:
  void Setup() override;
  void OnBeforeShow() override;
  void OnHidden() override;

  void TakeTopBar();
  void AddRow(Presentation::SettingsEntryAbstract& entry);
  SettingsEntryGO* CreateView(
      Presentation::SettingsEntryAbstract& entry);  // nullptr for a kind that has none
  Engine::SceneObject& MakeRow(const Presentation::SettingsEntryAbstract& entry,
                               const Engine::ObjectTemplate& usual) const;
  template <class Kind>
  SettingsEntryGO* TryValueView(Presentation::SettingsEntryAbstract& entry,
                                const Engine::ObjectTemplate& usual);
  void RefreshViews();

  std::vector<Engine::Ref<SettingsEntryGO>> _views;
  std::vector<Engine::Ref<SettingsSubPanel>> _subPanels;
  Engine::Ref<Modals::IQuestionProvider> _prompt;
  Modals::NativeModalsWrapper _nativeModals;
  Ads::AdVisibilityBan _ban{"Setting"};
};

}  // namespace Screens
