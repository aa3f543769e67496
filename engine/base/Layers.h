#pragma once
#include <array>
#include <string_view>

namespace Orbis {
class Authored;
}

/// The object layers that have names, which files may write in place of the numbers. Cameras and queries choose by them;
/// `content/settings/Physics.json` says which of them meet.
namespace Orbis::Layers {

inline constexpr int Default = 0;
inline constexpr int Ground = 1;   // fixed floors, and what is stood on like them
inline constexpr int Obstacle = 2; // solid things that move or push; paths lead through them
inline constexpr int Volume = 3;   // triggers that wait for pawns
inline constexpr int Water = 4;
inline constexpr int Interface = 5;
inline constexpr int LocalModel = 6; // the figure of the one who plays here
inline constexpr int Pawn = 7;
inline constexpr int PawnSensor = 8; // a pawn's further colliders, of which volumes don't hear
inline constexpr int Intangible = 9; // a pawn that passes through the others
inline constexpr int Ability = 10;
inline constexpr int Wall = 11;       // fixed and solid, but no floor
inline constexpr int SafeGround = 12; // ground that is fit to come back to
inline constexpr int BotsOnly = 13;   // for queries, such as floors and walls of the navigation graph: nothing touches them

inline constexpr std::array<std::string_view, 14> Names{"Default", "Ground", "Obstacle", "Volume", "Water", "Interface",
    "LocalModel", "Pawn", "PawnSensor", "Intangible", "Ability", "Wall", "SafeGround", "BotsOnly"};

/// A number or a name.
int Read(const Authored& text);

} // namespace Orbis::Layers
