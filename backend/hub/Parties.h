#pragma once

#include "backend/hub/Hub.h"

#include <list>
#include <set>

namespace Kwex::Backend {

struct Party {
    Guid Id;
    std::string Code;
    std::string Mode;
    std::vector<Guid> Members; ///< The first one leads.
    std::set<Guid> Ready;
    json::value ConnectionInfo; ///< Of its match's newest round; null outside a match.
    json::object LastUpdate;

    /// Only the end of its match ends this: any other state would abort the round of every member.
    bool IsInGame() const { return !ConnectionInfo.is_null(); }
    bool IsFindingMatch() const { return !IsInGame() && Ready.size() == Members.size(); }
    bool IsForming() const { return !IsInGame() && !IsFindingMatch(); }
};

/// Everyone is in a party, if only of one, from their first request on. Parties aren't stored: a restart parts them.
class Parties {
public:
    Parties(Backend::World& world, Backend::Hub& hub);

    Party* Find(const Guid& player);
    Party* FindById(const Guid& party) { return FindBy(All, &Party::Id, party); }
    Party& FindOrFound(const Guid& player);

    /// `answer` gets the status before anyone hears of the new party.
    void Join(const Guid& player, const std::string& code, const std::function<void(const char* status)>& answer);
    void Remove(const Guid& player);
    /// Into a party of their own, in the same mode: the screen of the match's result reads it there.
    void Leave(const Guid& player);
    void SetReady(const Guid& player, bool ready);
    void Kick(const Guid& player);
    /// After a match, nobody but the companions is ready.
    void Regroup(const Guid& player);
    /// Tells the player's party if its picture has changed: a look, a name, who is online.
    void Refresh(const Guid& player);

    // A party that has dissolved meanwhile is passed over.
    void EnterRound(const Guid& party, const json::object& connectionInfo);
    void LeaveMatch(const Guid& party);

    bool IsSimulated(const Guid& player) const;

    std::function<void(const Party&)> OnAnnounced;
    /// Before the player hears of their new party.
    std::function<void(const Guid& player)> OnLeavingMatch;

private:
    void AddMethods();
    void SetMode(const Guid& player, const std::string& mode);
    const char* JudgeJoin(const Guid& player, const Party* party);
    json::object Describe(const Party& party) const;
    void Announce(Party& party);

    Backend::World& World;
    Backend::Hub& Hub;
    std::list<Party> All;
};

} // namespace Kwex::Backend
