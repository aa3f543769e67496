/*
 * Takes the game from its boot into one match of the local backend and follows it to its end. The
 * constructor checks the options and hangs Order on the launch scene's last step; Order asks the
 * backend for the round and holds the launch until the party has a new one. RunUntil then steps
 * the frames and calls Watch after each, which finds the opened scene, starts the automatic player
 * and feeds the log. In a stepped round StepServer moves the server's clock from within StepFrame.
 * What the backend refuses is kept in Refusal until Watch throws it.
 */
#include "game/application/round/RoundAlone.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Scenes.h"
#include "engine/base/Checked.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/graphics/Quality.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/tasks/OutsideWork.h"
#include "framework/application/Lookups.h"
#include "game/application/UnattendedPlayer.h"
#include "game/application/round/Autopilot.h"
#include "game/application/round/WordTypist.h"
#include "game/domain/party/PartyUpdate.h"
#include "game/match/GameSceneFactory.h"
#include "game/match/scene/BaseMultiplayerGameScene.h"
#include "game/pawns/Spawner.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/services/account/IAccountService.h"
#include "game/services/match/IMatchService.h"
#include "game/session/IGameSession.h"
#include "game/session/SessionEcs.h"
#include "game/session/connection/SessionConnection.h"

#include <fmt/format.h>

#include <thread>

namespace Kwex::Valdor {
namespace {

using namespace std::chrono_literals;
using WallClock = std::chrono::steady_clock;

constexpr int ServerTicksPerSecond = 30;
constexpr TimeSpan LongestWayIn = TimeSpan::FromSeconds(30);
constexpr TimeSpan LongestRound = TimeSpan::FromMinutes(10);

/// Over the loopback what has been sent arrives, if the machine finds the time.
constexpr auto DatagramPatience = 5s;

/// For other threads, in real time.
void WaitUntil(const std::function<bool()>& condition, WallClock::time_point limit)
{
    while (!condition() && WallClock::now() < limit)
        std::this_thread::sleep_for(20us);
}

// The empty Guid stands for a party without a round; Order relies on that to tell it from a real
// one.
Guid RoundOfParty()
{
    const Ref<SessionConnectionInfo> round = GetService<IMatchService>()->LastPartyUpdate()->ConnectionInfo;
    return round ? round->RoundId : Guid();
}

} // namespace

RoundAlone::RoundAlone(RoundOptions options, BackendControl backend, Player player)
    : Options(std::move(options)), Backend(std::move(backend)), Steering(player)
{
    // Has to come before the hook is set: if it throws, the destructor doesn't run, and LastStep
    // would keep a pointer to an object that is gone.
    CheckPlayable();
    LaunchScene::LastStep = [this] { return Order(); };
    UnattendedPlayer::Play({}, BootEnd.get_token()).Forget();
}

RoundAlone::~RoundAlone()
{
    // The hook holds this object's address, so it must not outlast it. Where Order has run
    // already, both steps change nothing for this round.
    LaunchScene::LastStep = nullptr;
    BootEnd.request_stop();
}

void RoundAlone::CheckPlayable() const
{
    const auto isAskedFor = [this](const auto& type) { return type.Name == Options.Round; };
    const auto* const type = FindFirst(TypeOf<SessionType>().Names, isAskedFor);
    if (!type || !GameSceneFactory::Plays(static_cast<SessionType>(type->Value))) {
        std::vector<std::string> playable;
        for (const auto& other : TypeOf<SessionType>().Names)
            if (GameSceneFactory::Plays(static_cast<SessionType>(other.Value)))
                playable.emplace_back(other.Name);
        throw ArgumentError(fmt::format(
            fmt::runtime(type ? "The round {} isn't built yet; these are: {}." : "There is no round {}; there are: {}."),
            Options.Round, Join(playable, ", ")));
    }

    // The scene's spawn points set the limit, inactive ones included. An absent number of players
    // compares as less than any value, so it passes.
    const Ref<SceneObject> scene = Assets::Current().Load<SceneObject>(Scenes::KeyOf(Options.Round));
    const auto room = std::ssize(scene->FindAllBelow<SpawnPoint>(Inactive::Include));
    if (Options.Players > room)
        throw ArgumentError(fmt::format("The round {} has room for {} players only.", Options.Round, room));
}

std::string RoundAlone::OrderLine() const
{
    std::string line = fmt::format("round {} {} people {}", Who, Options.Round, Options.People);
    // Tests whether a number was given, not its value, so a seed of 0 is sent too. With seed 7 and
    // 20 players, alone and stepped, the line ends in "people 1 seed 7 players 20 stepped".
    for (const auto& [word, number] : {std::pair("seed", Options.Seed), {"players", Options.Players}, {"places", Options.Places}})
        if (number)
            line += fmt::format(" {} {}", word, *number);
    return IsStepped() ? line + " stepped" : line;
}

/// Holds the launch screen until the party is in the round.
Task<> RoundAlone::Order()
{
    LaunchScene::LastStep = nullptr; // a later reset finds the match by itself
    BootEnd.request_stop();
    Who = GetService<IAccountService>()->PlayerLocal()->Id.ToString();
    // Read before the backend is asked, so that the round the party had can't be taken for the new
    // one.
    const Guid former = RoundOfParty();
    try {
        Backend.Ask(OrderLine());
        if (Options.People > 1)
            Console::Information(fmt::format("The round opens when {} people have asked for it.", Options.People));
    } catch (const Error&) {
        // Kept for Watch, which throws it to whoever runs the engine instead of into the launch
        // scene's task.
        Refusal = std::current_exception();
    }
    // A change alone isn't enough: a party that leaves its former round may have none for a while,
    // and that is a change too.
    return Until([former] { return RoundOfParty() != former && RoundOfParty() != Guid(); }).AsTask();
}

ObjectRef<BaseMultiplayerGameScene> RoundAlone::Scene() const
{
    return Opened && Opened->IsAlive() ? Opened.Get() : nullptr;
}

void RoundAlone::Watch()
{
    if (Refusal)
        std::rethrow_exception(Refusal);
    IsOver = Opened && Opened->HasEnded(); // the flow may take the scene away in the frame in which it ends
    // Who stays empty until Order has run, so no scene found earlier is taken for this round.
    if (IsOver || Who.empty())
        return;
    if (!Scene()) { // also anew, after a lost connection
        const ObjectRef<BaseMultiplayerGameScene> scene = Scenes::Current().Find<BaseMultiplayerGameScene>();
        if (!scene || !scene->DidInit())
            return;
        Opened = Ref(&*scene);
        Session = scene->Round().GameSession;
        // The count belongs to one session, and a scene found anew brings its own.
        SnapshotsMissed = 0;
        if (Options.Seed)
            Random::Restart(static_cast<unsigned>(*Options.Seed));
        if (Steering == Player::Autopilot) {
            scene->Owner().Add<Autopilot>();
            scene->Owner().Add<WordTypist>().Init(Backend, Who);
        }
    }
    Notes.Note(Session->Ecs()->Registry());
}

bool RoundAlone::RunUntil(const std::function<bool()>& condition)
{
    const auto hasOpened = [this] {
        Watch();
        return Session != nullptr;
    };
    // Alone, the way in may take 30 seconds. With other people it may take 10 minutes, since the
    // round opens only when enough of them have asked.
    const TimeSpan patience = Options.People == 1 ? LongestWayIn : LongestRound;
    // hasOpened stands first so that Watch runs at each test, whatever the condition says. Session
    // stays set once it is found, so in a later call this is met from the first test.
    if (!StepUntil([&] { return hasOpened() || condition(); }, patience, Pace::Real))
        throw Error(fmt::format("The round {} was not reached.", Options.Round));

    const Clock& clock = Clock::Current();
    // Counted from this call and not from the round's start, so each call has 10 minutes of its
    // own.
    const TimeSpan limit = clock.RealTime() + LongestRound;
    while (!IsOver) { // its scene may be gone by then, so the condition is asked no more
        if (condition())
            return true;
        if (clock.RealTime() > limit)
            throw Error(fmt::format("The round {} did not end.", Options.Round));
        StepFrame();
        Watch();
    }
    return false;
}

/// As long as it would be in a window. While something outside is under way, time-outs must keep their meaning: then the frame
/// may take its real time too.
void RoundAlone::StepFrame()
{
    const int framesPerSecond = Engine::Get<Quality>().FrameCap;
    const auto due = FrameBegan + std::chrono::nanoseconds(1s) / framesPerSecond;
    // Alone and stepped, a frame goes on at once unless outside work is under way, and then waits
    // until it is due at the latest. In the other cases it sleeps until it is due: at 60 frames a
    // second, 16.7 ms after the last one began.
    if (IsStepped() && Options.People == 1)
        WaitUntil([] { return !OutsideWork::IsUnderWay(); }, due);
    else
        std::this_thread::sleep_until(due);
    FrameBegan = WallClock::now();

    // At 60 frames a second the first frame gives 1 * 30, which is short of 60, and the second
    // gives 2 * 30, which ticks: 30 ticks a second. At 30 frames or fewer each frame ticks, and
    // once only.
    if (IsStepped() && ++FramesSinceTick * ServerTicksPerSecond >= framesPerSecond) {
        FramesSinceTick = 0;
        // Goes before the engine's step, so that the frame finds this tick's snapshot already in
        // the queue.
        StepServer();
    }
    // The game is told a fixed length, whatever real time the frame took, so a slow machine
    // doesn't make its steps longer.
    Engine::Current().Step(1.0 / framesPerSecond);
}

/// One tick. When it returns, that tick's snapshot waits in the session's queue.
void RoundAlone::StepServer()
{
    const Ref<SessionConnection> connection = Session->Connection().As<SessionConnection>();
    // Before the connection has begun and after it is final there is no tick. While it is still
    // being made the server does tick, but the check for Connected below then skips the wait for
    // snapshots.
    if (HasServerEnded || connection->State() == SessionConnectionState::NotStarted || IsFinal(connection->State()))
        return;

    const std::string answer = Backend.Ask("round-step " + Who);
    const std::vector<std::string_view> words = Split(answer, ' '); // state, time, snapshots sent
    // No tick is asked for after the one that reports EndGame, but that one's snapshot is still
    // waited for.
    HasServerEnded = ParseNumber<int>(words.at(0)) == static_cast<int>(GameStateValue::EndGame);
    if (connection->State() != SessionConnectionState::Connected)
        return;
    const int sent = ParseNumber<int>(words.at(2)).value();
    const auto areHeard = [&] { return connection->SnapshotCount() + SnapshotsMissed >= sent; };
    WaitUntil(areHeard, WallClock::now() + DatagramPatience);
    // Writes off what didn't come, so a lost datagram costs one wait and not one in each tick.
    // With 10 sent and 8 heard this becomes 2; at the next tick 9 + 2 reaches 11, and nothing is
    // held up.
    if (!areHeard())
        SnapshotsMissed = sent - connection->SnapshotCount();
}

} // namespace Kwex::Valdor
