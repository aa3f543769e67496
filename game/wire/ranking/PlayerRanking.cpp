/*
 * Describes the ranking shapes to TypeBuilder and converts them to their domain counterparts: a
 * player's standing, the profiles listed in a ranking, and the result with its reward. Most values
 * pass through unchanged into a constructor, by position. The exceptions are the theme, which is
 * parsed from text, and the nested profiles and reward, which are converted by their own shapes
 * first.
 */
#include "game/wire/ranking/PlayerRanking.h"

#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void PlayerRanking::Describe(TypeBuilder<PlayerRanking>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerRanking");
    type.Member("Id", &PlayerRanking::Id);
    type.Member("RankingIdentifier", &PlayerRanking::RankingIdentifier);
    type.Member("Position", &PlayerRanking::Position);
    type.Member("IsJoined", &PlayerRanking::IsJoined);
    type.Member("Points", &PlayerRanking::Points);
    type.Member("HasPrize", &PlayerRanking::HasPrize);
    type.Member("States", &PlayerRanking::States);
    type.Member("Theme", &PlayerRanking::Theme);
    type.Member("EventName", &PlayerRanking::EventName);
}

Ref<Valdor::PlayerRanking> PlayerRanking::ToDomain() const
{
    // Theme is the one value that is converted, from text by ParseRankingTheme. Position,
    // IsJoined, Points and HasPrize alternate between int and bool, which convert to each other
    // silently, so a swapped pair would still compile.
    return MakeRef<Valdor::PlayerRanking>(
        Id, RankingIdentifier, Position, IsJoined, Points, HasPrize, States, ParseRankingTheme(Theme), EventName);
}

void PlayerRankingProfile::Describe(TypeBuilder<PlayerRankingProfile>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerRankingProfile");
    type.Member("Username", &PlayerRankingProfile::Username);
    type.Member("AvatarUrl", &PlayerRankingProfile::AvatarUrl);
    type.Member("Id", &PlayerRankingProfile::Id);
    type.Member("IsJoined", &PlayerRankingProfile::IsJoined);
    type.Member("Points", &PlayerRankingProfile::Points);
    type.Member("HasPrize", &PlayerRankingProfile::HasPrize);
}

Ref<Valdor::PlayerRankingProfile> PlayerRankingProfile::ToDomain() const
{
    // Username and AvatarUrl are both strings and told apart by position alone.
    return MakeRef<Valdor::PlayerRankingProfile>(Username, AvatarUrl, Id, IsJoined, Points, HasPrize);
}

void PlayerRankingProfiles::Describe(TypeBuilder<PlayerRankingProfiles>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerRankingProfiles");
    type.Member("PlayerRankingProfile", &PlayerRankingProfiles::PlayerRankingProfile);
}

Ref<PlayerRankingProfileList> PlayerRankingProfiles::ToDomain() const
{
    // The name inside the call is the member list and not the type, since the member hides the
    // struct of the same name.
    return MakeRef<PlayerRankingProfileList>(Mapped(PlayerRankingProfile));
}

void PlayerRankingResult::Describe(TypeBuilder<PlayerRankingResult>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerRankingResult");
    type.Member("Position", &PlayerRankingResult::Position);
    type.Member("Reward", &PlayerRankingResult::Reward);
}

Ref<Valdor::PlayerRankingResult> PlayerRankingResult::ToDomain() const
{
    // A result without a reward is valid: MappedOrNone is used so that a position can be reported
    // on its own.
    return MakeRef<Valdor::PlayerRankingResult>(Position, MappedOrNone(Reward));
}

} // namespace Kwex::Valdor::Wire
