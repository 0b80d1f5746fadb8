/*
 * Offers the single call that registers this namespace's templates.
 */
#pragma once

namespace Quillon::Support::Look {

void RegisterTemplates();

}  // namespace Quillon::Support::Look
