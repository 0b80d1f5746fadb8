#pragma once

namespace Content {

inline constexpr const char* FirstScene = "Board";

// Makes every scene of the game known by its name.
void RegisterScenes();

}  // namespace Content
