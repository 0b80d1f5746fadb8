#pragma once

#include "core/debug/IDebugMenuController.h"
#include "debug/menu/DebugMenuLogger.h"
#include "debug/menu/DebugMenuTab.h"
#include "debug/menu/DebugPages.h"
#include "debug/menu/ExternalPage.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"

namespace QuillonCore::DebugSystem {

// The host of all debug pages, there for the whole run. Its controller decides who sees which of them.
class DebugMenuSystem final : public Engine::Component {
 public:
  // So many guarded attempts only count on a device that the controller does not enable.
  static constexpr int ProductionBuildAttemptsCount = 20;

  Engine::Ref<Engine::Canvas> canvasScaler;
  Engine::Ref<Engine::SceneObject> Content, TabsContent;
  Engine::Ref<Engine::SceneObject> tabList, pageArea;  // where tabs and pages go
  Engine::Ref<Engine::Label> Title;
  Engine::Ref<Engine::Button> TabsButton, CloseButton;
  Engine::ObjectTemplate TabTemplate, PageTemplate;
  std::vector<Engine::ObjectTemplate> controlTemplates;

  static DebugMenuSystem* Instance();  // nullptr before start-up

  // Makes the pages, the first time. The controller must outlive the menu.
  void Initialize(std::shared_ptr<IDebugMenuLoggerImpl> log, IDebugMenuController& controller);
  IDebugMenuController* Controller() const { return _controller; }
  void SetController(IDebugMenuController& controller) { _controller = &controller; }
  void SetLoggerImpl(std::shared_ptr<IDebugMenuLoggerImpl> log) { _logger->Logger = std::move(log); }
  Engine::Canvas& CanvasScaler() const { return *canvasScaler; }

  bool IsOpened() const { return Content->ActiveSelf(); }
  // For entries that players can reach too: called once for each tap.
  void OpenMenuWithProductionSecurity();
  void CloseMenu();

  // The page of that class if there is one; nullptr when the new page doesn't want to be created.
  DebugMenuPage* CreatePage(const PageType& pageType, const Engine::Callback<DebugMenuPage&>& onCreated = {});
  ExternalPage& CreateExternalPage(const std::string& pageTitle);

  // The template of exactly this class; empty when there is none.
  Engine::ObjectTemplate GetControl(const std::type_info& type) const;
  template <class T>
  Engine::ObjectTemplate GetControl() const {
    return GetControl(typeid(T));
  }

  void OnCreate() override;
  void Update() override { TriggerOpenMenu(); }

 private:
  void InstantiatePages();
  DebugMenuPage* FindPage(const std::type_info& type) const;
  void AddTab(DebugMenuPage& page, std::optional<Engine::Color> color);

  void OpenMenu();
  void TriggerOpenMenu();
  void SetAvailableTabs(bool onlyForProduction);
  int SelectFirstAvailableTab();  // -1 when there is none
  void OnTabSelected(int tabIndex);
  void SwitchTabs() { TabsContent->SetActive(!TabsContent->ActiveSelf()); }
  void CloseTabs() { TabsContent->SetActive(false); }

  std::vector<Engine::Ref<DebugMenuPage>> _pages;
  std::vector<Engine::Ref<DebugMenuTab>> _tabs;  // beside _pages
  int _currentSelectedPageIndex = 0;
  bool _selectingTab = false;
  int _openAttemptsCounter = 0;
  std::shared_ptr<DebugMenuLogger> _logger = std::make_shared<DebugMenuLogger>();
  bool _arePagesInstantiated = false;
  IDebugMenuController* _controller = nullptr;
};

}  // namespace QuillonCore::DebugSystem
