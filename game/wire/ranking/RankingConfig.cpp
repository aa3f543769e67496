#include "game/wire/ranking/RankingConfig.h"

#include "game/domain/match/Medal.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void MedalItem::Describe(TypeBuilder<MedalItem>& type)
{
    type.Name("Kwex.Valdor.Wire.MedalItem");
    type.Member("MedalType", &MedalItem::MedalType);
    type.Member("Points", &MedalItem::Points);
}

Valdor::MedalItem MedalItem::ToDomain() const
{
    // No error text is passed, unlike for ability names elsewhere, so ParseNamed falls back on its
    // own.
    return {ParseNamed<Valdor::MedalType>(MedalType), Points};
}

void RankingRewardItem::Describe(TypeBuilder<RankingRewardItem>& type)
{
    type.Name("Kwex.Valdor.Wire.RankingRewardItem");
    type.Member("Coins", &RankingRewardItem::Coins);
    type.Member("Gems", &RankingRewardItem::Gems);
    type.Member("Position", &RankingRewardItem::Position);
    type.Member("Spin", &RankingRewardItem::Spin);
    type.Member("SpinInternalName", &RankingRewardItem::SpinInternalName);
}

Valdor::RankingRewardItem RankingRewardItem::ToDomain() const
{
    // Coins, Gems and Position are all int and are passed by position, so their order must match
    // the domain type. The spin travels twice, as an id that is copied and as a name that is
    // parsed into a spin type.
    return {Coins, Gems, Position, Spin, ParseSpinType(SpinInternalName)};
}

void RankingReward::Describe(TypeBuilder<RankingReward>& type)
{
    type.Name("Kwex.Valdor.Wire.RankingReward");
    type.Member("Rewards", &RankingReward::Rewards);
}

Valdor::RankingReward RankingReward::ToDomain() const
{
    return {Mapped(Rewards)};
}

void RankingConfig::Describe(TypeBuilder<RankingConfig>& type)
{
    type.Name("Kwex.Valdor.Wire.RankingConfig");
    type.Member("Enabled", &RankingConfig::Enabled);
    type.Member("Identifier", &RankingConfig::Identifier);
    type.Member("Start", &RankingConfig::Start);
    type.Member("Join", &RankingConfig::Join);
    type.Member("JoinLimit", &RankingConfig::JoinLimit);
    type.Member("End", &RankingConfig::End);
    type.Member("MedalPoints", &RankingConfig::MedalPoints);
    type.Member("RankingReward", &RankingConfig::RankingReward);
    type.Member("EventName", &RankingConfig::EventName);
    type.Member("MaxPlayers", &RankingConfig::MaxPlayers);
}

Ref<Valdor::RankingConfig> RankingConfig::ToDomain() const
{
    // Built empty and then filled field by field, so a field added to the shape needs a line here
    // as well as in Describe.
    const auto config = MakeRef<Valdor::RankingConfig>();
    config->Enabled = Enabled;
    // The one plain field that changes its name between the two sides.
    config->Id = Identifier;
    config->Start = Start;
    // Join and RankingReward are optionals that go through Mapped, not through the MappedOrNone
    // that PlayerRankingResult uses for its reward.
    config->Join = Mapped(Join);
    config->JoinLimit = JoinLimit;
    config->End = End;
    config->MedalPoints = Mapped(MedalPoints);
    config->RankingReward = Mapped(RankingReward);
    config->EventName = EventName;
    config->MaxPlayers = MaxPlayers;
    return config;
}

} // namespace Kwex::Valdor::Wire
