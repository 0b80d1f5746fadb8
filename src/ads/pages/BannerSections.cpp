/*
 * Fills the debug sections for the footer and the mrec. Most buttons go through OnWrapper, which
 * looks up the ad when pressed and does nothing without it. The mrec section also keeps a point,
 * _x and _y, that its inputs and the centre button write and that both the ad and a coloured
 * placeholder are placed by. CreateTempMrecPlaceholder, MovePlaceholder and
 * DestroyTempMrecPlaceholder manage that placeholder, and ShowPlaceholderButtons keeps the rows in
 * step with it.
 */
#include "ads/pages/BannerSections.h"

#include <utility>

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/values/Text.h"
#include "framework/EventManager.h"

namespace Ads::DebugPages {

static std::pair<int, int> MiddleOfScreen() {
  const Engine::Vector2 screen = Engine::Screen::Size();
  // Whole pixels, rounded down: a width of 1125 gives 562.
  return {static_cast<int>(screen.x) / 2, static_cast<int>(screen.y) / 2};
}

void FooterAdDebugPageData::PopulatePage() {
  Page.AddDualButtons("Show Footer", OnWrapper(&Ads::Footer, &FooterAd::Show), "Hide footer",
                      OnWrapper(&Ads::Footer, &FooterAd::Hide));
  Page.AddDualButtons("Show Footer Top Centered", OnWrapper(&Ads::Footer, &FooterAd::ShowOnTop),
                      "Show Footer Bottom Centered", OnWrapper(&Ads::Footer, &FooterAd::ShowOnBottom));
  Page.AddButton("Remove all Footer visibility bans",
                 [] { AdVisibilityBanManager::RemoveAllBans(QZAdType::Banner); });
  AddEventsIdsAndBans();
}

std::string FooterAdDebugPageData::GetEvents() const {
  const auto& counted = Quillon::EventManager::Instance();
  return "\n" + ValueLine("impressionBanner", counted.ImpressionBanner) +
         ValueLine("clickBanner", counted.ClickBanner) + "\n" +
         ValueLine("showFullScreenBanner", counted.ShowFullScreenBanner) +
         ValueLine("closeFullScreenBanner", counted.CloseFullScreenBanner);
}

void MrecAdDebugPageDebugData::PopulatePage() {
  AddPositionRows();
  // Reads _x and _y through this at the press, so it uses the values last entered.
  const auto showAtPoint = [this](MrecAd& ad) { ad.Show(_x, _y, true); };
  const auto showInTheMiddle = [](MrecAd& ad) {
    ad.Show(MiddleOfScreen().first, MiddleOfScreen().second, true);
  };
  Page.AddDualButtons("Show mrec at x,y", OnWrapper(&Ads::Mrec, showAtPoint), "Show mrec center of screen",
                      OnWrapper(&Ads::Mrec, showInTheMiddle));
  Page.AddDualButtons("Show Mrec Top Centered", OnWrapper(&Ads::Mrec, &MrecAd::ShowOnTop),
                      "Show Mrec Bottom Centered", OnWrapper(&Ads::Mrec, &MrecAd::ShowOnBottom));
  Page.AddDualButtons("Hide mrec", OnWrapper(&Ads::Mrec, &MrecAd::Hide), "Remove all Mrec visibility bans",
                      [] { AdVisibilityBanManager::RemoveAllBans(QZAdType::MediumRect); });
  AddPlaceholderRows();
  AddStats("MediumRect");
  AddEventsIdsAndBans();
}

void MrecAdDebugPageDebugData::AddPositionRows() {
  // The inputs are created further down; that works because the action reads their pointers only
  // when pressed. It writes the new point into both fields so that they match _x and _y.
  Page.AddButton("Set x,y to center of screen", [this] {
    std::tie(_x, _y) = MiddleOfScreen();
    _xInput->ForceTextValue(std::to_string(_x));
    _yInput->ForceTextValue(std::to_string(_y));
  });
  const auto isWhole = [](const std::string& text, int& result) {
    const auto number = Engine::Text::TryParseInt(text);
    // Text that is no number yields 0 along with false, so result is set either way.
    result = number.value_or(0);
    return number.has_value();
  };
  _xInput = Page.AddTextWithInput<int>("X", isWhole, [this](int x) { _x = x; });
  _yInput = Page.AddTextWithInput<int>("Y", isWhole, [this](int y) { _y = y; });
}

void MrecAdDebugPageDebugData::AddPlaceholderRows() {
  const auto showThere = [this](MrecAd& ad) {
    if (_mrecPlaceholder) ad.Show(*_mrecPlaceholder, true);
  };
  // Both rows are remembered because ShowPlaceholderButtons shows one and hides the other.
  _createPlaceholderButton =
      Page.AddButton("Create Mrec Placeholder", [this] { CreateTempMrecPlaceholder(); });
  _moveMrecAndPlaceholderButtons = Page.AddDualButtons(
      "Move Placeholder to x,y", [this] { MovePlaceholder(); }, "Show Mrec at Placeholder",
      OnWrapper(&Ads::Mrec, showThere));
  ShowPlaceholderButtons(false);
}

void MrecAdDebugPageDebugData::CreateTempMrecPlaceholder() {
  // The ad is needed for its size, so without it there is no placeholder.
  if (!CurrentAds() || !CurrentAds()->Mrec()) return;
  DestroyTempMrecPlaceholder();  // one from before the rows were rebuilt
  // Has to follow the removal above, which switches the rows back to the state without a
  // placeholder.
  ShowPlaceholderButtons(true);

  Engine::Canvas& menu = *Engine::Canvas::RootOf(Page.Object());
  // Turns pixels into the canvas's own units and adds 2 percent, so that a rim shows around the
  // ad. At a scale factor of 2, 600 by 500 pixels become 300 by 250, then 306 by 255.
  const Engine::Vector2 size = CurrentAds()->Mrec()->SizeInPixels() / menu.ScaleFactor() * 1.02f;
  auto& picture = Engine::AddWidget<Engine::Picture>(menu, "Mrec Placeholder", Engine::Place::Center(size));
  picture.color = {1, 0, 1, 1};
  // A click on the placeholder removes it.
  picture.Add<Engine::Button>().onClick.Add(&Page, [this] { DestroyTempMrecPlaceholder(); });
  _mrecPlaceholder = picture.Box();
  // It was made at the centre and now goes to the chosen point.
  MovePlaceholder();
}

void MrecAdDebugPageDebugData::MovePlaceholder() {
  if (_mrecPlaceholder)
    _mrecPlaceholder->Object().SetPosition({static_cast<float>(_x), static_cast<float>(_y), 0});
}

void MrecAdDebugPageDebugData::DestroyTempMrecPlaceholder() {
  // Lets the page call this when it is disabled, even if no placeholder was ever made.
  if (!_mrecPlaceholder) return;
  // The member is cleared before the object is destroyed, so nothing finds a dead placeholder
  // through it.
  Engine::Destroy(&std::exchange(_mrecPlaceholder, nullptr)->Object());
  ShowPlaceholderButtons(false);
}

void MrecAdDebugPageDebugData::ShowPlaceholderButtons(bool exists) {
  // Either row may not exist yet, so each is tested on its own.
  if (_moveMrecAndPlaceholderButtons) _moveMrecAndPlaceholderButtons->Object().SetActive(exists);
  if (_createPlaceholderButton) _createPlaceholderButton->Object().SetActive(!exists);
}

std::string MrecAdDebugPageDebugData::GetEvents() const {
  const auto& counted = Quillon::EventManager::Instance();
  return ValueLine("impressionMrec", counted.ImpressionMrec) + ValueLine("clickMrec", counted.ClickMrec);
}

}  // namespace Ads::DebugPages
