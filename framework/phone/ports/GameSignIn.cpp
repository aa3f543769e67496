/*
 * Simulates the phone's sign-in with a secret file for each account. Authenticate makes the file
 * when the player first agrees and loads it into Secret; RequestServerSideAccess gives codes only
 * after that. A damaged file makes the sign-in fail and stays as it is.
 */
#include "framework/phone/ports/GameSignIn.h"

#include "engine/base/Console.h"
#include "engine/base/Files.h"
#include "engine/tasks/Tasks.h"

#include <fmt/format.h>

namespace Kwex::Tamber {

/// A damaged one is never replaced: what it leads to would be lost.
static Guid ReadSecret(const std::filesystem::path& file)
{
    if (const auto secret = Guid::Parse(ReadFile(file)); secret && !secret->IsEmpty())
        return *secret;
    throw FileError(fmt::format("The sign-in account {} is damaged.", file.string()));
}

SimulatedGameSignIn::SimulatedGameSignIn() : Account(Engine::Current().Folders.Private.filename()) {}

std::filesystem::path SimulatedGameSignIn::File() const
{
    // A player's folder "players/p1" has its account in "players/p1.account".
    return Engine::Current().Folders.Private.parent_path() / (Account + ".account");
}

Task<SignInStatus> SimulatedGameSignIn::Authenticate(bool silent)
{
    Note(silent ? "sign in silently" : "ask to sign in");
    co_await NextPost();
    const bool hasAgreed = std::filesystem::exists(File());
    if (!IsInstalled || (silent && !hasAgreed))
        co_return SignInStatus::Failed;
    if (!silent && Answer != SignInStatus::Success)
        co_return Answer;
    try {
        // The new secret is read back from the file, so first and later sign-ins take the same
        // path.
        if (!hasAgreed)
            WriteFileWhole(File(), Guid::New().ToString());
        Secret = ReadSecret(File());
        co_return SignInStatus::Success;
    } catch (const FileError& error) {
        Console::Error(error.what());
    }
    co_return SignInStatus::Failed;
}

Task<std::string> SimulatedGameSignIn::RequestServerSideAccess(bool forceRefresh)
{
    co_await NextPost();
    if (!IsAuthenticated() || RefusesAccess)
        throw InvalidOperationError("The sign-in service gave no access.");
    // Without a refresh the code stays the same: first "SECRET:0", after one refresh "SECRET:1".
    if (forceRefresh)
        Codes++;
    co_return Secret.ToString() + ":" + std::to_string(Codes);
}

void SimulatedGameSignIn::ChangeAccount(const std::string& name)
{
    // The name becomes part of a path in File, where a slash would lead to another folder.
    if (!Folders::IsKey(name) || name.find('/') != name.npos)
        throw ArgumentError(fmt::format("\"{}\" is no account's name.", name));
    Account = name;
    Secret = {};
}

} // namespace Kwex::Tamber
