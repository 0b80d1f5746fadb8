#pragma once

namespace Quillon::CrossPromotion::Look {

void RegisterTemplates();

}  // namespace Quillon::CrossPromotion::Look
