#pragma once

// What lies above what. A canvas between two of these takes the lower one plus a little.
namespace Kit::CanvasOrder {

inline constexpr int Level = 0;  // up to 99: what the gameplay scene lays over the board
inline constexpr int Home = 100;
inline constexpr int Results = 200;
inline constexpr int Challenges = 300;
inline constexpr int Boosters = 400;
inline constexpr int Restart = 500;
inline constexpr int Pause = 520;
inline constexpr int Revive = 540;
inline constexpr int LevelFailed = 560;
inline constexpr int Lives = 600;
inline constexpr int Popups = 700;
inline constexpr int ConsumablesStore = 800;
inline constexpr int Store = 820;
inline constexpr int Settings = 900;
inline constexpr int Chests = 1000;
inline constexpr int Flights = 1100;
inline constexpr int Tutorial = 1200;
inline constexpr int PurchaseDone = 1240;  // above every window that sells
inline constexpr int StoreLoading = 1250;
inline constexpr int Messages = 1300;
inline constexpr int Splash = 20000;

}  // namespace Kit::CanvasOrder
