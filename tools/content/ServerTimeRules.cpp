#include "tools/content/ServerTimeRules.h"

#include "engine/assets/Assets.h"
#include "engine/base/Files.h"
#include "game/match/camera/TimelineCinematicController.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/pawns/abilities/AbilityConfigManager.h"
#include "tools/content/ContentChecker.h"

#include <fmt/format.h>

namespace Orbis {
namespace {

Authored ReadServerTimes()
{
    return Authored::Read(FindProgramHome() / "content/backend/matches.json");
}

void ExpectServersTime(std::string_view what, float seconds, const Authored& servers)
{
    if (TimeSpan::Parse(servers.Text()) != TimeSpan::FromSeconds(seconds))
        throw Error(fmt::format("{} is {} s, but backend/matches.json says {}", what, seconds, servers.Text()));
}

/// The tutorials have no server, and keep their own time.
void CheckIntro(SceneObject& top)
{
    if (top.Parent() || !top.FindBelow<Kwex::Valdor::BaseMultiplayerGameScene>(Inactive::Include))
        return;
    if (const auto cinematics = top.FindBelow<Kwex::Valdor::TimelineCinematicController>(Inactive::Include))
        ExpectServersTime("IntroDuration", cinematics->IntroDuration, ReadServerTimes()["Intro"]);
}

void CheckLifeTimes(const std::string& key)
{
    const Authored times = ReadServerTimes();
    for (const auto& ability : Assets::Current().Load<Kwex::Valdor::AbilityConfigManager>(key)->ActiveAbilities) {
        const std::string name = NameOf(ability->Ability);
        const float seconds = ability->GetInitialAttributeValue(Kwex::Valdor::ModifierType::LifeTime);
        ExpectServersTime("the LifeTime of " + name, seconds, times["LifeTimes"][name]);
    }
}

} // namespace

void AddServerTimeRules(ContentChecker& checker)
{
    checker.FinishedObjectRules.emplace_back(CheckIntro);
    checker.ClosingRules.emplace_back([](ContentChecker& all) {
        const std::string key = "abilities/Abilities.json";
        all.Attempt(key, [&] { CheckLifeTimes(key); });
    });
}

} // namespace Orbis
