/*
 * Describes the components of a round for the debug listing, which knows them only as
 * BaseComponent. DescribeComponents fills a table from C++ type to name and members, and
 * DescriptionOf looks a component up in it by its actual class. The enum descriptions and the
 * TypeMaker for sets of commands come first, so that values of those types can be read as well. A
 * new component needs its own line in DescribeComponents, or it is listed as not described.
 */
#include "game/debug/round/entities/EcsDescriptions.h"

#include "engine/base/TypeBuilder.h"
#include "game/domain/player/PlayerParts.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/Command.h"
#include "game/session/components/MovementComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/components/ResultComponents.h"
#include "game/session/components/RoundComponents.h"
#include "game/session/modes/CtfComponents.h"
#include "game/session/modes/JkpComponents.h"
#include "game/session/modes/SupComponents.h"
#include "game/session/modes/SwsComponents.h"
#include "game/session/modes/TriviaComponents.h"
#include "game/session/modes/WlfComponents.h"

#include <typeindex>

/// Read as a list, and never written.
template <>
struct Orbis::TypeMaker<std::set<Kwex::Valdor::CommandType>> {
    using Set = std::set<Kwex::Valdor::CommandType>;

    // Presents the set as a list of the enum's underlying integers, so commands show as numbers.
    // The kind List is what sends PropertyText through Count and At, which are the two accessors
    // set here.
    static void Make(Type& type)
    {
        MakeValueType<Set>(type, "List", TypeKind::List, &TypeOf<std::underlying_type_t<Set::value_type>>);
        type.Count = [](const void* set) { return static_cast<const Set*>(set)->size(); };
        // A set has no access by index, so this walks from the beginning: item 3 takes three
        // steps, and reading a whole set grows with the square of its size. The index has to be
        // below Count.
        type.At = [](void* set, std::size_t index) -> void* {
            // Items of a set are const because their order depends on them. The cast only
            // satisfies the signature of At; a write through this pointer could break the order.
            return const_cast<Set::value_type*>(&*std::next(static_cast<Set*>(set)->begin(), std::ptrdiff_t(index)));
        };
    }
};

namespace Kwex::Valdor {

// Sets of bits show as numbers.
static void Describe(TypeBuilder<AnimationType>& type)
{
    // No values are listed, as a combination of bits, such as 1 | 2 = 3, need not have a name of
    // its own.
    type.Name("Kwex.Valdor.AnimationType");
}

static void Describe(TypeBuilder<EcsVfxType>& type)
{
    type.Name("Kwex.Valdor.EcsVfxType");
}

// Here and in the enums below each value is named as a constant. One that is removed or renamed
// stops the build here, but one that is added goes unnoticed until it gets its line.
static void Describe(TypeBuilder<JkpTurnStep>& type)
{
    type.Name("Kwex.Valdor.Ecs.JkpTurnStep");
    type.Value<JkpTurnStep::Unknown>();
    type.Value<JkpTurnStep::Shuffle>();
    type.Value<JkpTurnStep::Tag>();
}

static void Describe(TypeBuilder<SupTurnStep>& type)
{
    type.Name("Kwex.Valdor.Ecs.SupTurnStep");
    type.Value<SupTurnStep::Unknown>();
    type.Value<SupTurnStep::Anticipation>();
    type.Value<SupTurnStep::SelectingTile>();
    type.Value<SupTurnStep::CollectingCoins>();
}

static void Describe(TypeBuilder<SupCoinState>& type)
{
    type.Name("Kwex.Valdor.Ecs.SupCoinState");
    type.Value<SupCoinState::Unknown>();
    type.Value<SupCoinState::Collected>();
    type.Value<SupCoinState::Available>();
    type.Value<SupCoinState::Hidden>();
}

static void Describe(TypeBuilder<SupDoorState>& type)
{
    type.Name("Kwex.Valdor.Ecs.SupDoorState");
    type.Value<SupDoorState::Unknown>();
    type.Value<SupDoorState::Closed>();
    type.Value<SupDoorState::Open>();
}

static void Describe(TypeBuilder<SupPortalState>& type)
{
    type.Name("Kwex.Valdor.Ecs.SupPortalState");
    type.Value<SupPortalState::Unknown>();
    type.Value<SupPortalState::Closed>();
    type.Value<SupPortalState::Open>();
}

static void Describe(TypeBuilder<SupCoinsVisibility>& type)
{
    type.Name("Kwex.Valdor.Ecs.SupCoinsVisibility");
    type.Value<SupCoinsVisibility::Unknown>();
    type.Value<SupCoinsVisibility::Visible>();
    type.Value<SupCoinsVisibility::Hidden>();
}

namespace {

using EcsTypes = std::map<std::type_index, Type>;

// Lets the members of one component be named in a single chained statement. It adds nothing to the
// builder but the chaining.
template <class T>
struct EcsLine {
    // Returns the line itself, which in DescribeComponents is a temporary that lasts until the end
    // of its statement, so the reference is not to be kept.
    template <class Value>
    EcsLine& With(std::string_view name, Value T::* member)
    {
        Builder.Member(name, member);
        return *this;
    }

    TypeBuilder<T> Builder;
};

// Starts the description of one component under its class, or under another class if type is
// given. The abilities need that: they are all built as BaseAbility, yet each has to be found by
// its own class.
template <class T>
EcsLine<T> Add(EcsTypes& all, std::string_view name, const std::type_info& type = typeid(T))
{
    // The Type gets a maker that does nothing, since the builder fills it in from outside. Entries
    // of a std::map stay where they are when others are added, so the builder's target remains
    // valid. A class added twice gets no second entry: the later call works on the first one and
    // names it again.
    EcsLine<T> line{TypeBuilder<T>(all.try_emplace(type, [](Type&) {}).first->second)};
    line.Builder.Name(name);
    return line;
}

// One statement for each component. The names repeat those of the classes and fields letter for
// letter, so that a word in the listing can be searched for in the code; the compiler doesn't
// check this, so a renamed field needs its text changed by hand. A component added without With
// shows its name alone.
EcsTypes DescribeComponents()
{
    EcsTypes all;
    // Abilities come from their own table, so a new kind there needs no line here. They get a name
    // but no members.
    for (const Ecs::AbilityKind& kind : Ecs::AbilityKinds)
        Add<Ecs::BaseAbility>(all, NameOf(kind.AbilityName), kind.Component.Class->Type);
    Add<Ecs::Command>(all, "Command").With("Commands", &Ecs::Command::Commands);
    Add<Ecs::ServerPosition3>(all, "ServerPosition3").With("Value", &Ecs::ServerPosition3::Value);
    Add<Ecs::Velocity>(all, "Velocity").With("Value", &Ecs::Velocity::Value);
    Add<Ecs::Heading>(all, "Heading").With("Value", &Ecs::Heading::Value);
    Add<Ecs::AnimationFlags>(all, "AnimationFlags").With("Flags", &Ecs::AnimationFlags::Flags);
    Add<Ecs::VfxFlags>(all, "VfxFlags").With("Flags", &Ecs::VfxFlags::Flags);
    Add<Ecs::Version>(all, "Version").With("Value", &Ecs::Version::Value);
    // For an entity with a Player, this value and not the entity's own id makes the name of its
    // mirror object: 7 gives Player_7.
    Add<Ecs::ServerId>(all, "ServerId").With("Value", &Ecs::ServerId::Value);
    Add<Ecs::Player>(all, "Player").With("Nickname", &Ecs::Player::Nickname);
    Add<Ecs::Index>(all, "Index").With("Value", &Ecs::Index::Value);
    Add<Ecs::Custom>(all, "Custom").With("Value", &Ecs::Custom::Value);
    Add<Ecs::Abilities>(all, "Abilities")
        .With("AbilitiesNames", &Ecs::Abilities::AbilitiesNames)
        .With("Levels", &Ecs::Abilities::Levels);
    Add<Ecs::Team>(all, "Team").With("Value", &Ecs::Team::Value);
    Add<Ecs::Bot>(all, "Bot").With("Dumbness", &Ecs::Bot::Dumbness);
    // From here to Eliminated the components have no members listed: that an entity has one is all
    // the listing tells. LocalPlayerTag and LocalBotTag are those by which DebugPlayerElimination
    // picks its entities.
    Add<Ecs::PlayerTag>(all, "PlayerTag");
    Add<Ecs::Spectator>(all, "Spectator");
    Add<Ecs::LocalPlayerTag>(all, "LocalPlayerTag");
    Add<Ecs::LocalBotTag>(all, "LocalBotTag");
    Add<Ecs::Qualified>(all, "Qualified");
    Add<Ecs::Eliminated>(all, "Eliminated");
    Add<Ecs::Medal>(all, "Medal").With("ResultType", &Ecs::Medal::ResultType).With("Label", &Ecs::Medal::Label);
    Add<Ecs::TimeRecord>(all, "TimeRecord")
        .With("Value", &Ecs::TimeRecord::Value)
        .With("RecordType", &Ecs::TimeRecord::RecordType);
    Add<Ecs::ScoreRecord>(all, "ScoreRecord")
        .With("Value", &Ecs::ScoreRecord::Value)
        .With("RecordType", &Ecs::ScoreRecord::RecordType);
    Add<Ecs::GamePlayerScore>(all, "GamePlayerScore")
        .With("PlayerIndex", &Ecs::GamePlayerScore::PlayerIndex)
        .With("Score", &Ecs::GamePlayerScore::Score);
    Add<Ecs::PlayerScore>(all, "PlayerScore")
        .With("Score", &Ecs::PlayerScore::Score)
        .With("Position", &Ecs::PlayerScore::Position)
        .With("Index", &Ecs::PlayerScore::Index);
    Add<Ecs::GameTeamScore>(all, "GameTeamScore").With("Scores", &Ecs::GameTeamScore::Scores);
    Add<Ecs::GameWinningScore>(all, "GameWinningScore").With("Value", &Ecs::GameWinningScore::Value);
    Add<Ecs::GoldenScore>(all, "GoldenScore");
    Add<Ecs::GameState>(all, "GameState")
        .With("Value", &Ecs::GameState::Value)
        .With("ElapsedTimeAfterLastStateChange", &Ecs::GameState::ElapsedTimeAfterLastStateChange);
    Add<Ecs::ServerTime>(all, "ServerTime").With("TimeSinceStart", &Ecs::ServerTime::TimeSinceStart);
    Add<Ecs::RoundRules>(all, "RoundRules")
        .With("TotalInGamePlayers", &Ecs::RoundRules::TotalInGamePlayers)
        .With("NumberOfPlayersToQualify", &Ecs::RoundRules::NumberOfPlayersToQualify)
        .With("IsFinalRound", &Ecs::RoundRules::IsFinalRound);
    Add<Ecs::Seed>(all, "Seed").With("Value", &Ecs::Seed::Value);
    Add<Ecs::EndgameCountdown>(all, "EndgameCountdown")
        .With("Countdown", &Ecs::EndgameCountdown::Countdown)
        .With("TotalTime", &Ecs::EndgameCountdown::TotalTime);
    Add<Ecs::VisibleTag>(all, "VisibleTag");
    Add<Ecs::QualificationProgress>(all, "QualificationProgress")
        .With("TotalToQualify", &Ecs::QualificationProgress::TotalToQualify)
        .With("Qualified", &Ecs::QualificationProgress::Qualified);
    Add<Ecs::EliminationProgress>(all, "EliminationProgress")
        .With("TotalToEliminated", &Ecs::EliminationProgress::TotalToEliminated)
        .With("Eliminated", &Ecs::EliminationProgress::Eliminated);
    Add<Ecs::Flag>(all, "Flag").With("Value", &Ecs::Flag::Value);
    Add<Ecs::Dizzy>(all, "Dizzy");
    Add<Ecs::Invincible>(all, "Invincible");
    Add<Ecs::PindoCategories>(all, "PindoCategories").With("Values", &Ecs::PindoCategories::Values);
    Add<Ecs::PindoCategoriesRemainingAnswers>(all, "PindoCategoriesRemainingAnswers")
        .With("Values", &Ecs::PindoCategoriesRemainingAnswers::Values);
    Add<Ecs::PindoLettersPool>(all, "PindoLettersPool").With("Pool", &Ecs::PindoLettersPool::Pool);
    Add<Ecs::JkpTagged>(all, "JkpTagged")
        .With("TaggedAnimationPlayed", &Ecs::JkpTagged::TaggedAnimationPlayed)
        .With("InEliminationArea", &Ecs::JkpTagged::InEliminationArea);
    Add<Ecs::Symbol>(all, "Symbol").With("Value", &Ecs::Symbol::Value);
    Add<Ecs::JkpTurn>(all, "JkpTurn")
        .With("TurnNumber", &Ecs::JkpTurn::TurnNumber)
        .With("Step", &Ecs::JkpTurn::Step)
        .With("StepRemainingTime", &Ecs::JkpTurn::StepRemainingTime)
        .With("StepTotalTime", &Ecs::JkpTurn::StepTotalTime);
    // With more than one member, each starts a line of its own on the page, here eleven of them.
    Add<Ecs::SupTurn>(all, "SupTurn")
        .With("TurnNumber", &Ecs::SupTurn::TurnNumber)
        .With("Step", &Ecs::SupTurn::Step)
        .With("StepTotalTime", &Ecs::SupTurn::StepTotalTime)
        .With("StepRemainingTime", &Ecs::SupTurn::StepRemainingTime)
        .With("Layout", &Ecs::SupTurn::Layout)
        .With("LayoutRotation", &Ecs::SupTurn::LayoutRotation)
        .With("DoorStates", &Ecs::SupTurn::DoorStates)
        .With("PortalStates", &Ecs::SupTurn::PortalStates)
        .With("CoinValues", &Ecs::SupTurn::CoinValues)
        .With("CoinStates", &Ecs::SupTurn::CoinStates)
        .With("CoinsVisibility", &Ecs::SupTurn::CoinsVisibility);
    Add<Ecs::SwsMonster>(all, "SwsMonster").With("Id", &Ecs::SwsMonster::Id).With("Alive", &Ecs::SwsMonster::Alive);
    // The three trivia components have similar fields under different names, Correct, IsCorrect
    // and CorrectAnswer, and the texts keep them apart in the same way.
    Add<Ecs::TrvTrivia>(all, "TrvTrivia")
        .With("Hint", &Ecs::TrvTrivia::Hint)
        .With("Doors", &Ecs::TrvTrivia::Doors)
        .With("Correct", &Ecs::TrvTrivia::Correct);
    Add<Ecs::TrcTrivia>(all, "TrcTrivia")
        .With("Affirmation", &Ecs::TrcTrivia::Affirmation)
        .With("IsCorrect", &Ecs::TrcTrivia::IsCorrect);
    Add<Ecs::CtvTrivia>(all, "CtvTrivia")
        .With("Affirmation", &Ecs::CtvTrivia::Affirmation)
        .With("Flags", &Ecs::CtvTrivia::Flags)
        .With("CorrectAnswer", &Ecs::CtvTrivia::CorrectAnswer);
    Add<Ecs::WlfBoard>(all, "WlfBoard")
        .With("Order", &Ecs::WlfBoard::Order)
        .With("Hint", &Ecs::WlfBoard::Hint)
        .With("Word", &Ecs::WlfBoard::Word);
    return all;
}

} // namespace

// Gives a description for any component, so callers need no check for null. The reference stays
// valid for the rest of the program, as both the table and the fallback are static.
const Type& DescriptionOf(const Realtime::BaseComponent& component)
{
    // Built on the first call and only read afterwards. The ability kinds are taken in at that
    // moment, so their table has to be complete by then.
    static const EcsTypes all = DescribeComponents();
    // Has a name but no members, so such a component still appears in the listing, as one line.
    static const Type unknown([](Type& type) { type.Name = "(not described)"; });
    // typeid of the reference gives the actual class of the component, not BaseComponent. The
    // match is exact: a class derived from a described one is not found under its base.
    const auto found = all.find(typeid(component));
    return found == all.end() ? unknown : found->second;
}

} // namespace Kwex::Valdor
