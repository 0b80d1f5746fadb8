/*
 * Builds a debug menu page that draws test marks over the running game, to compare notch and ad
 * heights with the real screen. Four flags say which heights the next mark counts in; flipping one
 * later does not move marks already drawn. AddRectOnTop and AddRectOnBottom turn the flags into a
 * signed pixel offset for AddRect, which makes the shared canvas when there is none. The outline
 * from ToggleSafeArea is an object of its own, so removing the marks leaves it.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/draw/Screen.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Canvas.h"
#include "framework/native/Native.h"
#include "framework/screen/BannerHeightProvider.h"
#include "framework/screen/DeviceNotchUtility.h"
#include "framework/screen/SafeAreaObjectVisualizer.h"

namespace DebugMenu {

namespace {

using Quillon::DeviceNotchUtility;

// Marks on the screen where notches and banners end. The marks stay when the menu is closed.
class SafeAreaPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Safe Area"; }

  void OnStart() override {
    AddButton<&SafeAreaPage::ToggleSafeArea>("Toggle Safe Area");
    AddLongText("Notch Utility", DeviceNotchUtility::DebugString);
    AddLongText("BannerHeightProvider", Quillon::BannerHeightProvider::DebugString);
    AddFlag("Include Top Notch", _includeTopNotch);
    AddFlag("Include Top Footer", _includeTopFooter);
    AddButton<&SafeAreaPage::AddRectOnTop>("Add Rect on top");
    AddFlag("Include Bottom Notch", _includeBottomNotch);
    AddFlag("Include Bottom Footer", _includeBottomFooter);
    AddButton<&SafeAreaPage::AddRectOnBottom>("Add Rect on bottom");
    AddButton<&SafeAreaPage::RemoveAllRects>("Remove all Rects");
  }

 private:
  // The toggle writes into the page's field through the captured reference, so the flag must live
  // as long as the page.
  void AddFlag(const std::string& label, bool& flag) {
    AddToggle(label, flag, {this, [&flag](bool on) { flag = on; }});
  }

  void ToggleSafeArea() {
    if (_objectVisualizer) return Engine::DestroyNow(_objectVisualizer.Get());
    _objectVisualizer = Engine::SceneObject::Make("Safe area outline");
    _objectVisualizer->Add<Quillon::SafeAreaObjectVisualizer>();
  }

  static float Footer(bool included) {
    return included ? float(int(Quillon::Native::AdDefaultHeightInPx())) : 0;
  }

  void AddRectOnTop() {
    // Up is positive, so from the top edge both heights count downwards: a notch of 90 and a
    // footer of 150 pixels give -240.
    AddRect(1, -Footer(_includeTopFooter) - (_includeTopNotch ? DeviceNotchUtility::TopNotchHeight() : 0));
  }

  void AddRectOnBottom() {
    AddRect(0, Footer(_includeBottomFooter) +
                   (_includeBottomNotch ? DeviceNotchUtility::BottomNotchHeight() : 0));
  }

  void AddRect(float edge, float pixelsUp) {
    const Engine::Vector2 screen = Engine::Screen::Size();
    if (!_canvas) {
      _canvas = Engine::SceneObject::Make("Canvas").Add<Engine::Canvas>();
      _canvas->order = 999;
      // The marks may cover the game's own buttons, so the canvas must let touches through.
      _canvas->touchable = false;
    }
    _canvas->referenceSize = screen;  // so that it counts in pixels
    const auto place = Engine::Place::At({0.5f, edge}, {screen.x / 2, 25}, {0, pixelsUp});
    Engine::AddWidget<Engine::Picture>(_canvas->Object(), "Test Rect", place).color = {1, 0, 1, 1};
  }

  void RemoveAllRects() {
    if (_canvas) Engine::DestroyNow(&_canvas->Object());
  }

  Engine::Ref<Engine::SceneObject> _objectVisualizer;
  Engine::Ref<Engine::Canvas> _canvas;
  bool _includeTopNotch = false, _includeTopFooter = false;
  bool _includeBottomNotch = false, _includeBottomFooter = false;
};

}  // namespace

void AddSafeAreaPage() {
  DebugPages::Add<SafeAreaPage>();
}

}  // namespace DebugMenu
