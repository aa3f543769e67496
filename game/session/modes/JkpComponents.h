#pragma once
#include "game/session/components/ServerComponent.h"
#include "game/session/modes/SymbolType.h"

namespace Kwex::Valdor {

enum class JkpTurnStep { Unknown = -1, Shuffle = 1, Tag = 2 };

namespace Ecs {

/// A player who was caught. The flags are the view's and never travel.
struct JkpTagged final : ServerTag {
    bool TaggedAnimationPlayed = false;
    bool InEliminationArea = false;

private:
    void OnDestroy() override { TaggedAnimationPlayed = InEliminationArea = false; }
};

struct Symbol final : BaseComponent {
    void UpdateProperties(FieldReader& packet);

    SymbolType Value = SymbolType::Unknown;
};

/// The present turn of rock-paper-scissors tag.
struct JkpTurn final : BaseComponent {
    static constexpr int TotalTurns = 5;

    void UpdateProperties(FieldReader& packet);

    int TurnNumber = -1;
    JkpTurnStep Step = JkpTurnStep::Unknown;
    TimeSpan StepRemainingTime;
    TimeSpan StepTotalTime;
};

} // namespace Ecs
} // namespace Kwex::Valdor
