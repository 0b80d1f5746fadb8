#pragma once

namespace Play {

// The scenes in which levels are played.
void Register();

}  // namespace Play
