#pragma once

namespace Content {

inline constexpr const char* FirstScene = "Hello";

// Makes every scene of the game known by its name.
void RegisterScenes();

}  // namespace Content
