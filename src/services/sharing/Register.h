#pragma once

namespace Services {

void RegisterSharing();
// The framework's modules.
void StartNativeSharing();
void StartSharing();

}  // namespace Services
