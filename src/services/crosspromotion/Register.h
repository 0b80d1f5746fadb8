#pragma once

namespace Quillon::CrossPromotion {

void Register();

}  // namespace Quillon::CrossPromotion
