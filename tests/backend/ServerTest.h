#pragma once

#include "backend/Server.h"
#include "backend/switches/Switchboard.h"
#include "engine/base/Files.h"

#include <gtest/gtest.h>

namespace Kwex::Backend {

/// The backend without its sockets, on the shipped content.
class ServerTest : public testing::Test {
protected:
    ServerTest()
    {
        Restart();
        // Early on a Tuesday, so that no day or week ends while a test runs.
        Running->World.TimeAhead = WeekOf(DateTime::SystemNow()) + OneWeek + OneDay - DateTime::SystemNow();
    }

    void Restart()
    {
        Running.reset();
        Running.emplace(Orbis::FindProgramHome() / "content/backend", Folder.Path());
        Running->World.BaseUrl = "https://backend";
        Control("fault * encoding plain");
    }

    std::string Control(const std::string& line) { return RunSwitch(*Running, line); }

    json::value Envelope(const std::string& call, const json::object& fields)
    {
        return json::parse(Running->Answer({"POST", "api/" + call, {}, Headers, json::serialize(fields), Connection}).Body);
    }

    /// The record of a call that must succeed.
    json::value Ask(const Player& player, const std::string& call, json::object fields = {})
    {
        fields["token"] = player.Token.ToString();
        const json::value envelope = Envelope(call, fields);
        EXPECT_EQ(envelope.at("Ok"), true) << call;
        return envelope.at("Record");
    }

    /// Whether the call is refused and leaves the player as they were.
    bool IsRefused(const Player& player, const std::string& call, json::object fields = {})
    {
        const json::value before = ToJson(player);
        fields["token"] = player.Token.ToString();
        return Envelope(call, fields).at("Status") == 4 && ToJson(player) == before;
    }

    Player& NewPlayer()
    {
        const json::value id = Envelope("player/register", {{"deviceId", Guid::New().ToString()}}).at("Record").at("Id");
        return *Running->World.Find(*Guid::Parse(id.as_string()));
    }

    const Economy& Rules() const { return Running->World.Economy; }

    Orbis::TemporaryFolder Folder;
    std::optional<Server> Running;
    std::map<std::string, std::string> Headers; ///< Of all calls; names in lower case.
    std::shared_ptr<Peer> Connection = std::make_shared<Peer>(Peer{.IsLoopback = true});
};

} // namespace Kwex::Backend
