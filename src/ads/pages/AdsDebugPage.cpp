/*
 * Shows the debug page for ads, with buttons that switch between five sections. Every switch
 * clears the page and rebuilds it from the top: buttons, status texts, then the rows of the chosen
 * section. The section objects themselves stay, so what they remember survives a switch. A
 * section's index ties its button to its entry in _sections.
 */
#include <array>
#include <span>

#include "ads/pages/BannerSections.h"
#include "ads/pages/FullscreenSections.h"
#include "ads/pages/GeneralSection.h"
#include "ads/pages/Pages.h"
#include "debug/menu/DebugPages.h"

namespace Ads::DebugPages {

namespace {

// One section at a time, below the status of all four kinds.
class AdsDebugPage final : public DebugMenuPage {
 public:
  std::string PageTitle() const override { return "Ads"; }
  void OnStart() override { PopulateAndRecreateButtons(0); }
  // The placeholder hangs on the root canvas, not among the page's rows, so it has to be removed
  // separately.
  void OnDisable() override { _mrec.DestroyTempMrecPlaceholder(); }

 private:
  void PopulateAndRecreateButtons(std::size_t section) {
    ClearPage();
    // The buttons were just made anew, so the mark has to be set on each rebuild. The green
    // disabled colour shows because the button is no longer interactable.
    Engine::Button& chosen = *AddButtons().at(section);
    chosen.colors.disabled = {0, 1, 0, 1};
    chosen.interactable = false;
    // Skips index 0, the general section, which is not about one kind of ad.
    for (const AAdsDebugPageData* kind : std::span(_sections).subspan(1))
      AddLongText("", [kind] { return kind->CommonInfo(); });
    AddLongText(ColorUtilities::ToBlue("Showing Data For: " + _sections[section]->Name()), "");
    _sections[section]->PopulatePage();
  }

  std::array<Engine::Button*, 5> AddButtons() {
    const auto show = [this](std::size_t section) {
      // Captures the index by value, since the parameter is gone when the button is pressed.
      return [this, section] { PopulateAndRecreateButtons(section); };
    };
    auto& general = AddButton("Show General Ads Data", show(0));
    auto& banners = AddDualButtons("Show Footer Data", show(1), "Show Mrec Data", show(2));
    auto& fullscreen = AddDualButtons("Show Interstitial Data", show(3), "Show Rewarded Data", show(4));
    // Must keep the order of _sections, as the same index picks from both.
    return {general.Button, banners.leftButton, banners.rightButton, fullscreen.leftButton,
            fullscreen.rightButton};
  }

  GeneralAdsDebugPageData _general{*this};
  FooterAdDebugPageData _footer{*this};
  MrecAdDebugPageDebugData _mrec{*this};
  InterstitialAdDebugPageData _interstitial{*this};
  RewardedAdDebugPageData _rewarded{*this};
  const std::array<AAdsDebugPageData*, 5> _sections{&_general, &_footer, &_mrec, &_interstitial, &_rewarded};
};

}  // namespace

void AddAdsDebugPage() {
  QuillonCore::DebugSystem::DebugPages::Add<AdsDebugPage>({.tabColor = Engine::Color::Hex(0xe5b1ff)});
}

}  // namespace Ads::DebugPages
