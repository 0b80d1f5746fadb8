#pragma once

namespace Screens {

// The footer's page of the community.
void RegisterCommunity();

}  // namespace Screens
