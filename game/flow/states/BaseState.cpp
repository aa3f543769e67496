#include "game/flow/states/BaseState.h"

#include "engine/base/CodeName.h"
#include "engine/tasks/Clock.h"
#include "framework/application/Lookups.h"
#include "game/flow/FlowScreens.h"
#include "game/flow/MatchStateMachine.h"
#include "game/services/analytics/IValdorAnalyticsService.h"
#include "game/services/match/IMatchService.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

std::string BaseState::Name() const
{
    return ShortCodeNameOf(typeid(*this));
}

FlowScreens& BaseState::Screens() const
{
    return StateMachine.Screens();
}

TimeSpan BaseState::Now()
{
    return Clock::Current().RealTime();
}

TimeSpan BaseState::Elapsed() const
{
    return Now() - Begin;
}

Ref<IMatchService> BaseState::Matches()
{
    return GetService<IMatchService>();
}

Ref<IValdorAnalyticsService> BaseState::Analytics()
{
    return GetService<IValdorAnalyticsService>();
}

void BaseState::ThrowUnexpected(const PartyUpdate& partyUpdate) const
{
    throw ArgumentError(fmt::format("{} doesn't expect a party in the state {}.", Name(), NameOf(partyUpdate.State)));
}

} // namespace Kwex::Valdor
