/*
 * Sends the game's commands and the pawns' movement through the output provider. A command is
 * wrapped with its code and handed over reliably within the call, while movement waits for Update,
 * which asks each pawn's inputs for a fresh frame and sends it unreliably. Update takes the local
 * player first and then the bots, and the frames of one tick share a packet number. Qualify and
 * Eliminate are also remembered, so that RepeatVerdicts can say them again after a break.
 */
#include "game/session/output/ServerOutputSystem.h"

#include "engine/base/Checked.h"
#include "engine/base/Lists.h"
#include "engine/base/Require.h"
#include "framework/logging/Log.h"
#include "framework/utilities/IsDestroyed.h"
#include "game/session/Quantizing.h"
#include "game/session/components/AbilityComponents.h"
#include "game/session/components/PlayerComponents.h"
#include "game/session/input/ServerInputSystem.h"
#include "game/session/output/IEcsLocalPlayerInputs.h"
#include "game/session/output/IOutputProvider.h"
#include "game/session/output/OutputData.h"

#include <fmt/format.h>

namespace Kwex::Valdor {

using OutputCode = ServerOutputSerializationCode;

ServerOutputSystem::ServerOutputSystem(Ref<IOutputProvider> outputProvider, Ref<ServerInputSystem> inputSystem)
    : OutputProvider(std::move(outputProvider)), InputSystem(std::move(inputSystem))
{
    // Stays off until the player's inputs are set or the player is declared a spectator. Adding a
    // bot doesn't switch it on.
    Enabled = false;
}

void ServerOutputSystem::SetEcsLocalPlayerInputs(Ref<IEcsLocalPlayerInputs> inputs)
{
    EcsLocalPlayerInputs = std::move(inputs);
    Enabled = true;
}

void ServerOutputSystem::AddBot(std::uint32_t serverId, Ref<IEcsLocalPlayerInputs> inputs)
{
    // emplace leaves an existing entry as it is, so a second call for the same id throws and the
    // first inputs go on being reported.
    if (!Bots.emplace(serverId, std::move(inputs)).second)
        throw ArgumentError(fmt::format("The bot {} is reported already.", serverId));
}

// Lets go of the pawns alone: Enabled, the verdicts and both counters stay as they are, and Update
// then has no frames to send.
void ServerOutputSystem::ForgetPawns()
{
    EcsLocalPlayerInputs = nullptr;
    DropAll(Bots);
}

void ServerOutputSystem::RepeatVerdicts()
{
    // The list is emptied before the loop because SendCommand appends to it again, which could
    // invalidate the iterators of a loop over the member itself. Afterwards it holds the same
    // verdicts in the same order, ready for another repeat.
    for (const auto& [serverId, command] : std::exchange(Verdicts, {}))
        SendCommand(command, serverId);
}

void ServerOutputSystem::SendCommand(CommandType command, std::uint32_t serverId)
{
    // A verdict is noted once for each pair of server id and command, at its first sending. Saying
    // it again still sends it, but neither adds an entry nor changes the order.
    if (const std::pair verdict(serverId, command);
        (command == CommandType::Qualify || command == CommandType::Eliminate) && !Contains(Verdicts, verdict))
        Verdicts.push_back(verdict);
    // The body refers to this call's arguments and doesn't copy them, so the packet has to be
    // written before the call returns. The same holds for the other commands below.
    const auto body = [&](FieldWriter& writer) { writer.WriteByteList(std::array{static_cast<std::uint8_t>(command)}); };
    OutputProvider->SendGamePacketReliably(CommandOutputData(OutputCode::Command, body), serverId);
}

void ServerOutputSystem::SendCommand(CommandType command, std::uint8_t value, std::uint32_t serverId)
{
    const auto body = [&](FieldWriter& writer) { writer.WriteBytes(std::array{static_cast<std::uint8_t>(command), value}); };
    OutputProvider->SendGamePacketReliably(CommandOutputData(OutputCode::CommandWithByteValue, body), serverId);
}

void ServerOutputSystem::SendCommand(CommandType command, std::uint8_t byteValue, std::string text, std::uint32_t serverId)
{
    const auto body = [&](FieldWriter& writer) {
        writer.WriteBytes(std::array{static_cast<std::uint8_t>(command), byteValue});
        writer.WriteString(text);
    };
    OutputProvider->SendGamePacketReliably(CommandOutputData(OutputCode::CommandWithByteAndStringValue, body), serverId);
}

void ServerOutputSystem::SendCreateAbilityCommand(AbilityName abilityName, Vector3 position, std::uint32_t playerServerId)
{
    // The table of ability kinds supplies the message's code, so the position is all that the body
    // has to write. An ability without an entry throws before anything is sent.
    const Ecs::AbilityKind* const kind = FindBy(Ecs::AbilityKinds, &Ecs::AbilityKind::AbilityName, abilityName);
    if (!kind)
        Require::ThrowOutOfRange("abilityName");
    const auto body = [&](FieldWriter& writer) { Quantized::Position.Write(writer, position); };
    OutputProvider->SendGamePacketReliably(CommandOutputData(kind->CreationCode, body), playerServerId);
}

void ServerOutputSystem::SendDestroyEntity(std::uint32_t entityServerId, std::uint32_t serverId)
{
    const auto body = [&](FieldWriter& writer) { writer.WriteUInt(entityServerId); };
    OutputProvider->SendGamePacketReliably(CommandOutputData(OutputCode::CommandDestroyEntity, body), serverId);
}

void ServerOutputSystem::Update(TimeSpan)
{
    if (EcsLocalPlayerInputs) {
        const std::optional<std::uint32_t> playerId = InputSystem->PlayerEntityId();
        // Goes up once per tick while the local player has inputs, and the bots' frames carry it
        // too. After 255 it begins again at 0.
        Version++;
        if (!playerId)
            throw InvalidOperationError("The server hasn't named the local player's entity yet.");
        SendFrame(EcsLocalPlayerInputs, *playerId);
    }
    if (IsAnyPlayerDrivenElsewhere()) // or nobody would look at the bots' frames
        for (const auto& [serverId, inputs] : Bots)
            SendFrame(inputs, serverId);
    // Raised after the last frame, so that the player and the bots of one tick carry the same
    // number. It wraps from 65535 to 0.
    UpdateCounter++;
}

bool ServerOutputSystem::IsAnyPlayerDrivenElsewhere() const
{
    // A player with neither tag is driven by another client. With just the local player and local
    // bots in the round, the bots' frames are left out.
    return std::ranges::any_of(Registry().ComponentsOfType<Ecs::PlayerTag>(), [](const Ecs::PlayerTag& player) {
        return !player.HasComponent<Ecs::LocalBotTag>() && !player.HasComponent<Ecs::LocalPlayerTag>();
    });
}

// Inputs whose object is destroyed are passed over, since their entry may outlast the pawn. A
// frame out of range is dropped whole, and the log names each server id just once: ids are not
// taken out of ReportedOutOfRange here, so a pawn that returns and leaves the range again is
// skipped without a new entry.
void ServerOutputSystem::SendFrame(const Ref<IEcsLocalPlayerInputs>& inputs, std::uint32_t serverId)
{
    if (Tamber::IsDestroyed(inputs))
        return;
    PlayerMovementFrameOutputData frame;
    frame.PacketNumber = UpdateCounter;
    frame.Position = inputs->GetLocalPlayerPosition();
    frame.AnimationFlags = inputs->GetLocalPlayerAnimationFlags();
    frame.VfxTypeFlags = inputs->GetLocalPlayerVfxFlags();
    frame.Heading = inputs->GetLocalPlayerHeading();
    frame.Velocity = inputs->GetLocalPlayerVelocity();
    frame.Version = Version;

    // One pawn in a long fall must not silence those after it.
    if (frame.CanBeSent())
        OutputProvider->SendGamePacket(frame, serverId);
    else if (ReportedOutOfRange.insert(serverId).second)
        Tamber::Log::I(
            this, fmt::format("The pawn {} is outside the quantised ranges: its frames are skipped meanwhile.", serverId));
}

} // namespace Kwex::Valdor
