/*
 * Shared ground for the hub tests: the messages exchanged with the test backend, the listener
 * interfaces, a diary and a fixture. The fixture starts the backend and registers a player, whose
 * token the hub connections then use. What the client or service reports ends up in the diary in
 * order of arrival, and tests take it out with Hear. Faults and pushes are ordered from the
 * backend by lines of text through Control.
 */
#pragma once
#include "framework/api/IApiCaller.h"
#include "realtime/hub/SignalRClient.h"
#include "tests/support/ServiceTest.h"

#include <fmt/format.h>

namespace Kwex::Realtime {

using namespace Tamber;

// The numbers show up outside the code: as the start of support codes such as "50101-000-0-0" and
// as requestCode in the body of a request.
enum class TestCode { Register = 1, Start = 50101, Stop = 50102, Echo = 51001, Nothing = 51009 };

// Describes a message with a single text for the type that derives from it, so each message only
// adds its name.
template <class T>
struct Worded {
    static void Describe(TypeBuilder<T>& type)
    {
        type.Name(T::Name);
        // Message is inherited, so its member pointer belongs to Worded<T>; the cast turns it into
        // one of T.
        type.Member("Message", static_cast<std::string T::*>(&T::Message));
    }

    std::string Message;
};

struct EchoRequest : Worded<EchoRequest> {
    static constexpr const char* Name = "Test.EchoRequest";
    static constexpr TestCode RequestCode = TestCode::Echo;
};

// Has no RequestCode, as it only travels from the server to the client.
struct EchoResponse : Worded<EchoResponse> {
    static constexpr const char* Name = "Test.EchoResponse";
};

/// Neither a method of the server, nor something that it pushes unasked.
struct Nothing : Worded<Nothing> {
    static constexpr const char* Name = "Test.Nothing";
    static constexpr TestCode RequestCode = TestCode::Nothing;
};

// Virtual inheritance gives the diary, which is both kinds of hub, a single IHubListener.
class ITestHub : public virtual IHubListener {
public:
    // The frames name the message type as their target, "EchoResponse"; the method name given here
    // appears in the log.
    static HubMethods<ITestHub> Methods() { return {{"OnEcho", &ITestHub::OnEcho}}; }
    virtual void OnEcho(const EchoResponse& echo) = 0;
};

class IOtherHub : public virtual IHubListener {
public:
    static HubMethods<IOtherHub> Methods() { return {{"OnNothing", &IOtherHub::OnNothing}}; }
    virtual void OnNothing(const Nothing& nothing) = 0;
};

/// Notes messages and notices in one list, as their order matters.
struct Diary final : Shared, ITestHub, IOtherHub, ISignalRClientListener {
    void OnEcho(const EchoResponse& echo) override { Note(echo.Message); }
    void OnNothing(const Nothing&) override { Note("nothing"); }
    void OnHubClosed(const std::exception_ptr& error) override { Note("closed", error); }
    void OnHubReconnecting(const std::exception_ptr& error) override { Note("reconnecting", error); }
    void OnHubReconnected(const std::string& connectionId) override { Note(connectionId.empty() ? "no id" : "reconnected"); }
    // The client's notices are noted in the same words as the service's, so one diary serves tests
    // of either.
    void OnClientClosed(const std::exception_ptr& error) override { OnHubClosed(error); }
    void OnClientReconnecting(const std::exception_ptr& error) override { OnHubReconnecting(error); }
    void OnClientReconnected(const std::string& connectionId) override { OnHubReconnected(connectionId); }

    void Note(const std::string& entry, const std::exception_ptr& error = nullptr)
    {
        EXPECT_TRUE(Scheduler::IsMainThread());
        // Stored before the reaction runs, so an entry remains even if its reaction throws or ends
        // the client.
        Entries.push_back(entry);
        // A notice without an error leaves the former text in place, so it can still be read after
        // a reconnection.
        if (error)
            LastError = MessageOf(error);
        // Keyed by the entry's text, so a message can set off a reaction just as a notice can.
        if (const auto* const reaction = FindValue(Reactions, entry))
            (*reaction)();
    }

    std::vector<std::string> Entries;
    std::string LastError;
    std::map<std::string, std::function<void()>> Reactions;
};

/// The real backend, with one registered player.
class HubTest : public ServiceTest {
protected:
    HubTest()
    {
        StartBackend();
        Start();
        Utils.ApiCaller->SetupLanguage("en");
        // A new device id registers a new player. The call goes without a token, since its answer
        // is what brings one.
        const auto fields = HttpData().AddField("deviceId", Guid::New());
        Token
            = Await(Utils.ApiCaller->Call<Account>({TestCode::Register, "player/register"}, fields, WithToken::No)).Record->Token;
    }

    std::string Control(const std::string& line) const { return Backend->Control(line); }
    // The message goes into the JSON as it is, so it must not contain quotes or backslashes.
    void Push(const std::string& message) const { Control(fmt::format(R"(push all EchoResponse {{"message":"{}"}})", message)); }

    /// Waits for so many entries in the diary, and takes all that are there.
    std::vector<std::string> Hear(std::size_t count) const
    {
        // Network answers need real time. More entries than asked for are returned too, which
        // makes an exact match fail on surplus ones.
        StepUntil([&] { return Heard->Entries.size() >= count; }, Pace::Real);
        return std::exchange(Heard->Entries, {});
    }

    void AwaitConnections(int count) const
    {
        // Asks the server for its own count, which may lag behind what the client believes.
        StepUntil([&] { return Control("hub-count") == std::to_string(count); }, Pace::Real);
    }

    Guid Token;
    const Ref<Diary> Heard = MakeRef<Diary>();

private:
    struct Account {
        static void Describe(TypeBuilder<Account>& type)
        {
            type.Name("Test.Account");
            type.Member("Token", &Account::Token);
        }

        Guid Token;
    };
};

} // namespace Kwex::Realtime
