#pragma once

namespace Services {

void RegisterUpdates();
void StartUpdates();  // the framework's module

}  // namespace Services
