/*
 * Chooses where bots aim within one stage of a course and watches those on their way to it. A
 * manager asks for an offset and then registers the bot; each update drops the bots that have come
 * close and asks the manager for their next target. SetBotManager must be called before a bot can
 * arrive, since the update calls through it.
 */
#include "game/match/bots/AStarCheckpoint.h"

#include "engine/base/Lists.h"
#include "engine/objects/SceneObject.h"
#include "game/match/bots/BaseBotManager.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/AnyOf.h"
#include "game/pawns/bots/IDynamicAnswer.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void AStarCheckpoint::Describe(TypeBuilder<AStarCheckpoint>& type)
{
    type.Name("Kwex.Valdor.AStarCheckpoint");
    type.Base<Component>();
    type.Member("Size", &AStarCheckpoint::Size);
    type.Member("MaxDistance", &AStarCheckpoint::MaxDistance);
    type.Member("Answers", &AStarCheckpoint::Answers);
    type.Member("Targets", &AStarCheckpoint::Targets);
    type.Member("BotManager", &AStarCheckpoint::BotManager);
}
LIST_TYPE(AStarCheckpoint);

void AStarCheckpoint::SetBotManager(BaseBotManager& botManager)
{
    BotManager = botManager;
}

void AStarCheckpoint::AddBot(RunnerBotController& bot)
{
    if (std::ranges::count(Bots, ObjectRef(bot)) == 0)
        Bots.emplace_back(bot);
}

void AStarCheckpoint::OnUpdate()
{
    // Bots that have gone must leave first, as the closeness test dereferences each entry.
    std::erase(Bots, nullptr);
    for (const ObjectRef<RunnerBotController>& bot : Where(Bots, [this](const auto& one) { return IsClose(*one); })) {
        // Removed before the call, because a manager may register the bot again from within
        // SetTarget, and erasing afterwards would lose that new entry.
        std::erase(Bots, bot);
        BotManager->SetTarget(*bot);
    }
}

bool AStarCheckpoint::IsClose(const RunnerBotController& bot) const
{
    // A bot halts some way short of its aim. Where that is outside, it would stand there for good.
    if (Answers.empty() && bot.HasArrivedAt(Owner()))
        return true;
    const Vector3 offset = bot.Position() - Owner().Position();
    // The first test ignores height, so with the default 20 a bot 15 away on the ground plane is
    // close even 30 above. The second turns the offset into the box's own axes. The default box
    // reaches 18.2 at its corners seen from above, so it only adds ground when it is made larger
    // or the distance smaller.
    return glm::length(ZeroY(offset)) < MaxDistance
        || glm::all(glm::lessThanEqual(glm::abs(glm::conjugate(Owner().Rotation()) * offset), Size / 2.f));
}

Vector3 AStarCheckpoint::GetRandomOffset(RunnerBotController& bot)
{
    // If there are answers but none can be chosen, the aim falls through to a point of the box;
    // the targets are not consulted.
    if (!Answers.empty()) {
        if (const ObjectRef<IDynamicAnswer> answer = ChooseAnswer(bot))
            return answer->GetPosition() - Owner().Position();
    } else if (!Targets.empty()) {
        return Owner().Rotation() * AnyOf(Targets);
    }
    const Vector3 half = Size / 2.f;
    return {Random::Range(-half.x, half.x), Random::Range(-half.y, half.y), Random::Range(-half.z, half.z)};
}

ObjectRef<IDynamicAnswer> AStarCheckpoint::ChooseAnswer(RunnerBotController& bot)
{
    // With two answers a single roll decides between the right and the wrong one, and nothing is
    // remembered. With another number, a bot that is dumb this time guesses among those it has not
    // yet found wrong: of three with one right, the third guess at the latest is right.
    if (Answers.size() == 2)
        return FirstAnswer(!bot.IsDumbRaw());
    if (!bot.IsDumb())
        return FirstAnswer(true);
    std::vector<ObjectRef<IDynamicAnswer>>& tried = PastDoors[bot.Id()];
    const auto guess = AnyOf(Where(Answers, [&](const auto& answer) { return std::ranges::count(tried, answer) == 0; }));
    if (guess && !guess->IsCorrectAnswer())
        tried.push_back(guess);
    return guess;
}

ObjectRef<IDynamicAnswer> AStarCheckpoint::FirstAnswer(bool isCorrect) const
{
    const auto* const found
        = FindFirst(Answers, [&](const auto& answer) { return answer && answer->IsCorrectAnswer() == isCorrect; });
    return found ? *found : nullptr;
}

/// Unturned, as callers add it to the position.
Vector3 AStarCheckpoint::GetClosestTarget(const RunnerBotController& bot) const
{
    const Vector3 offset = bot.Position() - Owner().Position();
    const Vector3* const target = Nearest(Targets, [&](Vector3 one) { return glm::distance(one, offset); });
    // Without targets, the nearest point of the box serves: at the default size an offset of (30,
    // 2, -8) becomes (17.5, 2, -5).
    return target ? *target : glm::clamp(offset, -Size / 2.f, Size / 2.f);
}

} // namespace Kwex::Valdor
