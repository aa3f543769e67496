#pragma once

#include "backend/api/Api.h"
#include "backend/api/ResponseEncoder.h"
#include "backend/hub/PlayerPushes.h"
#include "backend/hub/Social.h"
#include "backend/match/Matchmaker.h"
#include "backend/site/Site.h"
#include "backend/switches/Faults.h"
#include "backend/switches/Traffic.h"

namespace Kwex::Backend {

/// Whether a player's push comes before or after the answer of the call that caused it. The game must cope with both.
enum class PushOrder { Mixed, Before, After };

/// The backend's parts, joined: everything but the listening sockets.
class Server {
public:
    Server(const std::filesystem::path& contentFolder, const std::filesystem::path& dataFolder);

    Response Answer(const Request& request);

    /// Stores what has changed, and pushes it at once.
    void Commit() { Publish(World.Commit()); }

    EventLoop Loop;
    const Backend::Content Content;
    Backend::World World;
    Backend::Hub Hub;
    Backend::Parties Parties;
    Backend::Social Social;
    PlayerPushes Pushes;
    Backend::Matches Matches;
    Backend::Matchmaker Matchmaker;
    Backend::Faults Faults;
    Backend::Traffic Traffic;
    PushOrder Order = PushOrder::Mixed;

private:
    Response Route(const std::string& path, const Request& request);
    Response AnswerCall(const std::string& name, const Request& request);
    void Publish(const World::Changes& changes);
    void BeginDays();

    Backend::Api Api;
    Backend::Site Site;
    ResponseEncoder Encoder;
    bool PushedFirst = false;
};

} // namespace Kwex::Backend
