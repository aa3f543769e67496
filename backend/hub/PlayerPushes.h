#pragma once

#include "backend/hub/Hub.h"

namespace Kwex::Backend {

/// Keeps each connection's picture of its player current, through "PlayerInfoNotification".
class PlayerPushes {
public:
    PlayerPushes(EventLoop& loop, Backend::World& world, Backend::Hub& hub);

    void Welcome(const Backend::Hub::Connection& connection);

    /// Pushes the parts that differ from what each connection knows, and always the bank. They are gathered only now, so a
    /// push that was held back never brings an older state than one that overtook it.
    void PushChanges(const Player& player, const std::string& source);

private:
    void Introduce(HubConnection& connection);
    void RepeatUntilHeard(const std::weak_ptr<HubConnection>& weak);

    EventLoop& Loop;
    Backend::World& World;
    Backend::Hub& Hub;
};

} // namespace Kwex::Backend
