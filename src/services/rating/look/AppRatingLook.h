/*
 * Declares the builder that turns a root object into the rating popup.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Quillon::Modules::Rating::Look {

void BuildAppRatingView(Engine::SceneObject& root);

}  // namespace Quillon::Modules::Rating::Look
