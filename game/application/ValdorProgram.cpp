/*
 * Runs the game as a program in one of three ways: as usual, unattended from match to match, or as
 * a single round. ChooseFolders decides where the player's data lies, Prepare sets up tools,
 * language and helpers ahead of the boot, and Play picks the way. Both special ways load the first
 * scene themselves and then drive the engine, by the window's loop if one is shown and by steps if
 * not. SteerPhone stands apart: it talks to a game that is already running, through that game's
 * folder.
 */
#include "game/application/ValdorProgram.h"

#include "engine/assets/Scenes.h"
#include "engine/base/Files.h"
#include "engine/base/Finally.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/host/Headless.h"
#include "engine/platform/Window.h"
#include "engine/program/Windowed.h"
#include "framework/application/BaseApplication.h"
#include "framework/application/Lookups.h"
#include "framework/logging/Logger.h"
#include "framework/phone/desktop/CrashRecorder.h"
#include "framework/phone/ports/Attribution.h"
#include "framework/phone/ports/DeviceFacts.h"
#include "framework/phone/steering/PhoneSocket.h"
#include "framework/phone/steering/PhoneSwitches.h"
#include "framework/scenes/SceneManager.h"
#include "framework/settings/DeveloperTools.h"
#include "framework/utilities/Hashes.h"
#include "game/application/UnattendedPlayer.h"
#include "game/application/round/RoundAlone.h"
#include "game/screens/launch/LaunchScene.h"
#include "game/services/account/IAccountService.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <ranges>

namespace Kwex::Valdor {

/// A round by itself has players of its own, who accept the terms and skip the tutorial. So have the tools, whose mock data
/// and cheats must stay off the usual account.
Folders ValdorProgram::ChooseFolders() const
{
    // A folder named in the options wins over everything below. With `valdor` as the home, tools
    // alone lead to valdor/tools, a round to valdor/rounds and a round with tools to
    // valdor/tools/rounds.
    if (!Options.Folder.empty() || (Round.Round.empty() && !Round.Tools))
        return Program::ChooseFolders();
    if (Round.Round.empty())
        return Folders::OfThisMachine(PlayersHome() + "/tools");
    return Folders::OfThisMachine(PlayersHome() + (Round.Tools ? "/tools/rounds" : "/rounds"));
}

/// As the backend has written it, whatever mail or a chat has made of its line ends.
static std::string ReadAuthority(const std::filesystem::path& file)
{
    const std::string text = ReadFile(file);
    std::string lines;
    // Drops blank lines, trims the others and ends each with a single \n, so that copies with \r\n
    // or extra empty lines give the same text and thus the same hash in PlayersHomeAtThisBackend.
    for (const std::string_view line : Split(text, '\n'))
        if (!IsBlank(line))
            lines += std::string(Trim(line)) + '\n';
    return lines;
}

// Keeps the players of different backends apart. Without VALDOR_BASE_URL the home is `valdor`;
// otherwise it is named by the hash of the authority's text or, lacking that, of the address. What
// goes into the hash must stay the same, or existing players would no longer be found.
std::string ValdorProgram::PlayersHomeAtThisBackend()
{
    const auto variable = [](const char* name) {
        // getenv gives null for a variable that isn't set, and a string can't be made from null.
        // Unset and empty thus count as the same.
        const char* const value = std::getenv(name);
        return std::string(value ? value : "");
    };
    const std::string atHome = "valdor";
    const std::string address = variable("VALDOR_BASE_URL");
    if (address.empty())
        return atHome;
    const std::string file = variable("VALDOR_AUTHORITY");
    const std::filesystem::path fileOfLocalBackend = UserDataFolder(atHome) / "backend" / "authority.pem";
    const std::string ofLocalBackend = std::filesystem::exists(fileOfLocalBackend) ? ReadAuthority(fileOfLocalBackend) : "";
    // Only the local backend's own authority leads to the plain home; anything else gets a folder
    // below valdor/elsewhere.
    const auto homeAt = [&](const std::string& backend) {
        return backend == ofLocalBackend ? atHome : atHome + "/elsewhere/" + Md5::ComputeHash(backend);
    };
    if (file.empty())
        return homeAt(address);

    // Its authority stays, while its address may be another one tomorrow. The local backend is at home wherever it listens.
    const std::string authority = ReadAuthority(file);
    // Who began when copies counted as they came has a folder of that name, and keeps it.
    for (const std::string& copy : {ReadFile(file), authority, ReplaceAll(authority, "\n", "\r\n")})
        if (std::filesystem::exists(UserDataFolder(homeAt(copy))))
            return homeAt(copy);
    // None of the three spellings has a folder yet, so the new one is named by the tidied text,
    // which later copies will lead to as well.
    return homeAt(authority);
}

void ValdorProgram::Prepare()
{
    // Has to come before the boot, as RegisterServices asks just once whether the tools are on.
    if (Round.Tools)
        DeveloperTools::TurnOn();
    OrbisLoggerSink::OnlyErrors = !Options.Verbose;
    // Set on the simulated device ahead of the boot, so that the game finds it as the phone's own
    // language.
    if (!Options.Language.empty())
        Simulator::Of<IDeviceFacts>().Facts.Language = Options.Language;
    Guard([] { CrashRecorder::Install(Engine::Current().Folders.Private / "crashes"); });
    // The result isn't used: the call is there to have the socket through which SteerPhone reaches
    // this game.
    Guard([] { Engine::Get<PhoneSocket>(); });
    // Left running with a token that never stops, so it acts at every later boot as well.
    if (Round.NoTutorials)
        UnattendedPlayer::PassTutorials(/*withFirstMatch=*/true).Forget();
    if (!Options.Link.empty())
        Guard([this] { Simulator::Of<IAttribution>().Open(Options.Link); });
}

// Returns the exit code: 0 for an answer or for the help that too few words bring, 1 for an error,
// whose text goes to stderr.
int ValdorProgram::SteerPhone(const std::vector<std::string>& words)
{
    if (words.size() < 2) {
        fmt::print("The phone of a running game, after \"phone PLAYER\":\n{}", DescribePhoneSwitches());
        return 0;
    }
    try {
        const std::string& player = words.front();
        // A number such as 2 means the folder player-2 in the home of the backend that this
        // process's environment names, so the variables must be those of the running game. Any
        // other word is taken as the path itself.
        const auto folder = ParseNumber<int>(player) ? UserDataFolder(PlayersHomeAtThisBackend()) / ("player-" + player)
                                                     : std::filesystem::path(player);
        const std::string answer = PhoneSocket::Ask(folder, Join({words.begin() + 1, words.end()}, " "));
        fmt::print("{}{}", answer, answer.empty() || answer.ends_with('\n') ? "" : "\n");
        return 0;
    } catch (const Error& error) {
        fmt::print(stderr, "{}\n", error.what());
        return 1;
    }
}

void ValdorProgram::Play()
{
    // Tested first, so an unattended run wins over a round if both are asked for.
    if (Round.Unattended)
        return PlayUnattended();
    if (Round.Round.empty())
        return Program::Play();

    // Atomic because lines may be logged from other threads than this one.
    std::atomic<int> errors = 0;
    const Console::Sink former = Console::Redirect([&errors](Severity severity, std::string_view line) {
        errors += severity == Severity::Error;
        fmt::print(stderr, "{}\n", line);
    });
    // Declared after `errors` and `former`, so it is destroyed before them: the sink that refers
    // to the counter is gone before the counter is, also when PlayRound throws.
    const Finally restoring([&former] { Console::Redirect(former); });
    PlayRound();
    if (errors > 0)
        Complaint = fmt::format("Errors logged during the round: {}.", errors.load());
}

/// In the words of the backend's switch `player`, so that the two can be compared.
static std::string DescribeBelongings()
{
    const ObjectRef<BaseApplication> application = BaseApplication::Instance();
    const Ref<IPlayerLocal> player
        = application && application->HasServices() ? GetService<IAccountService>()->PlayerLocal() : nullptr;
    // The empty text means that the account isn't loaded yet; PlayUnattended then prints nothing.
    if (!player || !player->Bank || !player->Custom || !player->Abilities)
        return "";
    // A map, so that the cards come sorted by name and two lists in different order give the same
    // text.
    std::map<std::string, std::string> cards;
    for (const Ref<PlayerAbility>& ability : player->Abilities->AbilityList) {
        // An ability at level 0 without cards isn't owned and is left out.
        if (ability->Level == 0 && ability->CurrentLevelCards == 0)
            continue;
        const std::string name = NameOf(ability->AbilityName);
        cards[name] = fmt::format(R"("{}":{{"Level":{},"Cards":{}}})", name, ability->Level, ability->CurrentLevelCards);
    }
    return fmt::format("{} owns {} {} {} {} {{{}}}", player->Id.ToString(), player->Bank->Coins, player->Bank->Gems,
        player->Custom->SkinId, player->Custom->SkinColorId, fmt::join(std::views::values(cards), ","));
}

void ValdorProgram::PlayUnattended()
{
    const Clock& clock = Clock::Current();
    std::string belongings;
    // Subscribed before LoadNow, so the first scene is reported too. The subscription is held
    // until the function ends, since its callback uses the locals here.
    const Subscription road = Scenes::Current().Loaded.Subscribe([&](Scene& scene, LoadMode) {
        fmt::print("{:8.2f} s  scene {}\n", clock.RealTime().TotalSeconds(), scene.Name());
        // Printed only when it differs from the last text; the assignment inside the call
        // remembers the new one.
        if (const std::string now = DescribeBelongings(); !now.empty() && now != belongings)
            fmt::print("{}\n", belongings = now);
        // Output to a pipe or file is buffered, and without this it would show up late.
        std::fflush(stdout);
    });
    Scenes::Current().LoadNow(FirstScene());
    UnattendedPlayer::PlayAndExplore().Forget();
    // Without Options.After this is never true, and the run goes on until the game is quit.
    const auto isOver = [&] { return Options.After && clock.RealTime().TotalSeconds() >= *Options.After; };
    // Stepping needs an upper limit, and 366 days stand for none. The window's loop isn't given a
    // test for quitting, while the stepped run has to ask for it itself.
    if (Engine::Get<Window>().IsShown())
        RunWindowUntil(isOver);
    else
        StepUntil([&] { return isOver() || Engine::Current().IsQuitRequested(); }, TimeSpan::FromDays(366), Pace::Real);
}

void ValdorProgram::PlayRound()
{
    const bool hasWindow = Engine::Get<Window>().IsShown();
    RoundAlone round(
        Round, BackendControl::OfThisRun(), hasWindow ? RoundAlone::Player::AtTheWindow : RoundAlone::Player::Autopilot);
    // Prints the log however the function is left, by an exception too, and before `round` is
    // destroyed, as it was declared later.
    const Finally telling([&round] { fmt::print("{}", round.Log().ToString()); });
    // Counts by the round's own clock and only once a phase has been logged, so the time spent in
    // the boot doesn't use up Options.After as it does in PlayUnattended.
    const auto isTimeUp
        = [&] { return Options.After && !round.Log().Phases.empty() && round.Log().Now.TotalSeconds() >= *Options.After; };

    Scenes::Current().LoadNow(FirstScene());
    if (!hasWindow) {
        round.RunUntil(isTimeUp);
        return;
    }
    // The window's loop drives the frames here, so the round is watched from within the condition,
    // before its end is tested.
    RunWindowUntil([&] {
        round.Watch();
        return round.HasEnded() || isTimeUp();
    });
}

/// The launch screen is there at once; what counts is that it gets through the boot.
bool ValdorProgram::HasReached(const std::string& scene) const
{
    return scene == LaunchSceneData().SceneName() ? LaunchScene::HasFinished() : UnattendedPlayer::HasReached(scene);
}

void ValdorProgram::StandInForPlayer()
{
    // Checked up front, because Play would go on looking for a screen that never comes.
    if (!SceneManager::HasScene(Options.Until))
        throw ArgumentError(fmt::format("There is no scene {}; ./play --scenes lists them.", Options.Until));
    UnattendedPlayer::Play(Options.Until).Forget();
}

} // namespace Kwex::Valdor
