/*
 * Turns the level track from its wire form into domain objects. TrackModel maps its levels, each
 * level maps its reward, and the reward is where text becomes typed values. Describe lists the
 * member names for the wire, and these strings are separate from the C++ identifiers, so renaming
 * a member does not change them.
 */
#include "game/wire/road/TrackModel.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/domain/rewards/CloudDrop.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

void LevelRewardModel::Describe(TypeBuilder<LevelRewardModel>& type)
{
    type.Name("Kwex.Valdor.Wire.LevelRewardModel");
    type.Member("Coins", &LevelRewardModel::Coins);
    type.Member("Gems", &LevelRewardModel::Gems);
    type.Member("Spin", &LevelRewardModel::Spin);
    type.Member("SkinNumber", &LevelRewardModel::SkinNumber);
    type.Member("FeatureInternalName", &LevelRewardModel::FeatureInternalName);
    type.Member("CloudDrop", &LevelRewardModel::CloudDrop);
    type.Member("DropRarity", &LevelRewardModel::DropRarity);
    type.Member("CardsAmount", &LevelRewardModel::CardsAmount);
    type.Member("AbilityCard", &LevelRewardModel::AbilityCard);
}

Ref<LevelReward> LevelRewardModel::ToDomain() const
{
    const auto reward = MakeRef<LevelReward>();
    reward->Coins = Coins;
    reward->Gems = Gems;
    reward->Spin = MappedOrNone(Spin);
    // The int number becomes SkinId here, not the Guid that CharacterSkin calls Id.
    reward->SkinId = SkinNumber;
    reward->Feature = ParseFeature(FeatureInternalName);
    reward->CloudDrop = CloudDrop;
    reward->CardsAmount = CardsAmount;
    // Parsed whatever CardsAmount and CloudDrop say, so both texts go through ParseNamed even for
    // a level that gives coins alone.
    reward->AbilityName = ParseNamed<AbilityName>(AbilityCard, "'{}' is not a valid ability name.");
    reward->DropRarity = ParseNamed<CloudDropRarity>(DropRarity, "'{}' is not a valid cloud drop rarity.");
    return reward;
}

void LevelModel::Describe(TypeBuilder<LevelModel>& type)
{
    type.Name("Kwex.Valdor.Wire.LevelModel");
    type.Member("Number", &LevelModel::Number);
    type.Member("XpToLevelUp", &LevelModel::XpToLevelUp);
    type.Member("Reward", &LevelModel::Reward);
}

Ref<Valdor::Level> LevelModel::ToDomain() const
{
    // Both numbers are ints, so their order matters: level 3 with 500 XP is passed as 3, 500.
    return MakeRef<Valdor::Level>(Number, XpToLevelUp, Mapped(Reward));
}

void TrackModel::Describe(TypeBuilder<TrackModel>& type)
{
    type.Name("Kwex.Valdor.Wire.TrackModel");
    type.Member("Levels", &TrackModel::Levels);
}

Ref<TrackLevels> TrackModel::ToDomain() const
{
    return MakeRef<TrackLevels>(Mapped(Levels));
}

} // namespace Kwex::Valdor::Wire
