#pragma once

#include "tests/backend/ServerTest.h"

namespace Kwex::Backend {

/// A player's end of the hub.
struct Guest final : WebSocket {
    void Send(std::string text) override
    {
        text.pop_back();
        const Realtime::HubFrame frame = Realtime::HubFrame::Parse(text).value();
        WasPinged |= frame.Type == Realtime::HubFrameType::Ping;
        if (!frame.Target.empty()) {
            Heard[frame.Target].push_back(json::parse(frame.Arguments.at(0)));
            Order.emplace_back(frame.Target, Heard[frame.Target].back());
        }
    }
    void AwaitReceipt(std::function<void()> onReceipt) override { Receipts.push_back(std::move(onReceipt)); }
    void Close() override { Closed = true; }
    void Abort() override { Closed = true; }

    /// A real socket has answered all pings by then.
    void Say(const std::string& method, const json::object& message = {})
    {
        for (const auto& giveReceipt : std::exchange(Receipts, {}))
            giveReceipt();
        OnText(Realtime::HubFrame::Invocation(method, json::serialize(message)).ToText());
    }
    json::value Last(const std::string& name) { return Heard[name].empty() ? json::value() : Heard[name].back(); }
    json::value Party(const char* pointer) { return Last("PartyUpdate").at_pointer(pointer); }
    std::size_t Members() { return Party("/slots").as_array().size(); }

    json::value Join(const json::value& code)
    {
        Say("PartyPlayerJoin", {{"code", code}});
        return Last("PartyPlayerJoinResponse").at("status");
    }

    Player* Who = nullptr;
    std::map<std::string, std::vector<json::value>> Heard;
    std::vector<std::pair<std::string, json::value>> Order; ///< The same, as it came.
    std::vector<std::function<void()>> Receipts;            ///< Not given yet.
    bool WasPinged = false;
    bool Closed = false;
};

class HubTest : public ServerTest {
protected:
    std::shared_ptr<Guest> Connect(Player& player, const std::string& language = "en", const std::string& version = "1.0")
    {
        const auto guest = std::make_shared<Guest>();
        guest->Who = &player;
        Request request{"GET", "front"};
        request.Headers
            = {{"token", player.Token.ToString()}, {"lang", language}, {"appversion", version}, {"upgrade", "websocket"}};
        Running->Answer(request).OnUpgraded(guest);
        guest->OnText(Realtime::HubFrame::HandshakeRequest().ToText());
        return guest;
    }

    std::shared_ptr<Guest> Arrive()
    {
        const auto guest = Connect(NewPlayer());
        guest->Say("PartyUpdateRequest");
        return guest;
    }

    void RunUntil(const std::function<bool()>& holds)
    {
        while (!holds()) {
            Running->Loop.After(Milliseconds(1), [this] { Running->Loop.Stop(); });
            Running->Loop.Run();
        }
    }
};

} // namespace Kwex::Backend
