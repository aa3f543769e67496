#pragma once
#include "game/session/systems/IOrbisSyncSystem.h"

namespace Kwex::Valdor {

class ServerInputSystem;

/// Entity by entity; then it destroys those that the server has marked.
class OrbisSyncSystem final : public IOrbisSyncSystem {
public:
    explicit OrbisSyncSystem(Ref<ServerInputSystem> inputSystem) : InputSystem(std::move(inputSystem)) {}

    void Update(TimeSpan dt) override;

private:
    Ref<ServerInputSystem> InputSystem;
};

/// One call a tick. It destroys nothing: the scene looks for the Destroy command itself.
class SingleOrbisSyncSystem final : public IOrbisSyncSystem {
public:
    void Update(TimeSpan dt) override;
};

} // namespace Kwex::Valdor
