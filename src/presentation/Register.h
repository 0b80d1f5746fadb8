#pragma once

namespace Presentation {

// The records of panels, sounds, words and colours.
void Register();

}  // namespace Presentation
