/*
 * Implements the parts of a player's state, small objects whose input is dealt with where they are
 * built. The profile's name and avatar and the bank's amounts go through Require, the look narrows
 * its numbers, and the rest is stored as it comes. The Describe functions give types and members
 * the names that TypeBuilder gets, strings that don't follow a renaming in C++.
 */
#include "game/domain/player/PlayerParts.h"

#include "engine/base/Checked.h"
#include "engine/base/Require.h"
#include "engine/base/Type.h"
#include "game/domain/config/DailyMedalBarConfig.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

void Describe(TypeBuilder<Feature>& type)
{
    type.Name("Kwex.Valdor.Feature");
    type.Value<Feature::Unknown>();
    type.Value<Feature::Ranking>();
    type.Value<Feature::GameMode>();
}

// The casts wrap instead of failing: 300 is kept as 44, and -1 as 255.
PlayerCustom::PlayerCustom(int skinId, int skinColorId)
    : SkinId(static_cast<std::uint8_t>(skinId)), SkinColorId(static_cast<std::uint8_t>(skinColorId))
{
}

bool PlayerCustom::HasChanged(const Ref<PlayerCustom>& before) const
{
    // The test of before comes first because the comparison reads through it. A change in either
    // number is enough.
    return before && (SkinId != before->SkinId || SkinColorId != before->SkinColorId);
}

std::string PlayerCustom::ToString() const
{
    // fmt prints std::uint8_t as a number, not as a character: skin 3 in colour 7 gives Skin Id:
    // "3" Skin Color Id: "7".
    return fmt::format(R"(Skin Id: "{}" Skin Color Id: "{}")", SkinId, SkinColorId);
}

BasePlayerProfile::BasePlayerProfile(std::string username, std::string avatarUrl)
    : Username(Require::NotBlank(std::move(username), "username")),
      AvatarUrl(Require::NotBlank(std::move(avatarUrl), "avatarUrl"))
{
}

PlayerProfile::PlayerProfile(std::string username, std::string avatarUrl, bool firstRename, std::string friendCode)
    : BasePlayerProfile(std::move(username), std::move(avatarUrl)), FriendCode(std::move(friendCode)), FirstRename(firstRename)
{
}

PlayerBank::PlayerBank(int coins, int gems)
    : Coins(Require::NotNegative(coins, "coins")), Gems(Require::NotNegative(gems, "gems"))
{
}

PlayerPower::PlayerPower(int value) : Value(value) {}

PlayerFeature::PlayerFeature(std::vector<Feature> unlocked) : Unlocked(std::move(unlocked)) {}

bool PlayerFeature::IsRankingUnlocked() const
{
    return Contains(Unlocked, Feature::Ranking);
}

bool PlayerFeature::IsGameModeUnlocked() const
{
    return Contains(Unlocked, Feature::GameMode);
}

// Both lists have the same type, so the compiler won't notice a swap; the parameters put the
// invites first, the members the friends.
PlayerFriendship::PlayerFriendship(std::vector<Guid> invites, std::vector<Guid> friends)
    : Friends(std::move(friends)), Invites(std::move(invites))
{
}

PlayerDailyMedalProgress::PlayerDailyMedalProgress(int milestone, Ref<DailyMedalBarConfig> config)
    : Config(std::move(config)), Milestone(milestone)
{
}

bool PlayerDailyMedalProgress::AllMilestonesCompleted(int currentMilestone) const
{
    // Config is read without a test, so it must be set. With five milestones, 4 gives false, 5 and
    // more give true.
    return currentMilestone >= Config->TotalMilestones();
}

void PlayerCustom::Describe(TypeBuilder<PlayerCustom>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerCustom");
    type.Member("SkinId", &PlayerCustom::SkinId);
    type.Member("SkinColorId", &PlayerCustom::SkinColorId);
}

void BasePlayerProfile::Describe(TypeBuilder<BasePlayerProfile>& type)
{
    // The name differs from the class's own, so a search for BasePlayerProfile won't turn up its
    // uses.
    type.Name("Kwex.Valdor.Domain.PartyPlayerProfile");
    type.Member("Username", &BasePlayerProfile::Username);
    type.Member("AvatarUrl", &BasePlayerProfile::AvatarUrl);
}

void PlayerPower::Describe(TypeBuilder<PlayerPower>& type)
{
    type.Name("Kwex.Valdor.Domain.PlayerPower");
    type.Member("Value", &PlayerPower::Value);
}

} // namespace Kwex::Valdor
