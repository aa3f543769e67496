#pragma once

/// What the game's components return from CallRank. The engine's UsualRank is 0, its CameraRank 100.
namespace Kwex::Valdor::CallRanks {

inline constexpr int MatchClock = -20;
inline constexpr int Obstacle = -10; // ground has its velocity before anyone stands on it
inline constexpr int WallMonitor = 10;
inline constexpr int Pawn = 20;
inline constexpr int Jump = 30;
inline constexpr int NetworkKey = 40; // records what the others have done
inline constexpr int NamePlate = 110; // needs the camera where it will draw from

} // namespace Kwex::Valdor::CallRanks
