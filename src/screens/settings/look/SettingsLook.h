#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "kit/Basics.h"

namespace Screens::Look {

void RegisterSettingsRows();
void RegisterSettingsWindow();

// A card with an icon on a coloured tile and a title; `room` stays free at its right end.
struct SettingsCard {
  Engine::Ref<Engine::Picture> face, icon;
  Engine::Ref<Engine::Label> title;
};
SettingsCard MakeSettingsCard(Engine::SceneObject& row, Kit::Color tile, float room);
Engine::Button& MakePressable(Engine::SceneObject& row, const SettingsCard& card);
Engine::SceneObject& AddRowArrow(Kit::Parent row);
Engine::Toggle& AddRowSwitch(Kit::Parent row);  // it lets touches through to the row

}  // namespace Screens::Look
