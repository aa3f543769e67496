/*
 * Declares the pieces that a player's state is made of, each a shared object that can be swapped
 * without touching the others. They hold plain public data and answer a few questions from it,
 * such as whether a feature is unlocked or the look has changed. What checks there are run in the
 * constructors; a later write to a member goes unchecked.
 */
#pragma once
#include "game/domain/Record.h"

namespace Kwex::Valdor {

class DailyMedalBarConfig;

/// What the progression road unlocks.
enum class Feature { Unknown, Ranking, GameMode };
// A free function, as an enum can't have a static member like the classes below.
void Describe(TypeBuilder<Feature>& type);

/// A pawn's look.
class PlayerCustom : public Shared {
public:
    static void Describe(TypeBuilder<PlayerCustom>& type);

    PlayerCustom() = default;
    /// Only the low eight bits of each number count.
    PlayerCustom(int skinId, int skinColorId);

    /// False where there is nothing to compare with.
    bool HasChanged(const Ref<PlayerCustom>& before) const;
    std::string ToString() const;

    std::uint8_t SkinId = 0;
    std::uint8_t SkinColorId = 0;
};
using IPlayerCustom = PlayerCustom;

class BasePlayerProfile : public Shared {
public:
    static void Describe(TypeBuilder<BasePlayerProfile>& type);

    // Skips the NotBlank checks of the other constructor and leaves both strings empty.
    BasePlayerProfile() = default;
    BasePlayerProfile(std::string username, std::string avatarUrl);

    std::string Username;
    std::string AvatarUrl;
};

class PlayerProfile : public BasePlayerProfile {
public:
    PlayerProfile(std::string username, std::string avatarUrl, bool firstRename, std::string friendCode);

    std::string FriendCode;
    bool FirstRename = false; // the next change of name is the first, which is free
};

class PlayerBank : public Shared {
public:
    PlayerBank(int coins, int gems);

    int Coins = 0;
    int Gems = 0;
};

class PlayerPower : public Shared {
public:
    static void Describe(TypeBuilder<PlayerPower>& type);

    PlayerPower() = default;
    explicit PlayerPower(int value);

    int Value = 0;
};

class PlayerFeature : public Shared {
public:
    // Without an argument nothing is unlocked, and both questions below answer false.
    explicit PlayerFeature(std::vector<Feature> unlocked = {});

    bool IsRankingUnlocked() const;
    bool IsGameModeUnlocked() const;

    // Order and duplicates make no difference to the two questions, which just look for a value.
    std::vector<Feature> Unlocked;
};

class PlayerFriendship : public Shared {
public:
    PlayerFriendship(std::vector<Guid> invites, std::vector<Guid> friends);

    std::vector<Guid> Friends;
    std::vector<Guid> Invites;
};

class PlayerDailyMedalProgress : public Shared {
public:
    PlayerDailyMedalProgress(int milestone, Ref<DailyMedalBarConfig> config);

    // Changes this object in place, configuration included, so whoever holds it sees the new
    // progress; PlayerLocal::Update swaps the reference instead.
    void Update(const PlayerDailyMedalProgress& newer) { *this = newer; }
    bool AllMilestonesCompleted(int currentMilestone) const;
    bool AllMilestonesCompleted() const { return AllMilestonesCompleted(Milestone); }

    Ref<DailyMedalBarConfig> Config;
    int Milestone = 0; // how many were reached today
};

} // namespace Kwex::Valdor
