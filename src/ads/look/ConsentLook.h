/*
 * Declares the builders of the consent panel and the tracking popup.
 */
#pragma once

#include "engine/objects/SceneObject.h"

namespace Ads::Look {

void BuildConsentPanel(Engine::SceneObject& root);
void BuildTrackingPopup(Engine::SceneObject& root);

}  // namespace Ads::Look
