#pragma once

#include "backend/net/EventLoop.h"

#include <string>

namespace Kwex::Backend {

/// The control call: one line comes in, "ok TEXT" or "error TEXT" goes out, the connection ends. The line begins with a
/// key that only the folder's owner can read, and the port is on 127.0.0.1 wherever the rest listens.
namespace ControlPort {

/// `run` gives the text, or throws what went wrong. Gives the port.
int Listen(EventLoop& loop, std::string key, std::function<std::string(const std::string&)> run);

/// The other end: gives the text, or throws the error.
std::string Ask(int port, const std::string& key, const std::string& command);

} // namespace ControlPort

} // namespace Kwex::Backend
