#pragma once
#include "engine/base/Ref.h"
#include "framework/Tamber.h"

#include <exception>
#include <string>

namespace Kwex::Tamber {

/// What a player can quote to support.
class ISupportCode {
public:
    virtual ~ISupportCode() = default;
    virtual std::string Code() const = 0;

    /// Why it failed, in a line for the log; empty where nothing is known.
    virtual std::string Cause() const { return {}; }
};

class SupportCode final : public Shared, public ISupportCode {
public:
    explicit SupportCode(std::string code) : InternalCode(std::move(code)) {}
    std::string Code() const override { return InternalCode; }

private:
    std::string InternalCode;
};

/// How an operation ended. Responses are values: the richer ones derive from this, and lose nothing of it when they are
/// copied into it.
struct CallbackResponse {
    /// Ok, with an empty support code.
    static CallbackResponse Success() { return {true, MakeRef<Tamber::SupportCode>("")}; }

    CallbackResponse() = default;
    CallbackResponse(bool ok, Ref<const ISupportCode> supportCode) : Ok(ok), SupportCode(std::move(supportCode)) {}

    bool Fail() const { return !Ok; }

    bool Ok = false;
    Ref<const ISupportCode> SupportCode; // null where a failure has none

    /// What the operation threw in place of an answer.
    std::exception_ptr Thrown;

    /// A failure that the application answers itself (maintenance, a required update): show no error and don't try again.
    bool IsHandledCentrally = false;
};

template <class T>
struct CallbackResponseOf : CallbackResponse {
    CallbackResponseOf() = default;
    CallbackResponseOf(bool ok, Ref<const ISupportCode> supportCode, T data)
        : CallbackResponse(ok, std::move(supportCode)), Data(std::move(data))
    {
    }

    T Data{};
};

} // namespace Kwex::Tamber
