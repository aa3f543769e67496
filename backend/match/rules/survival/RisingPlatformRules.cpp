#include "backend/match/rules/survival/RisingPlatformRules.h"

namespace Kwex::Backend {

void RisingPlatformRules::OnCommand(RoundPlayer&, const GameCommand& command)
{
    const bool isHit = command.Code == CommandCode::Off;
    if (!command.Value || !Round.IsOngoing() || (!isHit && command.Code != CommandCode::On))
        return;

    Monster* const known = FindBy(Monsters, &Monster::Id, *command.Value);
    if (!known)
        Monsters.push_back({Round.NewEntity(), *command.Value, !isHit, Round.Now()});
    else if (isHit && std::exchange(known->IsAlive, false))
        known->ChangedAt = Round.Now();
}

void RisingPlatformRules::WriteSnapshot(EntityWriter& out, const RoundPlayer&) const
{
    // Nobody reports a drowning. Until the flood has its pillar, a client that joins would drop a hit monster anew.
    constexpr TimeSpan SentFor = TimeSpan::FromSeconds(15);
    for (const Monster& monster : Monsters) {
        if (Round.Now() - monster.ChangedAt >= SentFor)
            continue;
        out.Begin(monster.Entity);
        FieldWriter& fields = out.Add(ComponentCode::SwsMonster);
        fields.WriteByte(monster.Id);
        fields.WriteBool(monster.IsAlive);
    }
}

} // namespace Kwex::Backend
