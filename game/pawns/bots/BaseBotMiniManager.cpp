#include "game/pawns/bots/BaseBotMiniManager.h"

#include "game/pawns/PlayerPart.h"
#include "game/pawns/bots/RunnerBotController.h"

namespace Kwex::Valdor {

void BaseBotMiniManager::Describe(TypeBuilder<BaseBotMiniManager>& type)
{
    type.Name("Kwex.Valdor.BaseBotMiniManager");
    type.Base<Component>();
}

void BaseBotMiniManager::AddBot(RunnerBotController& bot)
{
    if (std::ranges::count(Bots, ObjectRef(bot)) > 0)
        return;
    bot.SetOverrider(true, *this);
    Bots.emplace_back(bot);
    OnBotAdded(bot);
}

void BaseBotMiniManager::RemoveBot(RunnerBotController& bot)
{
    if (std::erase(Bots, ObjectRef(bot)) == 0)
        return;
    bot.SetOverrider(false, *this);
    OnBotRemoved(bot);
}

bool BaseBotMiniManager::IsInside(Vector3 point) const
{
    return Owner().Find<Collider>()->WorldBounds().Contains(point);
}

bool BaseBotMiniManager::ReleaseIfOutside(RunnerBotController& bot)
{
    const bool isOutside = !IsInside(bot.Position());
    if (isOutside)
        RemoveBot(bot);
    return isOutside;
}

Vector3 BaseBotMiniManager::OwnForward() const
{
    return Owner().Rotation() * Forward;
}

void BaseBotMiniManager::OnTriggerEnter(const Touch& touch)
{
    if (const auto bot = PlayerPart<RunnerBotController>(touch))
        AddBot(*bot);
}

void BaseBotMiniManager::OnTriggerExit(const Touch& touch)
{
    if (const auto bot = PlayerPart<RunnerBotController>(touch))
        RemoveBot(*bot);
}

void BaseBotMiniManager::OnUpdate()
{
    std::erase(Bots, nullptr);
    std::vector<ObjectRef<RunnerBotController>> done;
    for (std::size_t i = 0; i < Bots.size(); i++)
        if (const ObjectRef<RunnerBotController> bot = Bots[i]; !Steer(*bot))
            done.push_back(bot);
    for (const ObjectRef<RunnerBotController>& bot : done)
        RemoveBot(*bot);
}

} // namespace Kwex::Valdor
