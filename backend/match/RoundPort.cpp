#include "backend/match/RoundPort.h"

#include "backend/hub/Hub.h"

namespace Kwex::Backend {

using SpanTicks = std::chrono::duration<std::int64_t, std::ratio<1, TimeSpan::TicksPerSecond>>;

RoundPort::RoundPort(Surroundings surroundings, const std::string& host, RoundSetup setup)
    : Server(std::move(setup),
          {
              .Send = [this](const UdpAddress& to, ByteView datagram) { Send(to, datagram); },
              .SendSnapshot = [this](const UdpAddress& to, ByteView datagram) { SendSnapshot(to, datagram); },
              .Identify =
                  [this](const Guid& token) {
                      const Guid player = Identify(token);
                      return Outside.Faults.Of(player).IsDenied ? Guid() : player;
                  },
              .IsAwaited = [this](const Guid& player) { return Outside.Hub.IsConnected(player); },
          }),
      Outside(surroundings),
      Port(Outside.Loop, host, [this](const UdpAddress& from, ByteView datagram) { Receive(from, datagram); })
{
}

void RoundPort::Step(int ticks)
{
    Port.Drain();
    for (; ticks > 0 && IsStepped(); --ticks) {
        SteppedTime = SteppedTime + TickLength;
        Tick();
    }
}

void RoundPort::Tick()
{
    DeliverLate();
    Server.Tick(Now());
    // Who steps a round stops at its end, but the match must go on.
    if (Server.Round.HasEnded())
        StartClock();
    if (OnTicked)
        OnTicked();
}

void RoundPort::Dismiss()
{
    Server.Dismiss();
    StartClock();
}

TimeSpan RoundPort::Now() const
{
    if (IsStepped())
        return SteppedTime;
    return {std::chrono::duration_cast<SpanTicks>(std::chrono::steady_clock::now() - *ClockOrigin).count()};
}

void RoundPort::StartClock()
{
    if (!IsStepped())
        return;
    ClockOrigin = std::chrono::steady_clock::now() - SpanTicks(SteppedTime.Ticks);
    NextTick = SteppedTime;
    AwaitTick();
}

// Ticks that a busy machine has missed are dropped: each snapshot holds everything.
void RoundPort::AwaitTick()
{
    const TimeSpan now = Now();
    NextTick = std::max(NextTick + TickLength, now);
    Outside.Loop.After(std::chrono::ceil<Milliseconds>(SpanTicks((NextTick - now).Ticks)), [weak = weak_from_this()] {
        if (const auto self = weak.lock()) {
            self->AwaitTick();
            self->Tick();
        }
    });
}

Guid RoundPort::Identify(const Guid& token) const
{
    const Player* const player = Outside.World.FindWith(&Player::Token, token);
    return player ? player->Id : Guid();
}

Guid RoundPort::WhoSent(const UdpAddress& from, ByteView datagram)
{
    if (const RoundClient* const client = FindBy(Server.Clients, &RoundClient::LastAddress, from))
        return client->Player->Who.Id;
    const std::optional<ClientMessage> message = ClientMessage::Read(datagram);
    const auto* const join = message ? std::get_if<Said::Join>(&message->Body) : nullptr;
    return join ? Identify(join->Token) : Guid();
}

template <class Deliver>
void RoundPort::Pass(const Guid& player, ByteView datagram, Deliver deliver)
{
    Outside.Faults.Of(player).Pass([&](Milliseconds delay) {
        if (delay == Milliseconds::zero())
            return deliver(datagram);
        const auto late = [deliver, kept = Payload(datagram.begin(), datagram.end())] { deliver(kept); };
        if (IsStepped()) {
            Late.emplace(SteppedTime + TimeSpan::FromMilliseconds(static_cast<double>(delay.count())), late);
            return;
        }
        Outside.Loop.After(delay, [weak = weak_from_this(), late] {
            if (const auto self = weak.lock())
                late();
        });
    });
}

void RoundPort::DeliverLate()
{
    while (!Late.empty() && Late.begin()->first <= Now())
        Late.extract(Late.begin()).mapped()();
}

void RoundPort::Receive(const UdpAddress& from, ByteView datagram)
{
    Pass(WhoSent(from, datagram), datagram, [this, from](ByteView bytes) { Server.Receive(from, bytes, Now()); });
}

void RoundPort::Send(const UdpAddress& to, ByteView datagram)
{
    const RoundClient* const client = FindBy(Server.Clients, &RoundClient::LastAddress, to);
    Pass(client ? client->Player->Who.Id : Guid(), datagram, [this, to](ByteView bytes) { Port.Send(to, bytes); });
}

void RoundPort::SendSnapshot(const UdpAddress& to, ByteView datagram)
{
    RoundClient& client = *Server.FindClient(to);
    Pass(client.Player->Who.Id, datagram, [this, to, &client](ByteView bytes) {
        Port.Send(to, bytes);
        ++client.SnapshotsOut;
    });
}

} // namespace Kwex::Backend
