/*
 * Checks which event buttons a home screen column shows when more are added than fit, and where
 * the column stands before and after the results slide-in. The fixture builds an area with columns
 * and a play button, Add registers a button with a priority and switches it on, and Shown reads
 * back what is active. Both tests add four buttons to a column with room for three, so one is
 * always left over.
 */
#include <gtest/gtest.h>

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "liveops/ChallengeShowButton.h"
#include "screens/home/APlayButton.h"
#include "screens/home/ButtonScreenManager.h"
#include "screens/home/look/SharedPieces.h"
#include "support/Stage.h"

namespace {

using namespace Engine;
using Presentation::ChallengeHomeButtonPlacement;

struct ButtonColumns : testing::Test {
  struct ColumnButton final : LiveOps::ChallengeShowButton {
    using ChallengeShowButton::_buttonScreenManager;
  };

  ButtonColumns() {
    // High enough for three buttons.
    auto& area = AddWidget<Rectangle>(Kit::AddCanvas(stage.Make()), "Area", Place::Center({1080, 950}));
    columns = Screens::Look::AddButtonColumns(area);
    columns->Initialize(Instantiate<Screens::APlayButton>(Templates::Get("HomePlayButton"),
                                                          &columns->weeklyParent->Object()));
  }

  ColumnButton& Add(const char* name, int priority,
                    ChallengeHomeButtonPlacement placement = ChallengeHomeButtonPlacement::Left) {
    auto& button =
        AddWidget<Rectangle>(*columns->leftSide, name, Place::Center({168, 168})).Add<ColumnButton>();
    button.ButtonPriority = priority;
    button._buttonScreenManager = columns;
    columns->PopulateRightAndLeftSide(button, placement);
    button.EnableOnScreen();
    return button;
  }

  // Joins the names of the active children in child order, so one string tells both which buttons
  // show and how they are sorted.
  std::string Shown() const {
    std::string names;
    for (const SceneObject* button : columns->leftSide->Object().Children())
      names += button->ActiveSelf() ? button->Name() : "";
    return names;
  }

  Stage stage;
  Ref<Screens::ButtonScreenManager> columns;
};

TEST_F(ButtonColumns, ShowByPriorityWhatFitsAndFillAPlaceThatComesFree) {
  Add("a", 5);
  ColumnButton& first = Add("b", 1);
  Add("c", 3);
  Add("d", 3);
  // The lowest number comes first, c and d tie at 3 and keep the order they were added in, and a
  // with 5 finds no place.
  EXPECT_EQ(Shown(), "bcd");

  first.DisableOnScreen();
  EXPECT_EQ(Shown(), "cda");
  EXPECT_THROW(Add("banner", 0, ChallengeHomeButtonPlacement::Weekly), InvalidOperationError);
}

TEST_F(ButtonColumns, SlideInAndKeepClearOfAPlayButtonThatHasNotAppearedYet) {
  for (const char* name : {"a", "b", "c", "d"})
    Add(name, 0);
  // Scale zero stands for a play button that has not appeared, so its current bounds cannot be
  // what the column is laid out by.
  columns->PlayButton().Object().SetLocalScale(0);
  columns->SetupBeforeResultsAppear();
  // The column starts beyond the left edge at x = 0 and must come to rest against it, each within
  // half a unit.
  EXPECT_LE(columns->leftSide->WorldBounds().Max().x, 0.5f);

  const Task<void> sliding = columns->ResultsAppearAnimation();
  stage.PlayUntil([&] { return sliding.Done(); }, 0.4);
  EXPECT_NEAR(columns->leftSide->WorldBounds().x, 0, 0.5f);
  EXPECT_EQ(Shown(), "abc");
}

}  // namespace
