/*
 * Walks the box that shows, page by page, what leaving a level costs. The fixture builds the box
 * in a panel on a bare stage, and pages of the test write their showing and hiding into one shared
 * list, so a test can compare the whole sequence, with "end" for the callback. CreateView has to
 * run before the box is shown or paged. The last test reads the collectables page that the box
 * already holds and checks which losses fit into its row.
 */
#include <gmock/gmock.h>

#include "engine/objects/Templates.h"
#include "kit/Panels.h"
#include "metagame/collectables/CollectablesDatabase.h"
#include "metagame/config/GameConfiguration.h"
#include "screens/economy/CollectableUIPrefab.h"
#include "screens/losses/CollectablesPage.h"
#include "screens/losses/WhatYouWillLoseBox.h"
#include "screens/losses/look/LossesLook.h"
#include "support/Finger.h"
#include "support/SmallFlow.h"

namespace {

using namespace Engine;
using namespace Screens;
using testing::ElementsAre;

// Writes through told, which therefore has to be set before the page is shown; AddPage does so.
// With fails set, Setup throws, as a page would that cannot be filled.
struct PageOfTest final : Component, IWhatYouWillLosePage {
  int priority = 0;
  bool wanted = true, fails = false;
  std::vector<std::string>* told = nullptr;

  int Priority() const override { return priority; }
  SceneObject& PageObject() const override { return Object(); }
  bool CanBeShown() const override { return wanted; }
  void Setup(const Collectables&) override {
    if (fails) throw InvalidOperationError("nothing to show");
  }
  void OnAfterPageShow() override { told->push_back("show " + Name()); }
  void OnBeforePageHide() override { told->push_back("hide " + Name()); }
  void SetActive(bool active) override { Object().SetActive(active); }
};

struct Losses : testing::Test {
  // Comes first because flow, canvas and box are built on it, and members are initialised in the
  // order of their declaration.
  Stage stage;
  SmallFlow flow{stage, 30};
  Canvas& canvas = Kit::AddCanvas(stage.Make("Canvas"));
  WhatYouWillLoseBox& box = *Instantiate(ObjectTemplate("Panel",
                                                        [](SceneObject& root) {
                                                          root.Add<Rectangle>().Put(Place::Fill());
                                                          Look::AddWhatYouWillLoseBox(root);
                                                        }),
                                         &canvas.Object())
                                 .GetInChildren<WhatYouWillLoseBox>();
  std::vector<std::string> told;

  void AddPage(const std::string& name, int priority, bool wanted = true, bool fails = false) {
    // The settings are copied into the lambda, so it can still run after AddPage has returned.
    box.AddPage(ObjectTemplate(name, [=, this](SceneObject& root) {
      Look::MakeLossPage(root, "lwk_lose_collectables");
      auto& page = root.Add<PageOfTest>();
      page.priority = priority, page.wanted = wanted, page.fails = fails, page.told = &told;
    }));
  }
  void Next() {
    box.NextPage([this] { told.push_back("end"); });
    stage.Play(0.6);
  }
  bool IsInSight(const char* page) {
    // Pages move sideways, so comparing the horizontal middles is enough, and a page still on its
    // way does not count.
    return std::abs(Finger::MiddleOf(box.pagesParent->Find(page)->Need<Rectangle>()).x -
                    Finger::MiddleOf(box).x) < 1;
  }
};

TEST_F(Losses, PagesComeByPriorityAndEveryShowingBeginsAtTheFirst) {
  AddPage("late", 5);
  // With priority 0 this page would come first if CanBeShown did not keep it out.
  AddPage("unwanted", 0, false);
  AddPage("failing", 2, true, true);
  stage.Allow("nothing to show");
  AddPage("early", 1);
  box.AddPage(Templates::Get("CollectableUI"));
  // The second round finds the box where the first left it, at the last page, and still has to
  // open at "early".
  for (int showing = 0; showing < 2; ++showing) {
    told.clear();
    box.Object().SetActive(false);
    box.CreateView({});
    box.Object().SetActive(true);
    box.Show();
    stage.Play(0.6);
    EXPECT_TRUE(IsInSight("early"));
    Next();
    EXPECT_TRUE(IsInSight("Collectables"));
    Next();
    EXPECT_TRUE(IsInSight("late"));
    Next();
    // "late" is never told to hide, because the step past the last page calls back instead of
    // turning.
    EXPECT_THAT(told, ElementsAre("show early", "hide early", "show late", "end"));
  }
}

TEST_F(Losses, ADoubleTapPassesNoPageUnseen) {
  AddPage("early", 1);
  const auto tapTwice = [&] {
    // A round lasts 0.7 seconds. In the first, both taps come while "early" is still arriving and
    // do nothing. In the second, the first tap turns the page and the other, 0.2 seconds later, is
    // ignored; had it counted, "end" would follow.
    for (int tap = 0; tap < 2; ++tap) {
      box.NextPage([this] { told.push_back("end"); });
      stage.Play(0.2);
    }
    stage.Play(0.3);
  };
  box.CreateView({});
  box.Show();
  tapTwice();
  EXPECT_THAT(told, ElementsAre("show early"));
  tapTwice();
  EXPECT_THAT(told, ElementsAre("show early", "hide early"));
}

TEST_F(Losses, ABoxWithoutPagesEndsAtOnce) {
  box.whatYouWillLosePages.clear();
  box.CreateView({});
  Next();
  EXPECT_THAT(told, ElementsAre("end"));
}

TEST_F(Losses, StarAndLifeFillTheRoomThatTheTokensLeave) {
  const auto& kinds = *Metagame::GameConfiguration::Get().CollectablesDatabase;
  const auto ungrouped = std::make_shared<Metagame::Collectable>();
  const Metagame::CollectableData one(0, ungrouped, 9, 1, 1, true),
      tools(0, kinds.renovateCollectable, 9, 3, 2, true);
  const auto shown = [&](const IWhatYouWillLosePage::Collectables& collected) {
    box.CreateView(collected);
    std::string row;
    for (SceneObject* child : stage.Find<CollectablesPage>().collectablesParent->Object().Children()) {
      const auto& view = child->Need<Screens::CollectableUIPrefab>();
      const Image& icon = view.collectableImage->image;
      row += icon == kinds.starCollectable->Icon(0)   ? "star "
             : icon == kinds.lifeCollectable->Icon(0) ? "life "
                                                      : view.collectableAmount->text + " ";
    }
    stage.Frame();
    return row;
  };
  EXPECT_EQ(shown({}), "star life ");
  // The two entries of tools become one token, 3 times 2 taken twice, which is 12.
  EXPECT_EQ(shown({tools, one, tools}), "star life 1 12 ");
  // The row has four places. Three single tokens push out the life; in the next case four of them
  // push out the star and the joined tools as well.
  EXPECT_EQ(shown({one, one, one}), "star 1 1 1 ");
  EXPECT_EQ(shown({tools, one, one, one, one, one}), "1 1 1 1 ");
  stage.Find<CollectablesPage>().costsALife = false;
  EXPECT_EQ(shown({}), "star ");
  // Set back so that the life missing below is due to the unlimited lives alone.
  stage.Find<CollectablesPage>().costsALife = true;
  flow.data->BuyUnlimitedItemFromStore("lives", 10);
  EXPECT_EQ(shown({}), "star ");
}

}  // namespace
