#pragma once

#include "backend/match/Round.h"
#include "backend/match/wire/EntityWriter.h"

namespace Kwex::Backend {

using Payload = std::vector<std::uint8_t>;

/// Puts a round into the words of the wire.
class RoundWriter {
public:
    explicit RoundWriter(const Backend::Round& round) : Round(round) {}

    /// The payloads of reliable datagrams: the join response, who plays, the game's content, and what is gone already.
    std::vector<Payload> Welcome(const RoundPlayer& receiver);
    Payload JoinResponse() const;
    std::vector<Payload> Commands(std::span<const EntityId> entities, CommandCode command);
    /// The whole changing state, so that a lost snapshot needs no repair.
    void Snapshot(FieldWriter& datagram, std::uint16_t number, const RoundPlayer& receiver, std::span<const EntityId> bots);

private:
    std::vector<const RoundPlayer*> PlayersFor(const RoundPlayer& receiver) const;
    void WriteIdentity(const RoundPlayer& player);
    void WriteCommands(std::span<const EntityId> entities, CommandCode command);
    void WriteRound(const RoundPlayer& receiver);
    void WritePlayer(const RoundPlayer& player, const RoundPlayer& receiver);
    void WriteReward(const RoundOutcome& outcome);
    void WriteMovement(const Movement& movement, std::uint8_t version);
    void WriteAbility(const PlacedAbility& ability);
    void PackInto(std::vector<Payload>& payloads);

    const Backend::Round& Round;
    EntityWriter Out;
};

} // namespace Kwex::Backend
