/*
 * Runs the backend program as a child process and talks to it over a control connection. TryStart
 * forks it, waits for its first line of output and then reads the file in which it names its
 * addresses into Told, from which the URLs, the control port and the control key come. End is the
 * one way out: it signals the child, reaps it and clears Process, where 0 means that none is
 * running. Told is kept after that, so that Start can ask for the same port again.
 */
#include "tests/support/LocalBackend.h"

#include "engine/base/Errors.h"
#include "engine/base/Guid.h"
#include "engine/base/Text.h"

#include <arpa/inet.h>
#include <fmt/format.h>
#include <gtest/gtest.h>
#include <sys/prctl.h>
#include <sys/wait.h>

#include <csignal>
#include <fcntl.h>
#include <unistd.h>
#include <utility>

namespace Orbis {

namespace {

std::string AnyLoopbackAddress()
{
    const auto bytes = Guid::New().Bytes;
    return fmt::format("127.{}.{}.{}", 1 + bytes[0] % 254, bytes[1], 1 + bytes[2] % 254);
}

/// Up to the end, or to the first line's end. Closes the descriptor.
std::string Drain(int descriptor, bool oneLine)
{
    std::string text;
    char piece[4096];
    while (!(oneLine && text.ends_with('\n'))) {
        const ssize_t count = read(descriptor, piece, sizeof piece);
        if (count > 0)
            text.append(piece, static_cast<std::size_t>(count));
        else if (count == 0 || errno != EINTR)
            break;
    }
    close(descriptor);
    return text;
}

} // namespace

LocalBackend::LocalBackend()
{
    // Another test may have drawn the same address.
    for (int attempt = 0; attempt < 3; ++attempt) {
        Address = AnyLoopbackAddress();
        if (TryStart("0"))
            return;
    }
    throw Error("valdor-backend didn't start; it has said why above.");
}

LocalBackend::~LocalBackend()
{
    Stop();
}

void LocalBackend::ExportToEnvironment() const
{
    for (const char* const name : {"VALDOR_BASE_URL", "VALDOR_AUTHORITY"})
        setenv(name, Told.at(name).c_str(), 1);
}

std::string LocalBackend::Control(const std::string& line) const
{
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_port = htons(static_cast<std::uint16_t>(std::stoi(Told.at("VALDOR_CONTROL_PORT"))));
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    // A line break would end the request early, so those within the line become spaces.
    const std::string request = fmt::format("{} {}\n", Told.at("VALDOR_CONTROL_KEY"), ReplaceAll(line, "\n", " "));
    const int connection = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // If this fails, Drain gets an error from the unconnected socket and returns an empty text,
    // which is reported below as a backend that isn't running.
    if (connect(connection, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0)
        send(connection, request.data(), request.size(), MSG_NOSIGNAL);
    const std::string answer = Drain(connection, false);
    if (!answer.starts_with("ok "))
        throw Error(fmt::format("The backend didn't take \"{}\": {}", line, answer.empty() ? "it isn't running" : answer));
    return answer.substr(answer.find(' ') + 1);
}

void LocalBackend::Stop()
{
    // This is the raw wait status: exit code 1 comes as 256, and death by a signal isn't 0 either.
    // After Kill or an earlier Stop there is nothing left to check.
    if (Process != 0)
        EXPECT_EQ(End(SIGTERM), 0) << "The backend crashed, or a sanitizer found something in it.";
}

void LocalBackend::Kill()
{
    if (Process != 0)
        End(SIGKILL);
}

void LocalBackend::Start()
{
    // The port is what follows the last colon, "5080" for a base URL that ends in ":5080". With a
    // backend still running this does nothing.
    if (Process == 0 && !TryStart(BaseUrl().substr(BaseUrl().rfind(':') + 1)))
        throw Error("valdor-backend didn't start again; it has said why above.");
}

void LocalBackend::Restart()
{
    Stop();
    Start();
}

bool LocalBackend::TryStart(const std::string& port)
{
    const std::string program = std::filesystem::read_symlink("/proc/self/exe").replace_filename("valdor-backend");
    const std::string folder = Folder();
    int output[2];
    // Both ends close at execl, so the child keeps only the copy that dup2 makes as its standard
    // output.
    if (pipe2(output, O_CLOEXEC) != 0 || (Process = fork()) < 0)
        throw Error("No process could be made for the backend.");
    if (Process == 0) {
        prctl(PR_SET_PDEATHSIG, SIGKILL);
        dup2(output[1], STDOUT_FILENO);
        execl(program.c_str(), program.c_str(), "--folder", folder.c_str(), "--host", Address.c_str(), "--port", port.c_str(),
            nullptr);
        perror(program.c_str());
        // Leaves without running the exit handlers copied from the test. The pipe closes with it,
        // so the parent reads nothing and TryStart gives false.
        _exit(1);
    }
    // As long as the parent held this end too, Drain would wait forever for a child that died
    // without a word.
    close(output[1]);
    if (Drain(output[0], true).empty()) {
        End(SIGKILL);
        return false;
    }
    const std::string addresses = ReadFile(Folder() / "addresses");
    // Splits at the first "=", so a value may hold others. A later start overwrites the entries of
    // the one before.
    for (const std::string_view line : Split(addresses, '\n'))
        Told[std::string(line.substr(0, line.find('=')))] = line.substr(line.find('=') + 1);
    return true;
}

int LocalBackend::End(int signal)
{
    const int process = std::exchange(Process, 0);
    kill(process, signal);
    int status = 0;
    while (waitpid(process, &status, 0) < 0 && errno == EINTR) {}
    return status;
}

} // namespace Orbis
