#pragma once
#include "engine/host/System.h"
#include "framework/Tamber.h"

#include <filesystem>
#include <string>

namespace Kwex::Tamber {

/// Takes the lines of RunPhoneSwitch from other programs, once it has been asked for: `Engine::Get<PhoneSocket>()`. It lies in the
/// player's folder, and only the same user may speak to it.
class PhoneSocket final : public System {
public:
    /// Gives the line to the game that runs in this folder, and waits for its answer. Throws an Error of one sentence.
    static std::string Ask(const std::filesystem::path& playerFolder, std::string_view line);

    /// Throws FileError where it can't listen.
    PhoneSocket();
    ~PhoneSocket() override;

    void Run(FramePhase phase) override;

private:
    const std::filesystem::path Folder;
    int Socket = -1;
};

} // namespace Kwex::Tamber
