#pragma once

namespace Play::Look {

// The templates of the break, the search for a video, the small store and the testers' floating panel.
void RegisterLevelPanels();

}  // namespace Play::Look
