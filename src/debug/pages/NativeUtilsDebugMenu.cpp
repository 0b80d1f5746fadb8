/*
 * Opens the mail composer and the store page, and lists what the native layer says of the device.
 * The info is text made once at the start, so it keeps the screen size of that moment.
 */
#include "debug/pages/PageTools.h"
#include "debug/pages/Pages.h"
#include "engine/draw/Screen.h"
#include "framework/native/Native.h"
#include "framework/native/NativeAndroid.h"

namespace DebugMenu {

namespace {

using Quillon::Native;

class NativeUtilsDebugMenu final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Native Utils"; }

  void OnStart() override {
    AddButton<&NativeUtilsDebugMenu::ContactUs>("Contact Us");
    AddLongText("Info", GetInfo());
    AddButton<&Quillon::NativeAndroid::OpenStore>("Open Store");
  }

 private:
  static void ContactUs() {
    // A false result means that no composer was opened, and the tester is told so.
    if (!Native::OpenNativeEmailComposer("Test", "Test", "Test")) NotifyOfMissingComposer();
  }

  static std::string GetInfo() {
    const Engine::Vector2 pixels = Engine::Screen::Size();
    // The size is taken from two sources, pixels from the engine and dp from the native layer.
    // Each is then also converted to the other unit, so that the converted values can be compared
    // with the reported ones.
    const Engine::Vector2 dp{Native::ScreenWidthInDp(), Native::ScreenHeightInDp()};
    std::string text;
    // The additional line break sets one group of values apart from the next.
    Ui::AppendValue(text, "Country Code", Native::CountryCode()) += '\n';
    Ui::AppendValue(text, "Screen Width in Pixels", pixels.x);
    Ui::AppendValue(text, "Screen Height in Pixels", pixels.y);
    Ui::AppendValue(text, "Converted Screen Width in Pixels", Native::ConvertDpToPixels(dp.x));
    Ui::AppendValue(text, "Converted Screen Height in Pixels", Native::ConvertDpToPixels(dp.y)) += '\n';
    Ui::AppendValue(text, "Screen Width in DP", dp.x);
    Ui::AppendValue(text, "Screen Height in DP", dp.y);
    Ui::AppendValue(text, "Converted Screen Width in DP", Native::ConvertPixelsToDp(pixels.x));
    Ui::AppendValue(text, "Converted Screen Height in DP", Native::ConvertPixelsToDp(pixels.y)) += '\n';
    Ui::AppendValue(text, "Is Phone", Native::IsPhone());
    Ui::AppendValue(text, "Is Tablet", Native::IsTablet());
    return Colors::ToGray(text);
  }
};

}  // namespace

void AddNativeUtilsDebugMenu() {
  DebugPages::Add<NativeUtilsDebugMenu>();
}

}  // namespace DebugMenu
