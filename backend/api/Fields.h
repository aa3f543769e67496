#pragma once

#include "backend/data/Vocabulary.h"

namespace Kwex::Backend {

enum class Status { Ok = 0, Error = 1, AuthenticationError = 2, Maintenance = 3, InputError = 4, MustUpdate = 5 };

/// Thrown to answer with `Ok` false. The reason is for the developer's log; the player is told nothing.
class Refusal : public std::runtime_error {
public:
    explicit Refusal(const std::string& reason, Status status = Status::InputError) : std::runtime_error(reason), Answer(status)
    {
    }

    Status Answer;
};

/// The members of a request or a hub message. Names match in any case, and numbers and flags may come as text, as the game
/// sends them. A member that is missing or of the wrong form is a `Refusal`.
class Fields {
public:
    explicit Fields(json::value members);
    static Fields Parse(std::string_view text);

    bool Has(std::string_view name) const { return Find(name) != nullptr; }
    std::string Text(std::string_view name) const;
    std::string TextOr(std::string_view name, std::string fallback) const { return Has(name) ? Text(name) : fallback; }
    int Number(std::string_view name) const;
    bool Flag(std::string_view name) const;
    Guid Id(std::string_view name) const;
    Fields Nested(std::string_view name) const { return Fields(Get(name)); }
    const json::value& Get(std::string_view name) const;

private:
    const json::value* Find(std::string_view name) const;

    json::value Members;
};

} // namespace Kwex::Backend
