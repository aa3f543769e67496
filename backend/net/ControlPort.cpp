/*
 * Carries one command and one answer over a loopback connection. Listen starts a conversation for
 * each connection, which checks the key, runs the command and sends the result; Ask is the
 * blocking caller. The closing of the connection marks the end of an answer, so answers may span
 * several lines, but a command may not.
 */
#include "backend/net/ControlPort.h"

#include "backend/net/Listener.h"

#include <boost/asio/read.hpp>
#include <boost/asio/read_until.hpp>
#include <boost/asio/use_awaitable.hpp>
#include <boost/asio/write.hpp>
#include <openssl/crypto.h>

namespace Kwex::Backend::ControlPort {

namespace asio = boost::asio;
using asio::ip::tcp;

namespace {

using Runner = std::function<std::string(const std::string&)>;

constexpr const char* Loopback = "127.0.0.1";
constexpr std::size_t LongestLine = 4 * 1024 * 1024;

std::string Answer(const std::string& line, const std::string& key, const Runner& run)
{
    // The length test comes first, so the comparison stays inside the line. It also demands one
    // character after the key, which keeps the substr below in range.
    if (line.size() <= key.size() || CRYPTO_memcmp(line.data(), key.data(), key.size()) != 0)
        return "error The control key is wrong.";
    try {
        return "ok " + run(line.substr(key.size() + 1));
    } catch (const std::exception& error) {
        return std::string("error ") + error.what();
    }
}

// Taken by value, so that they live in the coroutine while it waits.
asio::awaitable<void> Converse(tcp::socket socket, std::string key, Runner run)
{
    std::string line;
    const std::size_t length
        = co_await asio::async_read_until(socket, asio::dynamic_buffer(line, LongestLine), '\n', asio::use_awaitable);
    // More than one line may have arrived; length counts up to and including the first newline.
    const std::string answer = Answer(line.substr(0, length - 1), key, run);
    co_await asio::async_write(socket, asio::buffer(answer), asio::use_awaitable);
}

} // namespace

int Listen(EventLoop& loop, std::string key, Runner run)
{
    // Port 0 lets the system pick a free one.
    return ListenOn(loop, Loopback, 0, [key, run](tcp::socket socket) { return Converse(std::move(socket), key, run); });
}

std::string Ask(int port, const std::string& key, const std::string& command)
{
    asio::io_context context;
    tcp::socket socket(context);
    boost::system::error_code error;
    socket.connect({asio::ip::make_address(Loopback), static_cast<std::uint16_t>(port)}, error);
    if (error)
        throw std::runtime_error("The backend of this folder has ended; start it with ./play --backend-only.");
    asio::write(socket, asio::buffer(key + ' ' + command + '\n'));
    std::string answer;
    // Reading until the other end closes sets error to end of file, so the answer's prefix decides
    // instead.
    asio::read(socket, asio::dynamic_buffer(answer), error);
    const std::string text = answer.substr(answer.find(' ') + 1);
    if (!answer.starts_with("ok "))
        throw std::runtime_error(text);
    return text;
}

} // namespace Kwex::Backend::ControlPort
