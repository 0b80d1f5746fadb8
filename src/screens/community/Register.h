#pragma once

namespace Screens {

// The pieces around the community's page.
void RegisterCommunity();

}  // namespace Screens
