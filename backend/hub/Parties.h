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
    json::object LastUpdate;

    bool IsFindingMatch() const { return Ready.size() == Members.size(); }
};

/// Everyone is in a party, if only of one, from their first request on. Parties aren't stored: a restart parts them.
class Parties {
public:
    Parties(Backend::World& world, Backend::Hub& hub);

    Party* Find(const Guid& player);
    Party& FindOrFound(const Guid& player);

    /// `answer` gets the status before anyone hears of the new party.
    void Join(const Guid& player, const std::string& code, const std::function<void(const char* status)>& answer);
    void Remove(const Guid& player);
    void SetReady(const Guid& player, bool ready);
    void Kick(const Guid& player);
    /// After a match, nobody but the companions is ready.
    void Regroup(const Guid& player);
    /// Tells the player's party if its picture has changed: a look, a name, who is online.
    void Refresh(const Guid& player);

private:
    void AddMethods();
    void SetMode(const Guid& player, const std::string& mode);
    const char* JudgeJoin(const Guid& player, const Party* party) const;
    bool IsSimulated(const Guid& player) const;
    json::object Describe(const Party& party) const;
    void Announce(Party& party);

    Backend::World& World;
    Backend::Hub& Hub;
    std::list<Party> All;
};

} // namespace Kwex::Backend
