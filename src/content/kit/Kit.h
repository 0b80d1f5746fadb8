#pragma once

// Everything that screens are made of, in the game's look. It knows no rules: it gives back the widgets, and
// the screen does the rest. GalleryScene.cpp shows each piece.
//   Kit::Panel panel = Kit::AddPanel(canvas, {.title = "Paused"});
//   Kit::AddButton(panel, {.text = "Play", .icon = "play"}).onClick.Add(this, &PausePanel::Resume);
#include "content/kit/Bars.h"
#include "content/kit/Basics.h"
#include "content/kit/Bursts.h"
#include "content/kit/Buttons.h"
#include "content/kit/Controls.h"
#include "content/kit/Lists.h"
#include "content/kit/Motion.h"
#include "content/kit/Panels.h"
