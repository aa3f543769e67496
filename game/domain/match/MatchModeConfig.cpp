#include "game/domain/match/MatchModeConfig.h"

#include "engine/base/Lists.h"
#include "engine/base/Type.h"
#include "engine/tasks/Clock.h"

namespace Kwex::Valdor {

void Describe(TypeBuilder<MatchModeCardColorType>& type)
{
    type.Name("Kwex.Valdor.MatchModeCardColorType");
    type.Value("None", MatchModeCardColorType::None);
    type.Value("Blue", MatchModeCardColorType::Blue);
    type.Value("Yellow", MatchModeCardColorType::Yellow);
    type.Value("Purple", MatchModeCardColorType::Purple);
    type.Value("Orange", MatchModeCardColorType::Orange);
}

MatchModeConfigList::MatchModeConfigList(std::vector<Ref<MatchModeConfig>> configs) : Configs(std::move(configs)) {}

std::vector<Ref<MatchModeConfig>> MatchModeConfigList::GetValidModes() const
{
    const DateTime now = Clock::UtcNow();
    return Where(Configs, [&](const auto& mode) { return mode->IsValidAt(now); });
}

} // namespace Kwex::Valdor
