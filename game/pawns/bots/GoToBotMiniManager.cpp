#include "game/pawns/bots/GoToBotMiniManager.h"

#include "engine/base/Lists.h"
#include "engine/objects/SceneObject.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/IDynamicAnswer.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void GoToBotMiniManager::Describe(TypeBuilder<GoToBotMiniManager>& type)
{
    type.Name("Kwex.Valdor.GoToBotMiniManager");
    type.Base<BaseBotMiniManager>();
    type.Member("Answers", &GoToBotMiniManager::Answers);
    type.Member("Targets", &GoToBotMiniManager::Targets);
    type.Member("AlignToDoor", &GoToBotMiniManager::AlignToDoor);
}
LIST_TYPE(GoToBotMiniManager);

void GoToBotMiniManager::OnStarted()
{
    std::erase(Answers, nullptr);
    if (Answers.empty() && Owner().Parent())
        Answers = Owner().Parent()->FindAllBelow<IDynamicAnswer>();
}

void GoToBotMiniManager::OnBotAdded(RunnerBotController& bot)
{
    Visits[bot.Id()] = {bot.IsDumbRaw()};
    SetDumpDoor(bot);
    bot.OnDeath.Subscribe(*this, &GoToBotMiniManager::OnBotTeleported);
    bot.OnTeleport.Subscribe(*this, &GoToBotMiniManager::OnBotTeleported);
}

void GoToBotMiniManager::OnBotRemoved(RunnerBotController& bot)
{
    Visits.erase(bot.Id());
    bot.OnDeath.Unsubscribe(*this);
    bot.OnTeleport.Unsubscribe(*this);
}

void GoToBotMiniManager::OnBotTeleported(RunnerBotController& bot, ObjectRef<SceneObject>)
{
    if (ReleaseIfOutside(bot))
        return;
    Visits[bot.Id()].IsDumb = bot.IsDumbRaw();
    SetDumpDoor(bot);
}

void GoToBotMiniManager::SetDumpDoor(RunnerBotController& bot)
{
    Visit& visit = Visits[bot.Id()];
    visit.Door = AnyOf(Where(Answers, [&](const auto& door) { return std::ranges::count(visit.Tried, door) == 0; }));
    visit.Tried.push_back(visit.Door);
}

/// Asked in each frame, as the right door may change while the bots run.
ObjectRef<IDynamicAnswer> GoToBotMiniManager::DoorFor(const RunnerBotController& bot) const
{
    if (const Visit& visit = Visits.at(bot.Id()); visit.IsDumb)
        return visit.Door;
    const auto* const right = FindFirst(Answers, [](const auto& door) { return door && door->IsCorrectAnswer(); });
    return right ? *right : nullptr;
}

bool GoToBotMiniManager::Steer(RunnerBotController& bot)
{
    constexpr float Beyond = 2, LineUpFrom = 8, LineUpAt = 4, DoorHalfWidth = 0.666f;
    const Vector3 position = bot.Position();
    if (const ObjectRef<IDynamicAnswer> door = DoorFor(bot)) {
        const Vector3 behind = door->GetPosition() + OwnForward() * Beyond;
        if (AlignToDoor && Distance2d(position, behind) > LineUpFrom)
            bot.OverrideGoTo(door->GetPosition() - OwnForward() * LineUpAt, *this);
        else if (std::abs(position.x - behind.x) < DoorHalfWidth && std::abs(position.z - behind.z) < Beyond)
            return false;
        else
            bot.OverrideGoTo(behind, *this);
        return true;
    }
    const Vector3 origin = Owner().Position();
    if (const Vector3* const target = Nearest(Targets, [&](Vector3 offset) { return Distance2d(origin + offset, position); }))
        bot.OverrideGoTo(origin + *target, *this);
    return true;
}

} // namespace Kwex::Valdor
