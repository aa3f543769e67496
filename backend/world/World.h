#pragma once

#include "backend/data/Content.h"
#include "backend/world/Player.h"

#include <deque>
#include <ranges>
#include <set>

namespace Kwex::Backend {

inline constexpr TimeSpan OneDay = TimeSpan::FromDays(1);
inline constexpr TimeSpan OneWeek = TimeSpan::FromDays(7);

/// The Monday at 00:00 UTC on or before a moment.
constexpr DateTime WeekOf(DateTime moment)
{
    return {moment.Ticks - moment.Ticks % OneWeek.Ticks};
}

/// Letters and digits that can't be mistaken for each other.
std::string RandomCode(int length);

struct ReportedEvent {
    Guid Player;
    std::string Date;
    std::string Name;
    std::string Parameters; ///< As JSON.
};

/// The players, each in a file of their own, and what they share: content, clock and address.
class World {
public:
    /// By player: what caused the change, or nothing where the game needn't hear of it.
    using Changes = std::map<Guid, std::optional<std::string>>;

    /// What switches have set in place of the content.
    struct Switches {
        std::map<Guid, std::vector<Prize>> NextGrants;
        std::string ImportantNews;
        std::optional<int> RankingSize;
        std::optional<Price> RankingPrice;
        DateTime RankingJoinLimit;
        DateTime RankingEnd;
    };

    World(const Backend::Content& content, std::filesystem::path folder);

    DateTime Now() const { return DateTime::SystemNow() + TimeAhead; }
    std::string PictureUrl(const std::string& name) const;
    std::string AvatarUrl(const std::string& avatar) const { return PictureUrl("avatar-" + avatar); }

    auto Players() { return std::views::values(ById); }
    Player* Find(const Guid& id);
    /// Nobody is found by an empty value.
    template <class Value>
    Player* FindWith(Value Player::* member, const Value& wanted)
    {
        for (Player& player : Players()) {
            if (player.*member == wanted && wanted != Value{})
                return &player;
        }
        return nullptr;
    }

    /// Without those whose files can't be read.
    std::vector<Guid> Present(std::vector<Guid> ids) const;

    /// The simulated players: those of people.json, its rivals, and whoever a switch has asked for.
    const std::vector<Companion>& Companions() const { return Simulated; }

    /// One more simulated player, offline and nobody's friend. They are the same ones, in the same order, at every start.
    Player& AddRival();

    Player& Register(const Guid& device);
    void Erase(Guid id);
    void Befriend(Player& one, Player& other);
    /// Starts the player's day and week anew when they are over.
    void CatchUp(Player& player);

    /// Whoever changes a player says so with one of these; `Commit` then writes the files. One that can't be written keeps
    /// nobody else from being stored, and is tried again by the next.
    void Changed(const Player& player, std::string source);
    void ChangedQuietly(const Player& player);
    Changes Commit();

    /// After a commit: what a call has changed of its player, and couldn't store, is as before again, and so are the friendships
    /// on the other side. Without a before, the player was only just registered, and goes. False where there is nothing of the
    /// kind.
    bool TakeBack(const Guid& id, const std::optional<Player>& before);

    const Backend::Content& Content;
    const Backend::Economy& Economy;
    std::string BaseUrl;
    TimeSpan TimeAhead;
    Switches Switched;
    std::deque<ReportedEvent> Events; ///< The latest, in the order they came; while the backend runs.

private:
    void Load(const std::filesystem::path& file);
    Player& AddCompanion(const Companion& companion);
    void IntroduceCompanions(Player& player);
    std::filesystem::path FileOf(const Guid& id) const;
    void Write(const Guid& id);

    std::filesystem::path Folder;
    std::map<Guid, Player> ById;
    std::set<Guid> Unreadable; ///< Whose files are left as they are.
    std::vector<Companion> Simulated;
    Changes Uncommitted;
    std::set<Guid> Unwritten; ///< Whose files a commit couldn't write.
};

} // namespace Kwex::Backend
