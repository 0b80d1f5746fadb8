#pragma once

// Everything that screens are made of, in the game's look. It knows no rules: it gives back the widgets, and
// the screen does the rest. GalleryScene.cpp shows each piece.
//   Kit::Panel panel = Kit::AddPanel(canvas, {.title = "Paused"});
//   Kit::AddButton(panel, {.text = "Play", .icon = "play"}).onClick.Add(this, &PausePanel::Resume);
#include "kit/Bars.h"
#include "kit/Basics.h"
#include "kit/Bursts.h"
#include "kit/Buttons.h"
#include "kit/Controls.h"
#include "kit/Lists.h"
#include "kit/Localize.h"
#include "kit/Mascot.h"
#include "kit/Motion.h"
#include "kit/Panels.h"
#include "kit/Panorama.h"
#include "kit/Popup.h"
#include "kit/World.h"
