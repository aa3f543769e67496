#pragma once
#include <array>
#include <string_view>

// What the server must know of the board of tiles and coins. The content checker holds it against the scene.
namespace Kwex::Backend::CoinBoard {

inline constexpr int Tiles = 9;
inline constexpr int Teleporters = 12; // pair A has the ids 0 and 1, B 2 and 3, up to F

struct Layout {
    bool UsesTeleporter(int id) const { return Pairs.find(static_cast<char>('A' + id / 2)) != Pairs.npos; }

    int Turn; ///< the one that may draw it
    int Gates;
    std::string_view Pairs;
};

/// In the scene's order.
inline constexpr auto Layouts = std::to_array<Layout>({
    {1, 2, ""},
    {1, 2, ""},
    {1, 4, ""},
    {2, 4, "D"},
    {2, 0, "EF"},
    {2, 3, "B"},
    {3, 4, "A"},
    {3, 4, "C"},
    {3, 4, "BD"},
    {4, 4, "AB"},
    {4, 5, "CE"},
    {4, 3, "AE"},
    {5, 8, "AB"},
    {5, 8, "ABCD"},
});

} // namespace Kwex::Backend::CoinBoard
