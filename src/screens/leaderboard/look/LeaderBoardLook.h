#pragma once

namespace Screens::Look {

// The template "LeaderBoardButton", for the right-hand edge of a screen.
void RegisterLeaderBoard();

}  // namespace Screens::Look
