#pragma once
#include "game/domain/match/SessionType.h"

namespace Kwex::Valdor {

enum class MedalType { None = 0, Bronze = 10, Silver = 20, Gold = 30 };
void Describe(TypeBuilder<MedalType>& type);

struct Medal {
    bool HasMedal() const { return MedalType != Valdor::MedalType::None; }

    std::string Identifier;
    Valdor::MedalType MedalType = Valdor::MedalType::None;
    int MinPosition = 0;
    int MaxPosition = 0;
    std::string Label;
};

/// The medals to be won in a round, and the rounds for which that holds.
class MiniGameMedal : public Shared {
public:
    bool HasMedal(MedalType medalType) const;

    /// Empty where there is no such medal.
    std::string GetMedalLabel(MedalType medalType) const;

    int Round = 0;
    std::vector<SessionType> Sessions;
    int MinInGamePlayers = 0;
    int MaxInGamePlayers = 0;
    Medal Bronze;
    Medal Silver;
    Medal Gold;
    std::string Identifier;
    bool IsEvent = false;

private:
    const Medal& MedalFor(MedalType medalType) const;
};
using IMiniGameMedal = MiniGameMedal;

class MiniGameList : public Shared {
public:
    explicit MiniGameList(std::vector<Ref<MiniGameMedal>> miniGameMedals = {});

    std::vector<Ref<MiniGameMedal>> MiniGameMedals;
};

} // namespace Kwex::Valdor
