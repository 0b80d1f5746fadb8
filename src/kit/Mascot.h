#pragma once

#include "engine/motion/Animator.h"
#include "engine/objects/ObjectTemplate.h"
#include "engine/ui/Picture.h"
#include "kit/Parent.h"

namespace Kit {

// The orange block that guides the player: 540 x 450 around its middle, pointing to the right. Its animator
// plays "appear" (then it idles), "idle" and "disappear": Play("idle", 3); 0 times is for ever, and -1 the
// clip's own number. Registered as "Mascot".
extern const Engine::ObjectTemplate MascotTemplate;
Engine::Animator& AddMascot(Parent parent, Engine::Vector2 position = {}, float scale = 1);

// The same block hopping with joy, for as long as it is shown.
Engine::Animator& AddCheeringMascot(Parent parent, Engine::Vector2 position = {});

// The glove, pointing up. The position of its rectangle is the tip of its finger: move and turn that.
Engine::Rectangle& AddHand(Parent parent, Engine::Vector2 tip = {}, bool bounces = true);

}  // namespace Kit
