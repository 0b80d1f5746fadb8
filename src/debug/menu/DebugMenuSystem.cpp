/*
 * Builds one tab and one page per registered class, shows a single page at a time, and decides at
 * each opening which tabs are seen. OnCreate has to run first, as it publishes the instance;
 * Initialize then sets the logger and controller before it makes the pages. AddTab appends to
 * _tabs and _pages together, so one index serves both lists. Opening goes through SetAvailableTabs
 * and SelectFirstAvailableTab, and page switches end in OnTabSelected.
 */
#include "debug/menu/DebugMenuSystem.h"

#include "core/utilities/TypeNames.h"
#include "engine/base/Log.h"
#include "engine/base/Run.h"
#include "engine/input/Keyboard.h"
#include "engine/storage/Preferences.h"
#include "framework/TestDevice.h"

namespace QuillonCore::DebugSystem {

using Engine::Ref;

namespace {
Engine::RunLocal<Ref<DebugMenuSystem>> liveMenu;
}

DebugMenuSystem* DebugMenuSystem::Instance() {
  return *liveMenu;
}

void DebugMenuSystem::OnCreate() {
  // A second menu destroys itself before it registers or hooks up a button, so the first stays the
  // live one.
  if (Instance()) return Engine::DestroyNow(&Object());
  *liveMenu = this;
  Engine::KeepAcrossScenes(Object());
  if (CloseButton) CloseButton->onClick.Add(this, &DebugMenuSystem::CloseMenu);
  TabsButton->onClick.Add(this, &DebugMenuSystem::SwitchTabs);
  CloseTabs();
}

void DebugMenuSystem::Initialize(std::shared_ptr<IDebugMenuLoggerImpl> log,
                                 IDebugMenuController& controller) {
  // Logger and controller are replaced at every call, the pages made once. Pages share the _logger
  // object, so an implementation set later reaches them as well.
  SetLoggerImpl(std::move(log));
  SetController(controller);
  if (_arePagesInstantiated) return;
  InstantiatePages();
  SelectFirstAvailableTab();
}

void DebugMenuSystem::InstantiatePages() {
  for (const PageType& type : DebugPages::InTabOrder()) {
    try {
      CreatePage(type);
    } catch (const std::exception& error) {  // one broken page must not cost testers all the others
      Engine::Log::Exception(error, Utilities::ShortTypeName(*type.type));
    }
  }
  // Set even when some pages threw, so a later Initialize does not try them again.
  _arePagesInstantiated = true;
}

DebugMenuPage* DebugMenuSystem::FindPage(const std::type_info& type) const {
  for (DebugMenuPage* page : _pages) {
    // Compares the exact class; a page derived from the one asked for does not match.
    if (typeid(*page) == type) return page;
  }
  return nullptr;
}

DebugMenuPage* DebugMenuSystem::CreatePage(const PageType& pageType,
                                           const Engine::Callback<DebugMenuPage&>& onCreated) {
  // External pages share one class and differ by title, so several may exist. For other classes
  // the existing page is returned and onCreated is not called.
  if (*pageType.type != typeid(ExternalPage)) {
    if (DebugMenuPage* existing = FindPage(*pageType.type)) return existing;
  }
  auto& content = Engine::Instantiate<DebugMenuPageContent>(PageTemplate, pageArea);
  Engine::SceneObject* unused = &content.Object();
  // Covers each early way out: a page that refuses or an exception takes its instantiated content
  // with it. Setting unused to null at the end spares a finished page.
  const Engine::Finally dropUnused([&] { Engine::DestroyNow(unused); });

  DebugMenuPage& page = pageType.addTo(content.Object());
  // Must come before the calls below: CreateExternalPage uses it to fill in the title and the flag
  // that PageTitle and ShouldCreatePage read.
  onCreated(page);
  page.InjectDependencies(*this, content, _logger);
  if (!page.ShouldCreatePage()) return nullptr;
  page.Object().SetName(page.PageTitle() + " debug page");
  AddTab(page, pageType.options.tabColor);
  unused = nullptr;
  return &page;
}

void DebugMenuSystem::AddTab(DebugMenuPage& page, std::optional<Engine::Color> color) {
  auto& tab = Engine::Instantiate<DebugMenuTab>(TabTemplate, tabList);
  // The size before the append is the index of the new page: with two pages present, the third
  // gets 2.
  tab.Setup(page.PageTitle(), int(_pages.size()), page.IsAvailableInProduction(),
            {this, &DebugMenuSystem::OnTabSelected}, color);
  // A page that comes while the menu is open must not slip past the gate.
  if (IsOpened()) tab.Object().SetActive(tab.IsAvailableInProduction || _controller->IsEnabled());
  _tabs.emplace_back(tab);
  _pages.emplace_back(page);
}

ExternalPage& DebugMenuSystem::CreateExternalPage(const std::string& pageTitle) {
  // The result can be dereferenced because the callback sets pageEnabled, so ShouldCreatePage does
  // not refuse the page.
  return static_cast<ExternalPage&>(*CreatePage(PageType::Of<ExternalPage>(), [&](DebugMenuPage& page) {
    auto& external = static_cast<ExternalPage&>(page);
    external.pageTitle = pageTitle;
    external.pageEnabled = true;
  }));
}

Engine::ObjectTemplate DebugMenuSystem::GetControl(const std::type_info& type) const {
  for (const Engine::ObjectTemplate& candidate : controlTemplates) {
    const Control* control = candidate.Get<Control>();
    // Each template listed must carry a Control, as typeid needs an object to look at.
    if (typeid(*control) == type) return candidate;
  }
  return {};
}

void DebugMenuSystem::OpenMenuWithProductionSecurity() {
  if (!_controller) return;
  _controller->OnMenuOpenAttempt();
  // On a device that is not enabled, attempts 1 to 20 raise the counter from 0 to 20 and return;
  // the 21st goes on. Nothing resets the counter, so later attempts open the menu at once.
  if (!_controller->IsEnabled() && _openAttemptsCounter < ProductionBuildAttemptsCount) {
    ++_openAttemptsCounter;
    return;
  }
  // Undoes the 1 that the QA Device page stores. OpenMenu still asks the controller, so a device
  // that stays disabled sees the production tabs alone.
  Engine::Preferences::SetInt(Quillon::TestDevice::DebugDisabledKey, 0);
  OpenMenu();
}

void DebugMenuSystem::OpenMenu() {
  if (!_controller) return;
  SetAvailableTabs(!_controller->IsEnabled());
  // With no visible tab the menu stays hidden.
  if (SelectFirstAvailableTab() >= 0) Content->SetActive(true);
}

void DebugMenuSystem::CloseMenu() {
  if (_controller) Content->SetActive(false);
}

void DebugMenuSystem::TriggerOpenMenu() {
  // Ignored while an input field has the focus, so typing a "d" into a page does not close the
  // menu.
  if (!Engine::Keyboard::Pressed('d') || Engine::InputField::Focused()) return;
  IsOpened() ? CloseMenu() : OpenMenu();
}

void DebugMenuSystem::SetAvailableTabs(bool onlyForProduction) {
  for (DebugMenuTab* tab : _tabs) {
    tab->Object().SetActive(!onlyForProduction || tab->IsAvailableInProduction);
  }
}

int DebugMenuSystem::SelectFirstAvailableTab() {
  const auto isShown = [](const Ref<DebugMenuTab>& tab) { return tab->Object().ActiveSelf(); };
  const auto first = std::ranges::find_if(_tabs, isShown);
  if (first == _tabs.end()) return -1;
  // Keeps the last page if its tab is still shown. If page 4 was open but its tab is now hidden,
  // and the first visible tab is 2, page 2 is selected.
  OnTabSelected(isShown(_tabs[_currentSelectedPageIndex]) ? _currentSelectedPageIndex
                                                          : int(first - _tabs.begin()));
  return _currentSelectedPageIndex;
}

void DebugMenuSystem::OnTabSelected(int tabIndex) {
  if (std::exchange(_selectingTab, true)) return;  // switching the toggles below calls back
  // Off before on: when the same tab is selected again both lines hit one page, and it must end up
  // active. The toggles below follow the same order.
  _pages[_currentSelectedPageIndex]->Object().SetActive(false);
  _pages[tabIndex]->Object().SetActive(true);
  _tabs[_currentSelectedPageIndex]->Toggle->SetOn(false);
  _tabs[tabIndex]->Toggle->SetOn(true);
  _currentSelectedPageIndex = tabIndex;
  CloseTabs();
  Title->text = _pages[tabIndex]->PageTitle();
  _selectingTab = false;
}

}  // namespace QuillonCore::DebugSystem
