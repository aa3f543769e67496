#pragma once

#include "backend/world/World.h"

namespace Kwex::Backend {

/// The names under which the game redeems what an advert earned.
namespace Placement {
inline const std::string DailySpin = "daily_spin";
inline const std::string CloudDrop = "cloud_drop";
inline const std::string MultiplyMatch = "match_multiplied";
inline const std::string MultiplySpin = "daily_spin_multiplied";
inline const std::string MultiplyRoad = "road_multiplied";
} // namespace Placement

/// Gives things to a player, and keeps the list of them that the game reveals. The game shows either containers (chests,
/// cloud drops) or plain things from one grant, so don't mix the two.
class Grant {
public:
    Grant(World& world, Player& player, std::string source, std::string language = "en");

    /// Where the switch `next-grant` has named others for this player, those are given instead.
    Grant& Add(const Prize& prize);
    /// Moves the daily medal bar on, with the cloud drops that it passes. Gives the milestones gained.
    int AdvanceMedalBar(int medals);
    /// Lets an advert of this placement multiply the coins and gems given so far.
    void OfferMultiplying(const std::string& placement);

    /// The coins given instead of cards that the player can no longer use.
    int ConvertedCoins() const { return Converted; }
    const json::array& CloudDrops() const { return Drops; }
    json::object ToGameContent() const;

private:
    void Give(const Prize& prize);
    json::object GiveChest(const Chest& chest);
    json::object GiveCurrency(int coins, int gems);
    json::object GiveCards(const std::string& ability, int amount);
    json::object GiveSkin(const Skin& skin);
    json::object GiveSpin(const std::string& name);
    json::object GiveCloudDrop(const std::string& rarity);
    Prize DrawFromCloud(const std::string& rarity) const;
    int CoinsInsteadOf(const std::string& ability, int amount) const;
    const std::string& AnyAbility(const std::string& rarity) const;

    const Backend::Economy& Economy;
    Player& Receiver;
    std::map<Guid, std::vector<Prize>>& NextGrants;
    std::string Language;
    json::array Skins, Currencies, Cards, Features, Spins, Drops, Chests;
    bool OpenedSlot = false;
    Prize Currency;
    int Converted = 0;
};

} // namespace Kwex::Backend
