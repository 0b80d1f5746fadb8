#pragma once

namespace Ads {

void Register();

}  // namespace Ads
