#pragma once

#include "backend/api/Fields.h"
#include "backend/net/Http.h"
#include "backend/world/World.h"

namespace Kwex::Backend {

/// One request, as the function that answers it sees it.
struct Call {
    Backend::World& World;
    const Backend::Economy& Economy;
    Backend::Fields Fields;
    std::string Language;     ///< One of those that the backend lists.
    Player* Caller = nullptr; ///< Null without a token that is known, until the call registers a player.
    Peer& From;
};

/// The JSON calls, by "controller/action". A call gives its record, or throws a `Refusal` before it changes anything.
class Api {
public:
    using OpenCall = json::value (*)(Call&);
    using PlayerCall = json::value (*)(Call&, Player&);

    explicit Api(Backend::World& world);

    /// For anyone.
    void Add(const std::string& name, OpenCall answer);
    /// For a known token only; anything else is an invalid player.
    void Add(const std::string& name, PlayerCall answer);

    /// In lower case, as for `Answer`.
    bool Has(const std::string& name) const { return Calls.contains(name); }

    struct Answered {
        Backend::Response Response;
        World::Changes Changes{};
    };

    /// Carries a call out and stores what it has changed, unless it is the repetition of one whose answer got lost. `name` is in
    /// lower case.
    Answered Answer(const std::string& name, const Request& request);

    static Response Envelope(Status status, json::value record = nullptr, const std::string& message = "");

private:
    Call Read(const Request& request);

    /// A call that has changed its player, and what it was answered.
    struct DoneCall {
        std::string Key;
        int Matches = 0;         ///< How many the player had played: each brings rewards that are asked for in the same words.
        World::Changes Others{}; ///< Whom it has changed besides. What they do next may undo it, so that it is wished anew.
        Backend::Response Response;
    };

    Backend::World& World;
    std::map<std::string, std::function<json::value(Call&)>> Calls;
    /// By player: the latest. With earlier ones, inviting, removing and inviting again could be taken for a repetition.
    std::map<Guid, DoneCall> Done;
};

// One for each file in calls/.
void AddAbilityCalls(Api& api);
void AddAccountCalls(Api& api);
void AddAnalyticsCalls(Api& api);
void AddConfigurationCalls(Api& api);
void AddFriendshipCalls(Api& api);
void AddModeCalls(Api& api);
void AddNewsCalls(Api& api);
void AddProfileCalls(Api& api);
void AddRankingCalls(Api& api);
void AddRewardCalls(Api& api);
void AddShopCalls(Api& api);

} // namespace Kwex::Backend
