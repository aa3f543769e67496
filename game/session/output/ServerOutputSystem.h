#pragma once
#include "game/session/Words.h"
#include "game/session/output/IServerOutputSystem.h"
#include "realtime/entities/BaseSystem.h"

#include <map>
#include <set>

namespace Kwex::Valdor {

class IOutputProvider;
class ServerInputSystem;

/// The last system of each tick.
class ServerOutputSystem final : public BaseSystem, public IServerOutputSystem {
public:
    ServerOutputSystem(Ref<IOutputProvider> outputProvider, Ref<ServerInputSystem> inputSystem);

    void SetEcsLocalPlayerInputs(Ref<IEcsLocalPlayerInputs> inputs) override;
    void SetLocalPlayerSpectator() override { Enabled = true; }
    void AddBot(std::uint32_t serverId, Ref<IEcsLocalPlayerInputs> inputs) override;
    void RemoveBot(std::uint32_t serverId) override { Bots.erase(serverId); }
    void SendCommand(CommandType command, std::uint32_t serverId) override;
    void SendCommand(CommandType command, std::uint8_t value, std::uint32_t serverId) override;
    void SendCommand(CommandType command, std::uint8_t byteValue, std::string text, std::uint32_t serverId) override;
    void SendCreateAbilityCommand(AbilityName abilityName, Vector3 position, std::uint32_t playerServerId) override;
    void SendDestroyEntity(std::uint32_t entityServerId, std::uint32_t serverId) override;

    /// After a break, a long one of which swallows what was said in it: nobody runs through the goal or falls out twice.
    void RepeatVerdicts();

    /// At the round's end: pawns hold this system, so it must not hold them for ever.
    void ForgetPawns();

    void Update(TimeSpan dt) override;

private:
    bool IsAnyPlayerDrivenElsewhere() const;
    void SendFrame(const Ref<IEcsLocalPlayerInputs>& inputs, std::uint32_t serverId);

    Ref<IOutputProvider> OutputProvider;
    Ref<ServerInputSystem> InputSystem;
    Ref<IEcsLocalPlayerInputs> EcsLocalPlayerInputs;
    std::map<std::uint32_t, Ref<IEcsLocalPlayerInputs>> Bots;
    std::vector<std::pair<std::uint32_t, CommandType>> Verdicts; // said so far, by server id: in a race the order counts
    std::set<std::uint32_t> ReportedOutOfRange;
    std::uint16_t UpdateCounter = 0;
    std::uint8_t Version = 0;
};

} // namespace Kwex::Valdor
