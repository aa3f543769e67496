#include "game/pawns/bots/BounceBotManager.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Random.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "game/pawns/Nearest.h"
#include "game/pawns/VectorExtensions.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

/// Far enough to mean "straight on".
static constexpr float BounceOnward = 10;

void BounceBotManager::Describe(TypeBuilder<BounceBotManager>& type)
{
    type.Name("Kwex.Valdor.BounceBotManager");
    type.Base<BaseBotMiniManager>();
    type.Member("AfterBounceTargets", &BounceBotManager::AfterBounceTargets);
    type.Member("BouncerForwardOffset", &BounceBotManager::BouncerForwardOffset);
}
LIST_TYPE(BounceBotManager);

void BounceBotManager::OnCreated()
{
    GetBouncersInsideBounds();
    for (const Vector3 target : AfterBounceTargets)
        Landings.push_back(Owner().ToWorld(target));
    for (const ObjectRef<SceneObject>& bumper : Bumpers)
        BumpersHeight += bumper->Position().y / float(Bumpers.size());
}

void BounceBotManager::GetBouncersInsideBounds()
{
    const Bounds own = Owner().Find<Collider>()->WorldBounds();
    for (const ObjectRef<Collider>& collider : Scenes::Current().FindAll<Collider>())
        if (collider->Owner().Name == "Collider" && collider->WorldBounds().Overlaps(own))
            Bumpers.emplace_back(collider->Owner());
}

void BounceBotManager::OnBotAdded(RunnerBotController& bot)
{
    bot.OnBumperHit.Subscribe(*this, [this](RunnerBotController& hit) { HitTimes[hit.Id()] = BotTime(); });
    bot.OnDeath.Subscribe(*this, [this](RunnerBotController& dead, ObjectRef<SceneObject>) {
        ReleaseIfOutside(dead);
        HitTimes.erase(dead.Id());
    });
}

void BounceBotManager::OnBotRemoved(RunnerBotController& bot)
{
    bot.OnBumperHit.Unsubscribe(*this);
    bot.OnDeath.Unsubscribe(*this);
    HitTimes.erase(bot.Id());
}

bool BounceBotManager::Steer(RunnerBotController& bot)
{
    constexpr double LongestFlight = 3;
    if (const auto hit = HitTimes.find(bot.Id()); hit != HitTimes.end() && BotTime() - hit->second < LongestFlight)
        SteerFlight(bot, BotTime() - hit->second);
    else
        SteerToBumper(bot);
    return true;
}

void BounceBotManager::SteerFlight(RunnerBotController& bot, double secondsInFlight)
{
    constexpr float DiveBeyond = 4;
    const Vector3 position = bot.Position();
    if (secondsInFlight > 1 && bot.IsGrounded() && position.y < BumpersHeight + 1) {
        HitTimes.erase(bot.Id());
        return;
    }
    const Vector3* const landing = Nearest(Landings, [&](Vector3 point) { return glm::distance(point, position); });
    bot.OverrideGoTo(landing ? *landing : position + OwnForward() * BounceOnward, *this);
    if (landing && secondsInFlight > 0.5 && !bot.IsDiving && glm::dot(OwnForward(), *landing - position) > 0
        && Distance2d(position, *landing) > DiveBeyond && bot.RunnerRigidbody->Velocity().y < 0)
        bot.ForcedJumpPress();
}

void BounceBotManager::SteerToBumper(RunnerBotController& bot)
{
    constexpr float Scatter = 2.5f, Near = 3;
    const Vector3 position = bot.Position(), onward = position + OwnForward() * BounceOnward;
    const auto* const nearest = Nearest(Bumpers, [&](const auto& bumper) { return glm::distance(bumper->Position(), position); });
    if (!nearest)
        return bot.OverrideGoTo(onward, *this);
    const Vector3 bumper = (*nearest)->Position();
    if (glm::distance(position, bumper) < Near)
        if (const auto ground = Physics::RayCast(position, -Up, 10, bot.GroundMask()); ground && ground->Distance > 1)
            return bot.OverrideGoTo(onward, *this);
    const Vector3 scatter{Random::Range(-Scatter, Scatter), 0, Random::Range(-Scatter, Scatter)};
    bot.OverrideGoTo(bumper + OwnForward() * BouncerForwardOffset + scatter, *this);
}

} // namespace Kwex::Valdor
