#pragma once

namespace Screens::Look {

void RegisterWelcomeBack();

}  // namespace Screens::Look
