/*
 * Turns one datagram into a ClientMessage by reading the header, then the channel byte, then a
 * session or game body. The fields are read strictly in wire order, so even a value nobody needs
 * has to be consumed to reach the next. Body readers throw on what they can't accept, and Read
 * turns Orbis errors into an empty result, so a caller gets a complete message or nothing.
 */
#include "backend/match/wire/ClientMessage.h"

#include "engine/base/Errors.h"
#include "engine/base/Lists.h"

namespace Kwex::Backend {

namespace {

using Realtime::FieldReader;
using Realtime::PacketType;
using MessageBody = decltype(ClientMessage::Body);

template <std::size_t Count>
void ReadInto(FieldReader& fields, std::array<std::uint8_t, Count>& bytes)
{
    std::ranges::copy(fields.ReadBytes(Count), bytes.begin());
}

MessageBody ReadSessionBody(FieldReader& fields)
{
    switch (SessionCode{fields.ReadByte()}) {
    case SessionCode::JoinRequest:
        return Said::Join{fields.ReadGuid()};
    case SessionCode::PingResponse:
        fields.ReadLong(); // our own time, echoed
        return Said::PingReply{fields.ReadLong()};
    default:
        throw Orbis::FormatError("No client sends this session message.");
    }
}

Movement ReadMovement(FieldReader& fields)
{
    Movement movement;
    ReadInto(fields, movement.Position);
    ReadInto(fields, movement.Velocity);
    movement.Heading = fields.ReadByte();
    movement.AnimationFlags = fields.ReadUShort();
    movement.VfxFlags = fields.ReadULong();
    fields.ReadBytes(3); // the client's version, which stands still while it spectates, and two spare bytes
    return movement;
}

MessageBody ReadGameBody(FieldReader& fields, bool isReliable)
{
    // Only an unreliable packet carries this number ahead of its code. It is kept for frames
    // alone, but must be read for the others too, or its first byte would be taken for the code.
    const std::uint16_t number = isReliable ? 0 : fields.ReadUShort();
    const OutputCode code{fields.ReadByte()};
    // A reliable frame falls through to the ability lookup, matches no kind there and is refused.
    if (code == OutputCode::MovementFrame && !isReliable)
        return Said::Frame{number, ReadMovement(fields)};
    if (code == OutputCode::Command) {
        const auto toCommand = [](std::uint8_t each) { return GameCommand{CommandCode{each}}; };
        return Said::Commands{Orbis::Select(fields.ReadByteList(), toCommand)};
    }
    if (code == OutputCode::CommandWithByte || code == OutputCode::CommandWithByteAndText) {
        // Braces evaluate from left to right, so the code is read before the value; a call with
        // parentheses would not promise that order.
        GameCommand command{CommandCode{fields.ReadByte()}, fields.ReadByte()};
        if (code == OutputCode::CommandWithByteAndText)
            command.Text = fields.ReadString();
        return Said::Commands{{command}};
    }
    if (code == OutputCode::DestroyEntity)
        return Said::DestroyEntity{fields.ReadUInt()};
    Said::CreateAbility ability{Orbis::FindBy(AbilityKinds, &AbilityKind::Request, code)};
    if (!ability.Kind)
        throw Orbis::FormatError("No client sends this game packet.");
    ReadInto(fields, ability.Position);
    return ability;
}

} // namespace

std::optional<ClientMessage> ClientMessage::Read(Realtime::ByteView datagram)
{
    try {
        FieldReader fields(datagram);
        const auto header = Realtime::DatagramHeader::Read(fields);
        if (header.Type == PacketType::Unknown)
            return std::nullopt;
        // An acknowledgement is complete with its header, so this must return before a channel
        // byte is read.
        if (header.Type == PacketType::Ack)
            return ClientMessage{.Body = Said::Acknowledgement{header.ReliableId}};

        ClientMessage message;
        // Set before the body is read: whether it has a value tells ReadGameBody if a packet
        // number follows.
        if (header.Type == PacketType::Reliable)
            message.ReliableId = header.ReliableId;
        const Channel channel{fields.ReadByte()};
        if (channel == Channel::Session) {
            message.Body = ReadSessionBody(fields);
        } else if (channel == Channel::Game) {
            message.Speaker = fields.ReadUInt();
            message.Body = ReadGameBody(fields, message.ReliableId.has_value());
        } else {
            return std::nullopt;
        }
        return message;
    } catch (const Orbis::Error&) {
        return std::nullopt;
    }
}

} // namespace Kwex::Backend
