#pragma once
#include "game/session/components/ServerComponent.h"
#include "realtime/protocol/Grid.h"

namespace Kwex::Valdor {

struct WlfBoardTile {
    char16_t Letra = 0;
    bool Answer = false; // it belongs to the word
};

namespace Ecs {

/// One board of the letter floor.
struct WlfBoard final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    std::uint8_t Order = 0; // along the course
    std::string Hint;
    std::string Word;
    Realtime::Grid<WlfBoardTile> Tiles;
};

} // namespace Ecs
} // namespace Kwex::Valdor
