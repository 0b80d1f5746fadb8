#pragma once

#include <string>

#include "kit/Popup.h"

namespace Screens {
class WhatYouWillLoseBox;
}

namespace Screens::Look {

// The well of every panel that can end a level, and so the size of a page in it.
inline constexpr Engine::Vector2 LossPageSize{800, 500};
inline const Engine::Place LossWell = Engine::Place::At({0.5f, 1}, LossPageSize, {0, -130});

// Gives the root of a page its size, a shine and its caption, which takes the upper 120.
Engine::Label& MakeLossPage(Engine::SceneObject& root, const std::string& captionKey);

// With the pages of the collectables and of the streak. A restart costs neither streak nor life.
WhatYouWillLoseBox& AddWhatYouWillLoseBox(Kit::Parent parent, bool isForRestart = false);

// What stands in the well until the box takes it: a picture in a shine and a sentence.
Engine::SceneObject& AddWellScene(Kit::Parent parent, const Kit::Icon& picture, const std::string& textKey,
                                  const std::vector<std::string>& parameters = {});

// A popup of a level with a medium rectangle below it. That leaves no room for a picture above the ribbon, so
// a friend sits on its corner instead.
Kit::Popup MakePopupAboveAd(LoomwickCommon::Panels::BasePanel& panel, Kit::PopupOptions options);

}  // namespace Screens::Look
