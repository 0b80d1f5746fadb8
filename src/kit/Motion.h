#pragma once

#include "engine/motion/Tween.h"
#include "engine/objects/SceneObject.h"
#include "kit/Sway.h"

namespace Kit {

inline constexpr float AppearSeconds = 0.25f;

// Grows to its size with a small overshoot; switches the object on. Runs while the game is paused, too.
Engine::Tween Appear(const Engine::Component& piece, float delay = 0);
// A short swell: "this has changed".
Engine::Tween Pulse(const Engine::Component& piece);

// Once round in a second, until it is killed: "please wait".
Engine::Tween Spin(const Engine::Component& piece);

// For ever: `way` to either side, there and back in `seconds`. Not for a piece that a layout places.
Sway& Drift(const Engine::Component& piece, Engine::Vector2 way, float seconds);
// Swells and shrinks a little for ever: "press me".
Sway& Breathe(const Engine::Component& piece);

}  // namespace Kit
