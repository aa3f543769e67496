#pragma once
#include "game/domain/match/SessionType.h"
#include "game/match/clock/BaseTimeSynchronizable.h"

namespace Kwex::Valdor {

struct GivenAnswer;

/// Reports every answer of the tutorial, the runner's too. It stands beside the trivia manager and that of the sections.
class TrvMiniTriviaAnalyticsManager final : public BaseTimeSynchronizable {
public:
    static void Describe(TypeBuilder<TrvMiniTriviaAnalyticsManager>& type);

    void Init(Valdor::SessionType sessionType) { SessionType = sessionType; }

private:
    void OnCreated() override;
    void Report(const GivenAnswer& answer);

    Valdor::SessionType SessionType{};
};

} // namespace Kwex::Valdor
