#pragma once
#include "game/domain/abilities/Ability.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/config/DailyMedalBarConfig.h"
#include "game/domain/player/GameRecords.h"
#include "game/domain/player/Player.h"
#include "game/domain/player/PlayerParts.h"
#include "game/domain/player/PlayerStats.h"
#include "game/domain/road/PlayerProgress.h"
#include "game/wire/player/Account.h"
#include "game/wire/player/PublicProfile.h"

#include <map>
#include <optional>

namespace Kwex::Valdor::Wire {

/// The parts of a push, whose names are those of other shapes too.
namespace PlayerInfo {

struct Bank : PlayerBank {
    static void Describe(TypeBuilder<Bank>& type);

    std::string LastSourceReward;
};

struct Profile : PlayerProfile {
    static void Describe(TypeBuilder<Profile>& type);

    Ref<Valdor::PlayerProfile> ToDomain() const;

    std::string FriendCode;
};

/// By the mini-game's name; times in milliseconds.
using RecordValues = std::map<std::string, int>;

// Four maps that belong together by key: the entry for one mini-game in Score is matched with the
// entry of the same name in ScoreWeekly, and Time with TimeWeekly. The shape of the same name in
// Wire holds lists of items instead, so the two are not interchangeable.
struct GameRecord {
    static void Describe(TypeBuilder<GameRecord>& type);

    /// A weekly value of 0 is none, and nothing is seen yet.
    Ref<GameRecords> ToDomain() const;

    std::optional<RecordValues> Time;
    std::optional<RecordValues> TimeWeekly;
    std::optional<RecordValues> Score;
    std::optional<RecordValues> ScoreWeekly;
};

// Shares its counters with the profile's PlayerStats through StatsCounters. A counter added to
// that base also needs a line in its Describe and in WithRecords.
struct Stats : StatsCounters {
    static void Describe(TypeBuilder<Stats>& type);

    Ref<Valdor::PlayerStats> ToDomain() const;

    DateTime LastDayPlayed;
    int BestWinStreak = 0;
    // The type is qualified because the member has the same name; the bare name would change its
    // meaning within the struct, which C++ does not allow.
    std::optional<PlayerInfo::GameRecord> GameRecord;
};

struct Level : PlayerLevel {
    static void Describe(TypeBuilder<Level>& type);

    Ref<PlayerProgress> ToDomain() const;

    std::vector<int> PendingRewards;
    std::string LastSourceReward;
};

struct Feature {
    static void Describe(TypeBuilder<Feature>& type);

    Ref<PlayerFeature> ToDomain() const;

    std::vector<std::string> Unlocked;
};

struct Friendship {
    static void Describe(TypeBuilder<Friendship>& type);

    Ref<PlayerFriendship> ToDomain() const;

    std::vector<Guid> Friends;
    std::vector<Guid> Invites;
};

struct Ability {
    static void Describe(TypeBuilder<Ability>& type);

    Ref<PlayerAbility> ToDomain() const;

    std::string AbilityCard;
    int Level = 0;
    int CurrentLevelCards = 0;
    int CardsRequiredToNextLevel = 0;
    bool MaxLevel = false;
};

struct AbilitySlot {
    static void Describe(TypeBuilder<AbilitySlot>& type);

    Ref<PlayerAbilitySlot> ToDomain() const;

    std::string EquippedName;
    // An unsigned byte, so the id can hold 0 to 255; a larger number would not fit.
    std::uint8_t EquippedId = 0;
    int Number = 0;
    bool Locked = false;
};

struct Abilities {
    static void Describe(TypeBuilder<Abilities>& type);

    // The config is not part of the push, so the caller has to supply it.
    Ref<PlayerAbilities> ToDomain(const Ref<AbilitiesConfig>& config) const;

    ListOrNull<Ability> AbilityList;
    ListOrNull<AbilitySlot> Slots;
    std::string LastSourceReward;
};

struct DailyMedalBar {
    static void Describe(TypeBuilder<DailyMedalBar>& type);

    int Milestone = 0;
};

struct Progress {
    static void Describe(TypeBuilder<Progress>& type);

    Ref<PlayerDailyMedalProgress> ToDomain(const Ref<Valdor::DailyMedalBarConfig>& config) const;

    std::optional<PlayerInfo::DailyMedalBar> DailyMedalBar;
};

} // namespace PlayerInfo

/// The hub's push of whichever parts of the signed-in player have changed.
struct PlayerInfoNotification {
    static void Describe(TypeBuilder<PlayerInfoNotification>& type);

    // Both configs are required arguments, even for a push that carries neither Abilities nor
    // Progress.
    Ref<Valdor::PlayerInfoNotification> ToDomain(
        const Ref<AbilitiesConfig>& abilities, const Ref<Valdor::DailyMedalBarConfig>& medalBar) const;

    // An empty optional stands for a part that the push does not carry, which differs from a part
    // that is there with default values. Keep that difference when adding a part, or an unchanged
    // part would look as if it had been reset to zeros.
    std::optional<PlayerCustom> Custom;
    std::optional<PlayerInfo::Bank> Bank;
    std::optional<PlayerInfo::Profile> Profile;
    std::optional<PlayerInfo::Stats> Stats;
    std::optional<PlayerInfo::Level> Level;
    std::optional<PlayerPower> Power;
    std::optional<PlayerInfo::Feature> Feature;
    std::optional<PlayerInfo::Friendship> Friendship;
    std::optional<PlayerInfo::Abilities> Abilities;
    std::optional<PlayerInfo::Progress> Progress;
};

} // namespace Kwex::Valdor::Wire
