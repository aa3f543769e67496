#pragma once
#include "engine/objects/Component.h"
#include "engine/objects/Event.h"
#include "framework/application/Stopwatch.h"
#include "game/modes/flagtrail/CtvTriviaConfig.h"

#include <set>

namespace Orbis {
class SpriteRenderer;
}

namespace Kwex::Valdor {

class AnalyticsSection;
class CtvTriviaFlagController;
class PawnController;

/// A fork: two gates with their flags. Its own trigger is the stretch before them, on which the clue shows.
class CtvTriviaSet final : public Component {
public:
    static void Describe(TypeBuilder<CtvTriviaSet>& type);

    void Init(const CtvTriviaSetConfig& config);

    /// Whether the pawn comes through a gate from the stretch. Whoever jumps on the pad behind it, or runs back onto one, doesn't.
    bool TakeArrival(const PawnController& pawn);

    /// Only the pictures, not which gate is right.
    void DebugChangeFlag(std::vector<std::string> isoCodes) { StartRoutine(ChangeFlags(std::move(isoCodes))); }

    std::vector<ObjectRef<CtvTriviaFlagController>> Flags;

    Event<const Ecs::CtvTrivia&> OnLocalPlayerEnteredArea;
    Event<bool> OnLocalPlayerAnswered;

    /// With the section's number, the time since the set got its clue, and the clue.
    Event<const CtvTriviaFlagController&, int, TimeSpan, const std::string&> OnLocalPlayerEnteredFlag;

private:
    void InitFlag(const CtvTriviaConfig& config, std::size_t index);
    void OnTriggerEnter(const Touch& touch) override;
    void OnTriggerExit(const Touch& touch) override;
    void OnPlayerEnterFlag(CtvTriviaFlagController& gate, PawnController& pawn);
    Routine ChangeFlags(std::vector<std::string> isoCodes);

    std::vector<ObjectRef<SpriteRenderer>> FlagsRenderers;
    ObjectRef<Valdor::AnalyticsSection> AnalyticsSection;

    Ref<Ecs::CtvTrivia> Trivia;
    Tamber::Stopwatch Stopwatch;
    bool TriviaIsActive = false;     // the local pawn is on the stretch
    std::set<std::uint8_t> Arriving; // players who have left the stretch, and not yet come through a gate
};

} // namespace Kwex::Valdor
