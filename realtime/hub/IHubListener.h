#pragma once
#include "engine/base/Records.h"
#include "engine/base/Ref.h"

#include <exception>
#include <functional>
#include <vector>

namespace Kwex::Realtime {

/// Base of every interface that receives hub messages. Such an interface has one method a message, and lists them:
///
///     class IEchoHub : public virtual IHubListener {
///     public:
///         static HubMethods<IEchoHub> Methods() { return {{"OnEchoResponse", &IEchoHub::OnEchoResponse}}; }
///         virtual void OnEchoResponse(const Wire::EchoResponse& message) = 0;
///     };
///
/// All is called on the main thread, in the order in which it happened on the connection.
class IHubListener {
public:
    virtual ~IHubListener() = default;

    /// The error may be null.
    virtual void OnHubClosed(const std::exception_ptr& /*error*/) {}
    virtual void OnHubReconnecting(const std::exception_ptr& /*error*/) {}
    virtual void OnHubReconnected(const std::string& /*connectionId*/) {}
};

/// A method of the interface T. The server calls it by the short name of its one parameter's type.
template <class T>
struct HubMethod {
    template <class Message>
    HubMethod(std::string_view name, void (T::*method)(const Message&))
        : Name(name), Target(Orbis::TypeOf<Message>().ShortName()), Call([method](T& listener, std::string_view json) {
              (listener.*method)(Orbis::ReadRecord<Message>(json, Orbis::RecordRules::Hub()));
          })
    {
    }

    std::string_view Name; // for the log
    std::string_view Target;
    std::function<void(T& listener, std::string_view json)> Call;
};

template <class T>
using HubMethods = std::vector<HubMethod<T>>;

} // namespace Kwex::Realtime
