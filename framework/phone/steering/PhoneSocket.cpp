#include "framework/phone/steering/PhoneSocket.h"

#include "engine/base/Finally.h"
#include "engine/host/Engine.h"
#include "framework/phone/steering/PhoneSwitches.h"

#include <fmt/format.h>
#include <sys/socket.h>
#include <sys/un.h>

#include <array>
#include <fcntl.h>
#include <unistd.h>

namespace Kwex::Tamber {

namespace {

constexpr const char* SocketName = "phone.socket";
constexpr std::string_view Succeeded = "ok ";
constexpr std::string_view Refused = "no ";

/// A socket's address has room for about a hundred bytes, which a folder's path may exceed; the way over its descriptor doesn't.
bool ReachSocket(int socket, const std::filesystem::path& folder, decltype(&connect) how)
{
    const int opened = open(folder.c_str(), O_PATH | O_DIRECTORY | O_CLOEXEC);
    const Finally closing([&] { close(opened); });
    sockaddr_un address{.sun_family = AF_UNIX};
    fmt::format_to_n(address.sun_path, sizeof address.sun_path - 1, "/proc/self/fd/{}/{}", opened, SocketName);
    return opened >= 0 && how(socket, reinterpret_cast<const sockaddr*>(&address), sizeof address) == 0;
}

void LimitWaits(int socket, timeval longest)
{
    for (const int direction : {SO_RCVTIMEO, SO_SNDTIMEO})
        setsockopt(socket, SOL_SOCKET, direction, &longest, sizeof longest);
}

/// Nothing unless the other side has said all within the limits.
std::optional<std::string> ReadToEnd(int socket, std::size_t most)
{
    std::string text;
    std::array<char, 4096> piece{};
    ssize_t count = 0;
    while (text.size() <= most && (count = read(socket, piece.data(), piece.size())) > 0)
        text.append(piece.data(), count);
    return count == 0 ? std::optional(text) : std::nullopt;
}

void SayAll(int socket, std::string_view text)
{
    send(socket, text.data(), text.size(), MSG_NOSIGNAL);
    shutdown(socket, SHUT_WR);
}

bool IsSameUser(int socket)
{
    ucred peer{};
    socklen_t size = sizeof peer;
    return getsockopt(socket, SOL_SOCKET, SO_PEERCRED, &peer, &size) == 0 && peer.uid == geteuid();
}

std::string AnswerTo(const std::optional<std::string>& line)
{
    try {
        if (!line)
            throw ArgumentError("The line is too long, or didn't end.");
        return std::string(Succeeded) + RunPhoneSwitch(*line);
    } catch (const Error& error) {
        return std::string(Refused) + error.what();
    }
}

} // namespace

std::string PhoneSocket::Ask(const std::filesystem::path& playerFolder, std::string_view line)
{
    constexpr std::size_t LongestAnswer = std::size_t{16} << 20;
    const int game = socket(AF_UNIX, SOCK_STREAM | SOCK_CLOEXEC, 0);
    const Finally closing([&] { close(game); });
    LimitWaits(game, {.tv_sec = 30});
    if (!ReachSocket(game, playerFolder, connect))
        throw NotFoundError(fmt::format("No game runs in {}.", playerFolder.string()));
    SayAll(game, line);
    const std::string answer = ReadToEnd(game, LongestAnswer).value_or("");
    if (!answer.starts_with(Succeeded))
        throw Error(answer.starts_with(Refused) ? answer.substr(Refused.size()) : "The game gave no answer.");
    return answer.substr(Succeeded.size());
}

PhoneSocket::PhoneSocket()
    : Folder(Engine::Current().Folders.Private), Socket(socket(AF_UNIX, SOCK_STREAM | SOCK_NONBLOCK | SOCK_CLOEXEC, 0))
{
    constexpr int MostWaiting = 8;
    unlink((Folder / SocketName).c_str()); // of a run that was killed; no other program holds this folder
    if (ReachSocket(Socket, Folder, bind) && listen(Socket, MostWaiting) == 0)
        return;
    close(Socket);
    throw FileError(fmt::format("The phone can't be steered: {} takes no socket.", Folder.string()));
}

PhoneSocket::~PhoneSocket()
{
    close(Socket);
    unlink((Folder / SocketName).c_str());
}

/// A caller sends its line at once, so the frame may wait for it a moment.
void PhoneSocket::Run(FramePhase phase)
{
    constexpr std::size_t LongestLine = std::size_t{64} << 10;
    const int caller = phase == FramePhase::Input ? accept4(Socket, nullptr, nullptr, SOCK_CLOEXEC) : -1;
    if (caller < 0)
        return;
    const Finally closing([&] { close(caller); });
    LimitWaits(caller, {.tv_usec = 200'000});
    if (IsSameUser(caller))
        SayAll(caller, AnswerTo(ReadToEnd(caller, LongestLine)));
}

} // namespace Kwex::Tamber
