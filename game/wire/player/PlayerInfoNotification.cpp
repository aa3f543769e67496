#include "game/wire/player/PlayerInfoNotification.h"

#include "game/domain/abilities/AbilityName.h"
#include "game/wire/Mapping.h"
#include "game/wire/Words.h"

namespace Kwex::Valdor::Wire {

namespace {

// A name that is not in the map reads as 0, the same as a stored 0, so a caller cannot tell the
// two apart. The record loops below rely on this to treat both as no weekly record.
int ValueOrZero(const PlayerInfo::RecordValues& values, const std::string& name)
{
    const int* const value = FindValue(values, name);
    return value ? *value : 0;
}

} // namespace

void PlayerInfo::Bank::Describe(TypeBuilder<Bank>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Bank");
    // The inherited fields are not listed here; the builder is pointed at the base for them.
    type.Base<PlayerBank>();
    type.Member("LastSourceReward", &Bank::LastSourceReward);
}

void PlayerInfo::Profile::Describe(TypeBuilder<Profile>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Profile");
    type.Base<PlayerProfile>();
    type.Member("FriendCode", &Profile::FriendCode);
}

// Username, AvatarUrl and FirstRename are inherited from the wire PlayerProfile. Valdor:: is
// needed because the bare name finds that wire base first.
Ref<Valdor::PlayerProfile> PlayerInfo::Profile::ToDomain() const
{
    return MakeRef<Valdor::PlayerProfile>(Username, AvatarUrl, FirstRename, FriendCode);
}

void PlayerInfo::GameRecord::Describe(TypeBuilder<GameRecord>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.GameRecord");
    type.Member("Time", &GameRecord::Time);
    type.Member("TimeWeekly", &GameRecord::TimeWeekly);
    type.Member("Score", &GameRecord::Score);
    type.Member("ScoreWeekly", &GameRecord::ScoreWeekly);
}

Ref<GameRecords> PlayerInfo::GameRecord::ToDomain() const
{
    const RecordValues& weeklyScores = Present(ScoreWeekly);
    const RecordValues& weeklyTimes = Present(TimeWeekly);
    const auto records = MakeRef<GameRecords>();
    // The all-time map drives the loop, so a weekly score without an all-time entry yields no
    // record. Records are appended in name order, since std::map iterates by key. With Score {A:
    // 900, B: 300} and ScoreWeekly {A: 400}, A gets 900 and 400, while B gets 300 and
    // RecordScore::None.
    for (const auto& [name, best] : Present(Score)) {
        const int weekly = ValueOrZero(weeklyScores, name);
        records->ScoreRecords.push_back({ParseSessionType(name), {best}, {weekly != 0 ? weekly : RecordScore::None}});
    }
    for (const auto& [name, best] : Present(Time)) {
        const int weekly = ValueOrZero(weeklyTimes, name);
        // Here the test is above zero, not unequal to zero as for scores, so a negative weekly
        // time also becomes RecordTime::None. A weekly value of 61500 becomes 61.5 seconds.
        const TimeSpan weeklyTime = weekly > 0 ? TimeSpan::FromMilliseconds(weekly) : RecordTime::None;
        records->TimeRecords.push_back({ParseSessionType(name), {TimeSpan::FromMilliseconds(best)}, {weeklyTime}});
    }
    return records;
}

void PlayerInfo::Stats::Describe(TypeBuilder<Stats>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Stats");
    type.Base<StatsCounters>();
    type.Member("LastDayPlayed", &Stats::LastDayPlayed);
    type.Member("BestWinStreak", &Stats::BestWinStreak);
    type.Member("GameRecord", &Stats::GameRecord);
}

Ref<Valdor::PlayerStats> PlayerInfo::Stats::ToDomain() const
{
    // WithRecords fills in the inherited counters. MappedOrNone lets statistics without records
    // through, whereas PlayerStats uses Mapped for its field of the same name.
    return WithRecords(MappedOrNone(GameRecord));
}

void PlayerInfo::Level::Describe(TypeBuilder<Level>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Level");
    type.Base<PlayerLevel>();
    type.Member("PendingRewards", &Level::PendingRewards);
    type.Member("LastSourceReward", &Level::LastSourceReward);
}

Ref<PlayerProgress> PlayerInfo::Level::ToDomain() const
{
    // The first three values come from the PlayerLevel base; PendingRewards is the one that this
    // shape adds to them.
    return MakeRef<PlayerProgress>(LevelNumber, CurrentLevelXp, XpRequiredToNextLevel, PendingRewards);
}

void PlayerInfo::Feature::Describe(TypeBuilder<Feature>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Feature");
    type.Member("Unlocked", &Feature::Unlocked);
}

Ref<PlayerFeature> PlayerInfo::Feature::ToDomain() const
{
    // A feature name that is not recognised becomes Unknown, so it does not stop the rest of the
    // push from being converted. Valdor:: is needed because Feature alone names the wire struct
    // here.
    const auto parse = [](std::string_view name) { return FindNamed<Valdor::Feature>(name).value_or(Valdor::Feature::Unknown); };
    return MakeRef<PlayerFeature>(Select(Unlocked, parse));
}

void PlayerInfo::Friendship::Describe(TypeBuilder<Friendship>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Friendship");
    type.Member("Friends", &Friendship::Friends);
    type.Member("Invites", &Friendship::Invites);
}

Ref<PlayerFriendship> PlayerInfo::Friendship::ToDomain() const
{
    // Invites go first, against the order of the fields. Both lists have the same type, so
    // swapping them would still compile.
    return MakeRef<PlayerFriendship>(Invites, Friends);
}

void PlayerInfo::Ability::Describe(TypeBuilder<Ability>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Ability");
    type.Member("AbilityCard", &Ability::AbilityCard);
    type.Member("Level", &Ability::Level);
    type.Member("CurrentLevelCards", &Ability::CurrentLevelCards);
    type.Member("CardsRequiredToNextLevel", &Ability::CardsRequiredToNextLevel);
    type.Member("MaxLevel", &Ability::MaxLevel);
}

Ref<PlayerAbility> PlayerInfo::Ability::ToDomain() const
{
    const auto name = ParseNamed<AbilityName>(AbilityCard, "'{}' is not a valid ability.");
    // The three numbers in the middle are all int and told apart by position alone, so keep their
    // order in step with the PlayerAbility constructor.
    return MakeRef<PlayerAbility>(name, Level, CurrentLevelCards, CardsRequiredToNextLevel, MaxLevel);
}

void PlayerInfo::AbilitySlot::Describe(TypeBuilder<AbilitySlot>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.AbilitySlot");
    type.Member("EquippedName", &AbilitySlot::EquippedName);
    type.Member("EquippedId", &AbilitySlot::EquippedId);
    type.Member("Number", &AbilitySlot::Number);
    type.Member("Locked", &AbilitySlot::Locked);
}

Ref<PlayerAbilitySlot> PlayerInfo::AbilitySlot::ToDomain() const
{
    // The name is parsed whether or not the slot is locked, so a locked slot needs a name that
    // ParseNamed accepts too.
    const auto name = ParseNamed<AbilityName>(EquippedName, "'equippedName' is not a valid ability.");
    return MakeRef<PlayerAbilitySlot>(name, EquippedId, Number, Locked);
}

void PlayerInfo::Abilities::Describe(TypeBuilder<Abilities>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Abilities");
    type.Member("AbilityList", &Abilities::AbilityList);
    type.Member("Slots", &Abilities::Slots);
    type.Member("LastSourceReward", &Abilities::LastSourceReward);
}

Ref<PlayerAbilities> PlayerInfo::Abilities::ToDomain(const Ref<AbilitiesConfig>& config) const
{
    // The arguments of one call are evaluated in no fixed order, so neither list's conversion may
    // count on the other having run.
    return MakeRef<PlayerAbilities>(Mapped(Present(AbilityList, "abilityList")), Mapped(Present(Slots, "slots")), config);
}

void PlayerInfo::DailyMedalBar::Describe(TypeBuilder<DailyMedalBar>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.DailyMedalBar");
    type.Member("Milestone", &DailyMedalBar::Milestone);
}

void PlayerInfo::Progress::Describe(TypeBuilder<Progress>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfo.Progress");
    type.Member("DailyMedalBar", &Progress::DailyMedalBar);
}

Ref<PlayerDailyMedalProgress> PlayerInfo::Progress::ToDomain(const Ref<Valdor::DailyMedalBarConfig>& config) const
{
    return MakeRef<PlayerDailyMedalProgress>(Present(DailyMedalBar).Milestone, config);
}

void PlayerInfoNotification::Describe(TypeBuilder<PlayerInfoNotification>& type)
{
    type.Name("Kwex.Valdor.Wire.PlayerInfoNotification");
    type.Member("Custom", &PlayerInfoNotification::Custom);
    type.Member("Bank", &PlayerInfoNotification::Bank);
    type.Member("Profile", &PlayerInfoNotification::Profile);
    type.Member("Stats", &PlayerInfoNotification::Stats);
    type.Member("Level", &PlayerInfoNotification::Level);
    type.Member("Power", &PlayerInfoNotification::Power);
    type.Member("Feature", &PlayerInfoNotification::Feature);
    type.Member("Friendship", &PlayerInfoNotification::Friendship);
    type.Member("Abilities", &PlayerInfoNotification::Abilities);
    type.Member("Progress", &PlayerInfoNotification::Progress);
}

Ref<Valdor::PlayerInfoNotification> PlayerInfoNotification::ToDomain(
    const Ref<AbilitiesConfig>& abilities, const Ref<Valdor::DailyMedalBarConfig>& medalBar) const
{
    const auto push = MakeRef<Valdor::PlayerInfoNotification>();
    push->Custom = MappedOrNone(Custom);
    push->Bank = MappedOrNone(Bank);
    push->Profile = MappedOrNone(Profile);
    push->Stats = MappedOrNone(Stats);
    push->Level = MappedOrNone(Level);
    push->Feature = MappedOrNone(Feature);
    push->Friendship = MappedOrNone(Friendship);
    push->Power = MappedOrNone(Power);
    push->Abilities = MappedOrNone(Abilities, abilities);
    // The part changes its name on the way: Progress on the wire is DailyMedalProgress in the
    // domain.
    push->DailyMedalProgress = MappedOrNone(Progress, medalBar);
    return push;
}

} // namespace Kwex::Valdor::Wire
