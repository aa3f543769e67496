#pragma once
#include "game/domain/match/SessionType.h"

namespace Kwex::Valdor {

enum class MatchModeCardColorType { None, Blue, Yellow, Purple, Orange };
void Describe(TypeBuilder<MatchModeCardColorType>& type);

struct MatchModeReward {
    static void Describe(TypeBuilder<MatchModeReward>& type);

    int Coins = 0;
};

struct MatchModeImage {
    static void Describe(TypeBuilder<MatchModeImage>& type);

    std::string Url;
};

struct MatchModeRound {
    static void Describe(TypeBuilder<MatchModeRound>& type);

    MatchModeReward RewardEliminated;
    std::vector<SessionType> AllowedSessionTypeNames; // those that may be drawn
    int NumberOfPlayersToQualify = 0;
};

/// A playlist of rounds that a party can queue for.
class MatchModeConfig : public Shared {
public:
    static void Describe(TypeBuilder<MatchModeConfig>& type);

    int GetMaxReward() const { return RewardWinner.Coins; }

    /// Whether players are offered the mode. Both ends of its window count.
    bool IsValidAt(DateTime now) const { return !Hidden && Start <= now && (Permanent || now <= End); }

    std::string MatchMode; // the identifier
    std::string MatchModeTitle;
    bool Hidden = false;
    bool Default = false;
    bool Tutorial = false;
    MatchModeReward RewardWinner;
    int MinMatchPlayers = 0;
    int MaxMatchPlayers = 0;
    bool Permanent = false;
    DateTime Start;
    DateTime End = DateTime::Maximum();
    std::vector<MatchModeRound> Rounds;
    std::string InfoHint;
    bool UsePushNotification = false;
    bool UseRanking = false;
    MatchModeImage Image;
    MatchModeCardColorType CardColor = MatchModeCardColorType::None;
    TimeSpan FakeCooldown; // the countdown of the matchmaking screen
    bool UseMedal = false;
};
using IMatchModeConfig = MatchModeConfig;

class MatchModeConfigList : public Shared {
public:
    explicit MatchModeConfigList(std::vector<Ref<MatchModeConfig>> configs = {});

    /// Those on offer by the device's clock.
    std::vector<Ref<MatchModeConfig>> GetValidModes() const;

    std::vector<Ref<MatchModeConfig>> Configs;
};

} // namespace Kwex::Valdor
