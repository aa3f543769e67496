/*
 * Writes the JSON texts that some events carry beside their plain parameters. Each small struct
 * holds the values for one kind of report, and its ToJson lists them as ExtraParams members. A
 * member's value is turned into JSON as the member is made, so ToJson of ExtraParams merely joins
 * finished pieces.
 */
#include "game/services/analytics/ExtraParams.h"

#include "engine/base/JsonText.h"
#include "engine/base/Lists.h"
#include "engine/base/Records.h"
#include "game/domain/abilities/PlayerAbilities.h"
#include "game/domain/player/Player.h"

namespace Kwex::Valdor {

namespace {

GameExtraParamsAbility Summary(const Ref<PlayerAbility>& ability)
{
    return {NameOf(ability->AbilityName), ability->Level};
}

std::optional<GameExtraParamsAbility> AbilityInSlot(const PlayerAbilities& abilities, std::size_t index)
{
    if (index >= abilities.Slots.size())
        return std::nullopt;
    const PlayerAbilitySlot& slot = *abilities.Slots[index];
    // A locked slot counts as empty even where it still names an ability.
    if (slot.Locked || slot.Ability == AbilityName::Unknown)
        return std::nullopt;
    // The slot holds just the ability's name, so the level has to come from the player's own list.
    const Ref<PlayerAbility>* const owned = FindBy(abilities.AbilityList, &PlayerAbility::AbilityName, slot.Ability);
    return owned ? std::optional(Summary(*owned)) : std::nullopt;
}

} // namespace

void ExtraParams::Member::Write(const Type& type, const void* value)
{
    WriteRecord(Json, type, value);
}

std::string ExtraParams::ToJson() const
{
    std::string json = "{";
    for (const Member& member : Members) {
        // One character means just the opening brace, so the first member gets no comma.
        if (json.size() > 1)
            json += ',';
        AppendJsonText(json, member.Name);
        json += ':';
        json += member.Json;
    }
    return json + "}";
}

NavScreenFriendsOpenedExtraParams::NavScreenFriendsOpenedExtraParams(int invitesReceived, bool friendsOnline)
    : HighlightTag(std::to_string(invitesReceived)), FriendsOnline(friendsOnline)
{
}

std::string NavScreenFriendsOpenedExtraParams::ToJson() const
{
    return ExtraParams{{"highlight_tag", HighlightTag}, {"friends_online", FriendsOnline}}.ToJson();
}

std::string NavScreenShopOpenedExtraParams::ToJson() const
{
    return ExtraParams{{"highlight_tag", HighlightTag}}.ToJson();
}

std::string ISectionCompletedExtraParams::ToJson() const
{
    return ExtraParams{{"trivia_used", TriviaUsed}}.ToJson();
}

void GameExtraParamsAbility::Describe(TypeBuilder<GameExtraParamsAbility>& type)
{
    type.Name("Kwex.Valdor.Service.Analytics.ExtraParams.Game.GameExtraParamsAbility");
    type.Member("skill_name", &GameExtraParamsAbility::AbilityName);
    type.Member("skill_level", &GameExtraParamsAbility::AbilityLevel);
}

GameExtraParams::GameExtraParams(const PlayerLocal& player, std::string specificGameParams)
    : SpecificGameParams(std::move(specificGameParams))
{
    // Without abilities both slots and the list stay empty, while the specific parameters are
    // kept.
    if (!player.Abilities)
        return;
    FirstSlot = AbilityInSlot(*player.Abilities, 0);
    SecondSlot = AbilityInSlot(*player.Abilities, 1);
    AllAbilities = Select(player.Abilities->AbilityList, Summary);
}

std::string GameExtraParams::ToJson() const
{
    ExtraParams object{{"skill_slot_1", FirstSlot}, {"skill_slot_2", SecondSlot}, {"all_skills", AllAbilities}};
    // The text is JSON already. Passed as the member's value it would be written as a quoted
    // string, so it replaces the placeholder's JSON afterwards: the default gives
    // "specific_game_params":null.
    object.Members.emplace_back("specific_game_params", "").Json = SpecificGameParams;
    return object.ToJson();
}

} // namespace Kwex::Valdor
