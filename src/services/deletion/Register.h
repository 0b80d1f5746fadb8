/*
 * Declares the one call that hooks account deletion into the engine.
 */
#pragma once

namespace Quillon::Modules::DeleteAccount {

void Register();

}  // namespace Quillon::Modules::DeleteAccount
