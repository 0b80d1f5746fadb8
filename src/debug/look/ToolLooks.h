#pragma once

// The templates of the testers' tools beside the menu.
namespace DebugMenu::Look {

void RegisterConsole();
void RegisterProfiler();
void RegisterDialog();
void RegisterFloatingPanels();

}  // namespace DebugMenu::Look
