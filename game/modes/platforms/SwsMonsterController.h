#pragma once
#include "engine/assets/Templates.h"
#include "engine/objects/Event.h"
#include "game/modes/platforms/SwsMonsterPath.h"

namespace Kwex::Valdor {

class PawnController;
class SwsSpawningMonsterStep;

/// What hits of a monster. It is a child of its platform, and so has that one's height at all times.
class SwsMonsterController final : public Component {
public:
    static void Describe(TypeBuilder<SwsMonsterController>& type);

    /// From its drop until it lands, is solid and moves.
    static constexpr TimeSpan FallTime = TimeSpan::FromSeconds(3);

    void Init(std::uint8_t id, Rect area, const SwsSpawningMonsterStep& step, TimeSpan timeSinceStart);
    /// Drowns it where the liquid is that high.
    void UpdatePosition(TimeSpan timeSinceStart, float heightToKill);

    /// Since its drop, as of the last tick.
    TimeSpan Age() const { return TimeSinceStart - Start; }

    Event<SwsMonsterController&, PawnController&> OnMonsterHitPlayer; ///< one that is played here
    Event<> OnBounce;

    std::uint8_t Id = 0;

private:
    void OnContactStay(const Touch& touch) override;
    void ShowPath();

    Template MonsterViewPrefab;
    std::optional<SwsMonsterPath> Path;
    TimeSpan Start;
    TimeSpan TimeSinceStart;
};

} // namespace Kwex::Valdor
