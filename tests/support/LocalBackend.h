#pragma once

#include "engine/base/Files.h"

#include <map>
#include <string>

namespace Orbis {

/// The real backend program as a child process, with a throw-away folder and a loopback address of its own, so that its hub
/// port clashes with no other test's. It ends with this object, and with the thread that started it.
class LocalBackend {
public:
    /// Returns when the backend is ready.
    LocalBackend();
    ~LocalBackend();

    const std::string& Host() const { return Address; }
    const std::string& BaseUrl() const { return Told.at("VALDOR_BASE_URL"); }
    const std::string& HubUrl() const { return Told.at("VALDOR_HUB_URL"); }
    const std::string& AuthorityFile() const { return Told.at("VALDOR_AUTHORITY"); }
    const std::filesystem::path& Folder() const { return Data.Path(); }

    /// Tells a game in this process where the backend is, as ./play does.
    void ExportToEnvironment() const;

    /// Sets a switch, such as "fault player/login status 3 times 1", and gives its answer. `valdor-backend --help` lists them.
    /// One that the backend doesn't understand throws.
    std::string Control(const std::string& line) const;

    /// How often a call ("player/login") or a hub method has come in since the last start.
    int Calls(const std::string& name) const { return std::stoi(Control("calls " + name)); }

    void Stop();
    /// Without a chance to tidy up.
    void Kill();
    /// At the same addresses, with the same accounts and authority; switches are off again.
    void Start();
    void Restart();

private:
    bool TryStart(const std::string& port);
    int End(int signal);

    TemporaryFolder Data;
    std::string Address;
    std::map<std::string, std::string> Told;
    int Process = 0;
};

} // namespace Orbis
