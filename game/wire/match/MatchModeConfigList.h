/*
 * Declares the wire shapes of the match modes, nested from the list down through modes and rounds
 * to rewards and images. Numbers and flags start at zero or false, while parts that may be missing
 * are optional or a ListOrNull.
 */
#pragma once
#include "game/domain/match/MatchModeConfig.h"
#include "game/wire/Shape.h"

#include <optional>

namespace Kwex::Valdor::Wire {

struct MatchModeReward {
    static void Describe(TypeBuilder<MatchModeReward>& type);

    Valdor::MatchModeReward ToDomain() const;

    int Coins = 0;
};

struct MatchModeImage {
    static void Describe(TypeBuilder<MatchModeImage>& type);

    Valdor::MatchModeImage ToDomain() const;

    std::string Url;
};

struct MatchModeRound {
    static void Describe(TypeBuilder<MatchModeRound>& type);

    Valdor::MatchModeRound ToDomain() const;

    std::optional<MatchModeReward> RewardEliminated;
    // Kept as text, so that a name this client doesn't know can still be read; the conversion
    // turns it into a SessionType.
    ListOrNull<std::string> AllowedSessionTypeNames;
    int NumberOfPlayersToQualify = 0;
};

struct MatchModeConfig {
    static void Describe(TypeBuilder<MatchModeConfig>& type);

    Ref<Valdor::MatchModeConfig> ToDomain() const;

    std::string MatchMode;
    std::string MatchModeTitle;
    bool Hidden = false;
    bool Default = false;
    bool Tutorial = false;
    // The same reward shape serves the winner of the match here and the eliminated players in
    // MatchModeRound.
    std::optional<MatchModeReward> RewardWinner;
    int MinimumMatchPlayers = 0;
    int MaximumMatchPlayers = 0;
    bool Permanent = false;
    DateTime Start;
    DateTime End;
    ListOrNull<MatchModeRound> Rounds;
    std::string InfoHint;
    bool UsePushNotification = false;
    bool UseRanking = false;
    std::optional<MatchModeImage> Image;
    MatchModeCardColorType CardColor = MatchModeCardColorType::None;
    TimeSpan FakeCooldown;
    bool GiveMedal = false;
};

struct MatchModeConfigList {
    static void Describe(TypeBuilder<MatchModeConfigList>& type);

    /// Leaves out the modes in which a mini-game may come up that this client doesn't have.
    Ref<Valdor::MatchModeConfigList> ToDomain() const;

    ListOrNull<MatchModeConfig> GameModes;
};

} // namespace Kwex::Valdor::Wire
