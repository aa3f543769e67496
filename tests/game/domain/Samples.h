#pragma once
#include "engine/base/Records.h"
#include "game/domain/Record.h"

#include <gmock/gmock.h>

namespace Kwex::Valdor {

template <class Shape>
Shape FromApi(std::string_view json)
{
    return ReadRecord<Shape>(json, RecordRules::Api());
}

template <class Shape>
Shape FromHub(std::string_view json)
{
    return ReadRecord<Shape>(json, RecordRules::Hub());
}

/// A sample with its first `what` changed, which must be there.
inline std::string With(std::string_view sample, std::string_view what, std::string_view instead)
{
    return std::string(sample).replace(sample.find(what), what.size(), instead);
}

inline Guid GuidEndingIn(std::uint8_t number)
{
    Guid guid;
    guid.Bytes.back() = number;
    return guid;
}

inline DateTime Moment(std::string_view text)
{
    return DateTime::Parse(text).value();
}

/// One change that spoils a good sample, and a piece of the error that must follow.
struct Flaw {
    std::string_view What;
    std::string_view Instead;
    std::string_view Complaint;
};

template <class Map>
void ExpectRefusals(std::string_view sample, Map map, std::initializer_list<Flaw> flaws)
{
    ASSERT_NO_THROW(map(std::string(sample)));
    for (const Flaw& flaw : flaws) {
        const std::string spoiled = With(sample, flaw.What, flaw.Instead);
        EXPECT_THAT([&] { map(spoiled); }, testing::ThrowsMessage<Error>(testing::HasSubstr(flaw.Complaint))) << flaw.Instead;
    }
}

template <class Shape>
void ExpectApiRefusals(std::string_view sample, std::initializer_list<Flaw> flaws)
{
    ExpectRefusals(sample, [](const std::string& json) { FromApi<Shape>(json).ToDomain(); }, flaws);
}

} // namespace Kwex::Valdor
