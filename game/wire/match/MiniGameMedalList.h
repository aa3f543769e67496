/*
 * Declares the wire shapes of mini-game medals. Range serves two purposes: the places that earn a
 * medal, and the number of players for which an entry holds.
 */
#pragma once
#include "game/domain/match/Medal.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct Range {
    static void Describe(TypeBuilder<Range>& type);

    int Min = 0;
    int Max = 0;
};

struct Medal {
    static void Describe(TypeBuilder<Medal>& type);

    Valdor::Medal ToDomain() const;

    std::string Identifier;
    std::string MedalType;
    std::optional<Range> RangePosition;
    std::string Label;
};

struct MiniGameMedal {
    static void Describe(TypeBuilder<MiniGameMedal>& type);

    Ref<Valdor::MiniGameMedal> ToDomain() const;

    int Round = 0;
    ListOrNull<std::string> SessionType;
    std::optional<Range> InGamePlayers;
    std::optional<Medal> Bronze;
    std::optional<Medal> Silver;
    std::optional<Medal> Gold;
    std::string Identifier;
    bool EventUseOnly = false;
};

struct MiniGameMedalList {
    static void Describe(TypeBuilder<MiniGameMedalList>& type);

    Ref<MiniGameList> ToDomain() const;

    ListOrNull<MiniGameMedal> MiniGameMedals;
};

} // namespace Kwex::Valdor::Wire
