/*
 * Builds a results screen on a single page: stars and ribbon on top, then the level time, the
 * collected items and the button. AddResultsFrame has to come first, because it makes the canvas
 * on which the rest hangs. The pieces are handed to ResultsPanel, which also gets two positions
 * each for the stars and the time.
 */
#include "engine/objects/Templates.h"
#include "engine/ui/SafeArea.h"
#include "kit/Kit.h"
#include "screens/results/ResultsPanel.h"
#include "screens/results/look/ResultsLook.h"

namespace Screens::Look {

using namespace Engine;
using namespace Kit;

namespace {

void AddClassicStars(ResultsPanel& results, Parent page) {
  results.starsContainerNormalPosition = {0, 330};
  results.starsContainerNoCollectablesPosition = {0, 250};
  auto& block = AddWidget<Rectangle>(page, "Stars", Place::Center({}));
  results.starsContainer = block;
  AddShine(block, Place::Center({860, 860}, {0, 20}));
  for (int index = 0; index < 3; ++index) {
    Picture& star = AddStarOnSocket(block, index, {0, 70});
    // The offset counts from the star's own holder, which lies on the socket, so position zero
    // means landed. The three start at x -120, 0 and 120, each 160 above its socket.
    star.Box().SetAnchoredPosition({static_cast<float>(index - 1) * 120, 160});  // it lands from here
    results.stars.emplace_back(star);
  }
  AddVictoryRibbon(block, {0, -200}, "lwk_results_level_complete");
}

void AddCollectedCard(ResultsPanel& results, Parent page) {
  Solid& card = AddCard(page, Place::Center({700, 170}, {0, -200}), "Collected");
  results.collectedItemsContainer = card.Box();
  results.collectablesHorizontalLayoutGroup = AddLine(card, Place::Fill());
  results.collectableUIPrefab = Templates::Get("CollectableUI");
  results.collectableGroupUIPrefab = Templates::Get("CollectableGroupUI");
}

}  // namespace

// The page is 1140 high, which leaves room for the advertisement on the shortest phone.
void BuildClassicResults(SceneObject& root) {
  auto& results = root.Add<ResultsPanel>();
  AddResultsFrame(results);
  Group& main = *results.mainResultScreenCanvas;
  AddDuskWorld(main);
  AddBackdrop(main).color.a = 0.25f;
  auto& safe = AddWidget<SafeArea>(main, "Safe", Place::Fill());
  results.roomAboveMrec = AddWidget<Rectangle>(safe, "AboveTheAd", Place::Fill());
  Rectangle& page = *results.roomAboveMrec;

  // Reaches from 75 down to -545, inside the page's lower edge at -570. The card ends at -285 and
  // the button begins at -320, both within it.
  AddPanel(page, {.close = false, .place = Place::Center({800, 620}, {0, -235})});
  AddClassicStars(results, page);
  results.timerContainerNormalPosition = {0, -40};
  results.timerContainerNoCollectablesPosition = {0, -140};
  results.timerContainer = AddLevelTime(results, page, {}).Box();
  results.continueButton = AddButton(
      page, {.key = "qz_button_continue", .place = Place::Center({580, 170}, {0, -405}), .name = "Continue"});
  AddCollectedCard(results, page);  // its groups unfold over the button
  // Hangs in the safe area, not in the page, so it keeps its corner when the page gets shorter.
  results.closeButton = AddCloseButton(safe, Place::At({1, 1}, {108, 108}, {-40, -40}));
}

}  // namespace Screens::Look
