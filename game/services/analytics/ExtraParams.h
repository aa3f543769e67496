#pragma once
#include "engine/base/Type.h"
#include "game/domain/Record.h"

#include <string>
#include <vector>

// What events carry as a JSON text in their parameter "extra_params".
namespace Kwex::Valdor {

class PlayerLocal;

/// A JSON object, in the order given: `ExtraParams{{"finish_time", 42}, {"medal_received", MedalType::Gold}}`.
class ExtraParams {
public:
    struct Member {
        /// An enumeration stands as its name; all else as WriteRecord writes it.
        template <class T>
        Member(std::string_view name, const T& value) : Name(name)
        {
            if constexpr (std::is_enum_v<T>)
                Write(NameOf(value));
            else if constexpr (std::is_convertible_v<T, std::string_view>)
                Write(std::string(value));
            else
                Write(value);
        }

        std::string Name;
        std::string Json;

    private:
        template <class T>
        void Write(const T& value)
        {
            Write(TypeOf<T>(), &value);
        }

        void Write(const Type& type, const void* value);
    };

    ExtraParams(std::initializer_list<Member> members) : Members(members) {}

    std::string ToJson() const;

    std::vector<Member> Members;
};

struct NavScreenFriendsOpenedExtraParams {
    NavScreenFriendsOpenedExtraParams(int invitesReceived, bool friendsOnline);

    std::string ToJson() const;

    std::string HighlightTag;
    bool FriendsOnline = false;
};

struct NavScreenShopOpenedExtraParams {
    std::string ToJson() const;

    std::string HighlightTag; // "None" or "Free"
};

struct ISectionCompletedExtraParams {
    std::string ToJson() const;

    std::string TriviaUsed;
};

struct TrSectionCompletedExtraParams : ISectionCompletedExtraParams {};
struct WlfSectionCompletedExtraParams : ISectionCompletedExtraParams {};

struct GameExtraParamsAbility {
    static void Describe(TypeBuilder<GameExtraParamsAbility>& type);

    std::string AbilityName;
    int AbilityLevel = 0;
};

/// The abilities with which a player goes into a match.
struct GameExtraParams {
    /// A slot that names an ability which the player lacks counts as empty.
    explicit GameExtraParams(const PlayerLocal& player, std::string specificGameParams = "null");

    std::string ToJson() const;

    std::optional<GameExtraParamsAbility> FirstSlot;
    std::optional<GameExtraParamsAbility> SecondSlot;
    std::vector<GameExtraParamsAbility> AllAbilities;
    std::string SpecificGameParams; // as JSON
};

} // namespace Kwex::Valdor
