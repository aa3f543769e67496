/*
 * Holds the state of one turn, which UpdateProperties overwrites from a packet, and the
 * enumerations it is made of. Their numbers are tied to the wire.
 */
#pragma once
#include "game/session/components/ServerComponent.h"

namespace Kwex::Valdor {

enum class SupTurnStep { Unknown = 0, Anticipation = 1, SelectingTile = 2, CollectingCoins = 3 };
// ReadStates casts bytes straight to this and the enumerations below, so their values must run
// from 0 without gaps. Unknown, at -1, can't arrive.
enum class SupCoinState { Unknown = -1, Collected = 0, Available = 1, Hidden = 2 };
enum class SupDoorState { Unknown = -1, Closed = 0, Open = 1 };
enum class SupPortalState { Unknown = -1, Closed = 0, Open = 1 };
enum class SupCoinsVisibility { Unknown = -1, Visible = 0, Hidden = 1 };

namespace Ecs {

/// The present turn of tiles and coins.
struct SupTurn final : BaseComponent {
    static constexpr int TotalTurns = 5;

    void UpdateProperties(FieldReader& packet);

    // -1 means that no update has come yet; a byte from the wire is never negative.
    int TurnNumber = -1;
    SupTurnStep Step = SupTurnStep::Unknown;
    TimeSpan StepTotalTime;
    TimeSpan StepRemainingTime;
    int Layout = -1;
    int LayoutRotation = -1;
    std::vector<SupDoorState> DoorStates;
    std::vector<SupPortalState> PortalStates;
    std::vector<std::uint8_t> CoinValues;
    std::vector<SupCoinState> CoinStates;
    std::vector<SupCoinsVisibility> CoinsVisibility; // of each tile
};

} // namespace Ecs
} // namespace Kwex::Valdor
