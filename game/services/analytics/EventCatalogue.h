/*
 * Turns a report's plain arguments into the key and value pairs that the hub takes, with the
 * checking done at compile time. A Declaration holds an event's name, its sinks and a tuple of
 * parameter kinds, and Fill pairs that tuple with the caller's values by position. Each kind's Of
 * decides which argument types it takes. The events themselves come from the list included at the
 * end, through a macro that lives just for that include.
 */
#pragma once
#include "framework/analytics/AnalyticsEvent.h"
#include "framework/utilities/TextForms.h"
#include "game/domain/Record.h"

#include <tuple>

/// Each event is a constant whose type knows its parameters, so a report with a value too few, or of the wrong kind, doesn't
/// compile.
namespace Kwex::Valdor::Events {

using Value = Tamber::AnalyticsEventParameterValue;

enum class Sinks { Bi, AppsFlyer, Both };

// The kinds of parameter: each has a key, and says how its value travels.
struct Text {
    static Value Of(std::string text) { return text; }

    template <class Enumeration>
        requires std::is_enum_v<Enumeration>
    static Value Of(Enumeration value)
    {
        // The member's name travels rather than its number, so reordering an enumeration doesn't
        // alter the reports.
        return NameOf(value);
    }

    const char* Key;
};

struct Int {
    // Exactly int matches, so this overload never converts a bool or a float in silence.
    static Value Of(std::same_as<int> auto number) { return number; }

    /// Its whole seconds.
    static Value Of(TimeSpan span) { return span.Ticks / TimeSpan::TicksPerSecond; }

    const char* Key;
};

struct Id {
    static Value Of(Guid id) { return id.ToString(); }

    const char* Key;
};

struct Flag {
    // Exactly bool, since a pointer or a number would otherwise convert to true without a word.
    static Value Of(std::same_as<bool> auto flag) { return std::string(Tamber::FlagText(flag)); }

    const char* Key;
};

/// As a text, with its fraction.
struct Milliseconds {
    static Value Of(TimeSpan span) { return *Value(span.TotalMilliseconds()).Value; }

    const char* Key;
};

template <class... Kinds>
struct Declaration {
    constexpr Declaration(const char* name, Sinks sinks, Kinds... parameters) : Name(name), To(sinks), Parameters(parameters...)
    {
    }

    template <class... Values>
    Tamber::AnalyticsParameters Fill(const Values&... values) const
    {
        Tamber::AnalyticsParameters filled;
        filled.reserve(sizeof...(Kinds) + 1); // the hub adds the session
        // The fold walks kinds and values side by side, so their counts must match and the
        // caller's order must be the declaration's: a Declaration<Id, Int> built from PartyId and
        // Amount stores the first value under party_id and the second under amount.
        std::apply([&](const Kinds&... kinds) { (filled.emplace_back(kinds.Key, Kinds::Of(values)), ...); }, Parameters);
        return filled;
    }

    const char* Name;
    Sinks To;
    std::tuple<Kinds...> Parameters;
};

// The parameters that several events share.
inline constexpr Flag Accepted{"answer_accepted"};
inline constexpr Int Amount{"amount"};
inline constexpr Text Answer{"answer_given"};
inline constexpr Text ConnectionName{"service_connection_name"};
inline constexpr Text Currency{"currency_type"};
inline constexpr Int Elapsed{"game_time_elapsed"};
inline constexpr Text EventId{"event_id"};
inline constexpr Text Extra{"extra_params"};
inline constexpr Text FailReason{"fail_reason"};
inline constexpr Id GameId{"game_id"};
inline constexpr Text GameMode{"game_mode"};
inline constexpr Text ItemId{"item_id"};
inline constexpr Text ItemKind{"item_type"};
inline constexpr Id LeaderId{"party_leader_id"};
inline constexpr Text Letter{"initial_letter"};
inline constexpr Text Mechanic{"eliminate_mechanic"};
inline constexpr Text Minigame{"minigame_id"};
inline constexpr Text NewValue{"new_value"};
inline constexpr Text OldValue{"old_value"};
inline constexpr Id PartyId{"party_id"};
inline constexpr Int PartySize{"party_size"};
inline constexpr Id PlayerId{"player_id"};
inline constexpr Text PreviousScreen{"previous_screen"};
inline constexpr Text Quality{"graphic_quality"};
inline constexpr Id RoundId{"round_id"};
inline constexpr Int RoundNumber{"round_number"};
inline constexpr Int Section{"section_number"};
inline constexpr Text SkinColorId{"skin_color_id"};
inline constexpr Text SkinId{"skin_id"};
inline constexpr Text SourceElement{"source_element"};
inline constexpr Flag Spectating{"spectating"};
inline constexpr Text Trivia{"trivia_used"};

// The name serves as both constant and text, and the first argument after it is the sink: (x, Bi,
// Amount) becomes Declaration x{"x", Sinks::Bi, Amount}, from which the compiler deduces
// Declaration<Int>.
#define ANALYTICS_EVENT(name, ...) inline constexpr Declaration name{#name, Sinks::__VA_ARGS__};
#include "game/services/analytics/EventCatalogue.inc"
#undef ANALYTICS_EVENT

} // namespace Kwex::Valdor::Events
