/*
 * Registers a builder that turns an empty root into the leaderboard button: a trophy to tap, a
 * bubble with a lock and the level needed, and the component that connects the two.
 */
#include "screens/leaderboard/look/LeaderBoardLook.h"

#include "engine/objects/Templates.h"
#include "kit/Kit.h"
#include "screens/leaderboard/LeaderBoardButton.h"

namespace Screens::Look {
namespace {

using Engine::Place;

void BuildLeaderBoardButton(Engine::SceneObject& root) {
  root.GetOrAdd<Engine::Rectangle>().Put(Place::Center({130, 120}));
  auto& button = root.Add<Engine::Button>();
  Kit::Dress(button, {.color = Kit::Plain, .icon = "trophy", .place = Place::Center({130, 120})});
  // Capsule and label hang on one group, so LeaderBoardButton can scale the whole bubble through a
  // single object.
  auto& bubble = Engine::AddWidget<Engine::Group>(root, "Bubble", Place::At({1, 1}, {330, 80}, {0, 104}));
  Kit::AddCapsule(bubble, {.icon = "lock", .place = Place::Center({330, 80})});
  // The level in the text comes from the constant that the lock check uses, so the two can't
  // disagree.
  Kit::AddLabel(bubble, {.key = "lwk_booster_unlock_level",
                         .parameters = {std::to_string(LeaderBoardButton::UnlockLevel)},
                         .size = Kit::MiddleSize,
                         .place = Place::Fill(70, 0, 20, 0)});
  // This follows the Button on the same root, because the component's OnCreate asks for it.
  auto& leaderboard = root.Add<LeaderBoardButton>();
  leaderboard.leaderboardImage = Kit::IconOf(button);
  leaderboard.leaderboardToolkit = bubble.Object();
}

}  // namespace

void RegisterLeaderBoard() {
  Engine::Templates::Register("LeaderBoardButton", BuildLeaderBoardButton);
}

}  // namespace Screens::Look
