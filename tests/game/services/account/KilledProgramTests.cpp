#include "engine/base/Errors.h"
#include "engine/base/Text.h"
#include "tests/support/LocalBackend.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <csignal>
#include <cstdio>
#include <fcntl.h>
#include <unistd.h>

namespace Kwex::Valdor {

namespace {

using namespace Orbis;

/// Starts the game on that folder, and kills it the moment it writes such a line. False if it ends without.
bool RunAndKillAt(const std::string& folder, std::string_view words)
{
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("valdor");
    int output[2];
    if (pipe2(output, O_CLOEXEC) != 0)
        throw Error("No pipe could be made.");
    const pid_t process = fork();
    if (process < 0)
        throw Error("No process could be made.");
    if (process == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        dup2(output[1], STDOUT_FILENO);
        dup2(output[1], STDERR_FILENO);
        execl(program.c_str(), program.c_str(), "--headless", "--verbose", "--folder", folder.c_str(), "--after", "60", nullptr);
        _exit(1);
    }
    close(output[1]);

    std::FILE* const lines = fdopen(output[0], "r");
    bool hasCome = false;
    for (char line[4096]; !hasCome && std::fgets(line, sizeof line, lines);)
        hasCome = std::string_view(line).find(words) != std::string_view::npos;
    kill(process, SIGKILL);
    waitpid(process, nullptr, 0);
    std::fclose(lines);
    return hasCome;
}

TEST(KilledProgram, KeepsItsAccountWhereverItsFirstStartEnds)
{
    const LocalBackend backend;
    backend.ExportToEnvironment();
    backend.Control("fault consent/get member Record.Show false");

    // These steps write to the store, or follow one whose writes are under way.
    std::size_t devices = 0;
    for (const char* const step :
        {"'LoadOrCreatePlayerLocale'", "Silent Login", "'LoginOrRegister'", "'LoadOnboardingData'", "'LoadMatchModes'",
            "Player Info Notification", "'LoadOrCreateSettings'", "'LoadAllNews'", "'RegisterPauseListener'"}) {
        SCOPED_TRACE(step);
        const TemporaryFolder device;
        const std::string player = device.Path() / "player"; // what is kept beside it goes too
        ASSERT_TRUE(RunAndKillAt(player, step));
        ASSERT_TRUE(RunAndKillAt(player, "Total boot time"));
        EXPECT_EQ(Split(Trim(backend.Control("players")), '\n').size(), ++devices) << "a device has had two players";
    }
}

} // namespace

} // namespace Kwex::Valdor
