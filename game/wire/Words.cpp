/*
 * Turns the backend's words into the domain's enumerations by looking them up in closed tables.
 * Each parser has its own constant table, searches it through FindWord, and falls back to that
 * enumeration's Unknown when nothing matches. An unlisted word therefore raises no error here, and
 * a caller that can't live with Unknown must test for it.
 */
#include "game/wire/Words.h"

#include "game/wire/Mapping.h"

namespace Kwex::Valdor::Wire {

SessionType ParseSessionType(std::string_view word)
{
    using enum SessionType;
    // The whole word has to match: "TriviaRun" gives Trv, while "TriviaRun2" gives Trvs.
    static constexpr Word<SessionType> Words[] = {
        {"WordLanesFall", Wlf},
        {"TriviaRun", Trv},
        {"SplitUp", Sup},
        {"WordLanesFallNight", Wlfn},
        {"JokenPega", Jkp},
        {"MovingWallsRemake", Mvw},
        {"PatternRun", Ptr},
        {"CaptureTheFlagRemake", Ctf2},
        {"SewerSurvival", Sws},
        {"TriviaRun2", Trvs},
        {"CampingRun", Cpr},
        {"PatternRunCamping", Ptrc},
        {"TruthCannon", Trc},
        {"MemoryDash", Mmd},
        {"CampingRunTrivia", Ctv},
        {"SnagTheFlagSub", Ctfs},
    };
    return FindWord(Words, word).value_or(Unknown);
}

Feature ParseFeature(std::string_view word)
{
    using enum Feature;
    static constexpr Word<Feature> Words[] = {{"Ranking", Ranking}, {"GameMode", GameMode}};
    return FindWord(Words, word).value_or(Unknown);
}

ModifierType ParseModifierType(std::string_view word)
{
    using enum ModifierType;
    // "AOERadius" is the one entry whose word differs from its enumerator; it gives Radius.
    static constexpr Word<ModifierType> Words[] = {
        {"CooldownToUse", CooldownToUse},
        {"Stun", Stun},
        {"Acceleration", Acceleration},
        {"Speed", Speed},
        {"DashDistance", DashDistance},
        {"LifeTime", LifeTime},
        {"AOERadius", Radius},
        {"KnockForce", KnockForce},
        {"Debuff", Debuff},
    };
    return FindWord(Words, word).value_or(Unknown);
}

RecordType ParseRecordType(std::string_view word)
{
    using enum RecordType;
    // "NoRecord" is a known answer and stays distinct from Unknown, which stands for a word
    // outside the table.
    static constexpr Word<RecordType> Words[] = {{"Weekly", Weekly}, {"All", AllTime}, {"NoRecord", NoRecord}};
    return FindWord(Words, word).value_or(Unknown);
}

RankingTheme ParseRankingTheme(std::string_view word)
{
    using enum RankingTheme;
    static constexpr Word<RankingTheme> Words[]
        = {{"Star", Star}, {"Moon", Moon}, {"Cloud", Cloud}, {"Doughnut", Donut}, {"Duck", Duck}};
    return FindWord(Words, word).value_or(Unknown);
}

SpinType ParseSpinType(std::string_view word)
{
    using enum SpinType;
    // These words share no spelling with the enumerators, so ParseNamed could not stand in for the
    // table.
    static constexpr Word<SpinType> Words[]
        = {{"daily_spin", FreeDailySpin}, {"spin_comum", CommonSpin}, {"spin_raro", RareSpin}, {"spin_epico", EpicSpin}};
    return FindWord(Words, word).value_or(Unknown);
}

} // namespace Kwex::Valdor::Wire
