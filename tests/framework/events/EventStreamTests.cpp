/*
 * Checks how a stream passes values to its subscribers, and how domain events travel over such
 * streams. Listen writes down each value behind a subscriber's name, and a full stop for
 * completion, so one list shows who heard what and in which order.
 */
#include "framework/events/DomainEventsStream.h"

#include <gmock/gmock.h>

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre, testing::EndsWith, testing::ThrowsMessage;

class EventStreams : public testing::Test {
protected:
    Ref<IDisposable> Listen(const Ref<EventObservable<int>>& source, const std::string& name)
    {
        return source->Subscribe(
            [=, this](int value) { Heard.push_back(name + std::to_string(value)); }, [=, this] { Heard.push_back(name + "."); });
    }

    std::vector<std::string> Heard;
    const Ref<EventStream<int>> Stream = MakeRef<EventStream<int>>();
};

TEST_F(EventStreams, WhoComesOrLeavesDuringAValueDoesNotGetIt)
{
    CompositeDisposable leaving;
    leaving.AddDisposable(Stream->Subscribe([&](int) {
        // The first subscriber removes itself and "skipped", which has not had its turn yet, and
        // adds "late" in the same call. Value 1 reaches only "stays"; "late" begins with 2.
        leaving.Dispose();
        Listen(Stream, "late");
    }));
    leaving.AddDisposable(Listen(Stream, "skipped"));
    Listen(Stream, "stays");
    Stream->OnNext(1);
    Stream->OnNext(2);
    EXPECT_THAT(Heard, ElementsAre("stays1", "stays2", "late2"));
}

TEST_F(EventStreams, CompletionLeavesTheStreamUsableAndDisposalIsSilent)
{
    Listen(Stream, "a");
    Listen(Stream->Select([](int value) { return 2 * value; })->First(), "first");
    Stream->OnNext(4);
    Stream->OnNext(5);
    Stream->OnCompleted();
    Listen(Stream, "b");
    Stream->OnNext(6);
    Stream->Dispose();
    Listen(Stream, "c");
    Stream->OnNext(7);
    // First ends after one value, 2 * 4 = 8. Completion ends "a" but not the stream, so "b" still
    // gets 6. Disposal writes no "b." and leaves "c" without values.
    EXPECT_THAT(Heard, ElementsAre("a4", "first8", "a5", "a.", "b6"));
}

TEST_F(EventStreams, ASubscribersErrorReachesThePublisher)
{
    Stream->First()->Subscribe([](int) { throw ArgumentError("no"); });
    Listen(Stream, "a");
    // The error cuts the delivery short, so "a" misses 1. First has let go of the failing
    // subscriber by then, and 2 arrives.
    EXPECT_THROW(Stream->OnNext(1), ArgumentError);
    Stream->OnNext(2);
    EXPECT_THAT(Heard, ElementsAre("a2"));
}

struct IRang : IDomainEvent {};
struct Rang final : Shared, IRang {};

TEST_F(EventStreams, DomainEventsGoByInterfaceAndAreNotKept)
{
    int count = 0;
    // Nobody listens yet, and the event is not saved up for later subscribers, so the count ends
    // at 1.
    DomainEventsStream::Raise<IRang>(MakeRef<Rang>());
    const auto subscription = DomainEventsStream::GetStream<IRang>()->Subscribe([&](const Ref<IRang>&) { count++; });
    DomainEventsStream::Raise<IRang>(MakeRef<Rang>());
    EXPECT_THAT(
        [] { DomainEventsStream::Raise<Rang>(MakeRef<Rang>()); }, ThrowsMessage<InvalidOperationError>(EndsWith("Got: Rang")));
    subscription->Dispose();
    EXPECT_EQ(count, 1);
}

} // namespace
} // namespace Kwex::Tamber
