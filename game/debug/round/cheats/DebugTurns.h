#pragma once
#include "engine/objects/Component.h"
#include "game/Valdor.h"

namespace Kwex::Valdor {

/// Does for the local player what a round of turns is about, without the running.
class DebugTurns final : public Component {
public:
    static void Describe(TypeBuilder<DebugTurns>& type);

    /// Whomever the player's symbol beats.
    void Catch();

    void CollectCoin();
    void CloseGates();
    void OpenTeleporters();
};

} // namespace Kwex::Valdor
