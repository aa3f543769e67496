#include "backend/api/Api.h"

namespace Kwex::Backend {

namespace {

json::object Describe(const Economy& economy, const Ability& ability)
{
    json::array modifiers;
    json::array levelCards;
    int level = 0;
    for (const LevelUp& step : economy.LevelsOf(ability.Name)) {
        levelCards.push_back(json::object{{"LevelNumber", level}, {"Cost", step.Coins}, {"CardToNextLevel", step.Cards}});
        for (const Modifier& modifier : ability.Modifiers) {
            const double value = std::round((modifier.First + modifier.Step * level) * 1000) / 1000;
            modifiers.push_back(json::object{{"ModifierType", modifier.Type}, {"Value", value}, {"LevelNumber", level + 1}});
        }
        ++level;
    }
    return {
        {"Enabled", true},
        {"AbilityCard", ability.Name},
        {"Rarity", ability.Rarity},
        {"AbilityType", ability.Active ? "Active" : "Passive"},
        {"Modifiers", modifiers},
        {"LevelCards", levelCards},
    };
}

const Ability& Requested(Call& call)
{
    if (const Ability* const ability = FindBy(call.Economy.Abilities, &Ability::Name, call.Fields.Text("ability")))
        return *ability;
    throw Refusal("There is no such ability.");
}

json::value List(Call& call, Player&)
{
    return {
        {"GlobalCooldown", call.Economy.AbilityCooldown.ToString()},
        {"Abilities", ArrayOf(call.Economy.Abilities, [&](const Ability& ability) { return Describe(call.Economy, ability); })},
    };
}

json::value RaiseLevel(Call& call, Player& player)
{
    const std::string& name = Requested(call).Name;
    const std::vector<LevelUp>& levels = call.Economy.LevelsOf(name);
    const OwnedAbility owned = player.Owned(name);
    if (owned.Level >= std::ssize(levels))
        throw Refusal("The ability is at its last level.");
    const LevelUp& step = levels.at(owned.Level);
    if (owned.Cards < step.Cards || !player.Pay({.Coins = step.Coins}))
        return json::object{{"State", "NotEnoughCurrency"}};
    player.Abilities[name] = {.Level = owned.Level + 1, .Cards = owned.Cards - step.Cards};
    call.World.Changed(player, "level_up");
    return json::object{{"State", "Success"}};
}

json::value Equip(Call& call, Player& player)
{
    const Ability& ability = Requested(call);
    const int slot = call.Fields.Number("slot");
    if (!ability.Active || player.Owned(ability.Name).Level < 1)
        throw Refusal("Only an active ability that the player owns can be equipped.");
    if (slot != 1 && (slot != 2 || !player.SecondSlotOpen))
        throw Refusal("The player has no such slot.");
    std::string& chosen = slot == 1 ? player.FirstSlot : player.SecondSlot;
    std::string& other = slot == 1 ? player.SecondSlot : player.FirstSlot;
    if (other == ability.Name)
        other = chosen;
    chosen = ability.Name;
    call.World.Changed(player, "equip");
    return nullptr;
}

template <bool Open>
json::value SetSecondSlot(Call& call, Player& player)
{
    player.SecondSlotOpen = Open;
    if (!Open)
        player.SecondSlot.clear();
    call.World.Changed(player, "debug");
    return nullptr;
}

json::value GiveCards(Call& call, Player& player)
{
    constexpr int MostCards = 1'000'000;
    const std::string& name = Requested(call).Name;
    const OwnedAbility owned = player.Owned(name);
    const int quantity = call.Fields.Number("quantity");
    if (quantity < 0 || quantity > MostCards - owned.Cards)
        throw Refusal("That is no number of cards to give.");
    player.Abilities[name] = {.Level = owned.Level, .Cards = owned.Cards + quantity};
    call.World.Changed(player, "debug");
    return nullptr;
}

json::value SetLevel(Call& call, Player& player)
{
    const std::string& name = Requested(call).Name;
    const int level = call.Fields.Number("level");
    if (level < 0 || level > std::ssize(call.Economy.LevelsOf(name)))
        throw Refusal("The ability has no such level.");
    player.Abilities[name] = {.Level = level, .Cards = player.Owned(name).Cards};
    for (std::string* const slot : {&player.FirstSlot, &player.SecondSlot})
        if (level == 0 && *slot == name)
            slot->clear(); // what isn't owned can't be equipped
    call.World.Changed(player, "debug");
    return nullptr;
}

/// The developers' cheats are not for the other players of a LAN.
template <Api::PlayerCall Answer>
json::value OnLoopbackOnly(Call& call, Player& player)
{
    if (!call.From.IsLoopback)
        throw Refusal("Only a caller on this machine may cheat.");
    return Answer(call, player);
}

} // namespace

void AddAbilityCalls(Api& api)
{
    api.Add("ability/list", List);
    api.Add("ability/levelup", RaiseLevel);
    api.Add("ability/equip", Equip);
    api.Add("ability/unlocksecondslot", OnLoopbackOnly<SetSecondSlot<true>>);
    api.Add("ability/locksecondslot", OnLoopbackOnly<SetSecondSlot<false>>);
    api.Add("ability/givemecards", OnLoopbackOnly<GiveCards>);
    api.Add("ability/setlevel", OnLoopbackOnly<SetLevel>);
}

} // namespace Kwex::Backend
