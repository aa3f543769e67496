/*
 * Talks to the local backend over a loopback TCP socket, with a new connection for each question.
 * The constructor takes port and key from the backend's "addresses" file; Ask sends the key, a
 * space and the line, then reads until the other side closes. An answer that starts with "ok "
 * gives its rest, and any other text becomes an ArgumentError.
 */
#include "game/application/round/BackendControl.h"

#include "engine/base/Errors.h"
#include "engine/base/Files.h"
#include "engine/base/Finally.h"
#include "engine/base/Text.h"

#include <netinet/in.h>
#include <sys/socket.h>

#include <array>
#include <cstdlib>
#include <unistd.h>

namespace Kwex::Valdor {

BackendControl BackendControl::OfThisRun()
{
    const char* const folder = std::getenv("VALDOR_BACKEND_FOLDER");
    if (!folder)
        throw InvalidOperationError("--round needs the local backend: start it with ./play, and without VALDOR_BASE_URL.");
    return BackendControl(folder);
}

BackendControl::BackendControl(const std::filesystem::path& backendFolder)
{
    const std::string addresses = ReadFile(backendFolder / "addresses");
    for (const std::string_view line : Split(addresses, '\n')) {
        // Without a '=' find gives npos, and npos + 1 wraps to 0, so the value is the whole line;
        // neither name below then matches.
        const std::string_view value = line.substr(line.find('=') + 1);
        if (line.starts_with("VALDOR_CONTROL_PORT="))
            Port = ParseNumber<std::uint16_t>(value).value_or(0);
        else if (line.starts_with("VALDOR_CONTROL_KEY="))
            Key = value;
    }
}

std::string BackendControl::Ask(const std::string& line) const
{
    const int connection = socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // Closes the socket on each way out, the throws included.
    const Finally closing([connection] { close(connection); });
    const sockaddr_in address{AF_INET, htons(Port), {htonl(INADDR_LOOPBACK)}, {}};
    const std::string request = Key + ' ' + line + '\n';
    if (connect(connection, reinterpret_cast<const sockaddr*>(&address), sizeof address) != 0
        || send(connection, request.data(), request.size(), MSG_NOSIGNAL) != std::ssize(request))
        throw Error("The local backend has ended.");

    std::string answer;
    std::array<char, 4096> buffer{};
    for (ssize_t count = 0; (count = recv(connection, buffer.data(), buffer.size(), 0)) > 0;)
        answer.append(buffer.data(), static_cast<std::size_t>(count));
    if (answer.empty())
        throw Error("The local backend gave no answer.");
    // "ok 3 120 57" gives "3 120 57". An answer without a space is kept whole, by the same wrap to
    // 0.
    std::string text = answer.substr(answer.find(' ') + 1);
    if (!answer.starts_with("ok "))
        throw ArgumentError(text);
    return text;
}

} // namespace Kwex::Valdor
