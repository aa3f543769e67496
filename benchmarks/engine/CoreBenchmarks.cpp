/*
 * Measures the basic costs of the engine: cloning, destroying and updating objects, finding a
 * component by interface, awaiting tasks and posting to the main queue. The object benchmarks
 * share Table, which runs an engine and deals 10,000 clones of one template with the three small
 * components declared here. The task and queue benchmarks use Table just for its engine. Finish
 * turns the iterations into a rate per item.
 */
#include "engine/assets/Scenes.h"
#include "engine/assets/Templates.h"
#include "engine/base/Authored.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Tasks.h"

#include <benchmark/benchmark.h>

#include <thread>

namespace Orbis {
namespace {

constexpr int Count = 10'000;

// Not a component itself, but described as a type and named as a base of Card, so that Find can
// look for it.
struct IPriced {
    static void Describe(TypeBuilder<IPriced>& type) { type.Name("Bench.IPriced"); }
    virtual ~IPriced() = default;
    virtual int Price() const = 0;
};

struct Caption : Component {
    static void Describe(TypeBuilder<Caption>& type)
    {
        type.Name("Bench.Caption");
        type.Base<Component>();
        type.Member("Text", &Caption::Text);
        type.Member("Size", &Caption::Size);
    }
    std::string Text = "label";
    double Size = 12;
};

// The one component of the three that does something in a frame, and the one with a reference to
// another component.
struct Mover : Component {
    static void Describe(TypeBuilder<Mover>& type)
    {
        type.Name("Bench.Mover");
        type.Base<Component>();
        type.Member("Speed", &Mover::Speed);
        type.Member("Target", &Mover::Target);
    }
    void OnUpdate() override { Way += Speed; }

    double Speed = 2;
    // Not described as a member, unlike Speed and Target; it merely gives the update something to
    // write.
    double Way = 0;
    ObjectRef<Caption> Target;
};

struct Card : Component, IPriced {
    static void Describe(TypeBuilder<Card>& type)
    {
        type.Name("Bench.Card");
        type.Base<Component>();
        type.Base<IPriced>();
        type.Member("Cost", &Card::Cost);
    }
    int Price() const override { return Cost; }
    int Cost = 3;
};

/// An engine, and a template of three components.
class Table {
public:
    Table()
    {
        // The types must be known before the template is read, since it names them. Its text has
        // 30 characters, more than the usual std::string keeps without allocating, so copying it
        // costs an allocation too.
        Running.Types.Add<Caption, Mover, Card>();
        Source = ReadObjects(
            Authored::Parse(R"({"name": "Card", "components": [{"_t": "Caption", "Text": "a longer text than fits inside"},
            {"_t": "Mover", "Target": "."}, {"_t": "Card", "Cost": 7}]})",
                "card"));
    }

    // Hands out a new parent with 10,000 clones. A caller that deals repeatedly has to destroy it,
    // or the objects pile up.
    SceneObject& Deal() const
    {
        SceneObject& cards = NewObject("Cards");
        for (int i = 0; i < Count; i++)
            Clone(*Source, &cards);
        return cards;
    }

    void Step() { Running.Step(0.01); }

private:
    // Stands before Source, so the template is released while the engine still exists.
    Engine Running{Folders::ThrowAway()};
    Ref<SceneObject> Source;
};

void Finish(benchmark::State& state, int items, const std::string& inExample)
{
    state.SetItemsProcessed(state.iterations() * items);
    state.SetLabel("beside: " + inExample);
}

void CreateFromTemplate(benchmark::State& state)
{
    Table table;
    for (auto _ : state) {
        SceneObject& cards = table.Deal();
        // Clearing away stays off the clock, including what destruction leaves to the next frame.
        state.PauseTiming();
        cards.Destroy();
        table.Step();
        state.ResumeTiming();
    }
    Finish(state, Count, "create an object with 3 components from a template");
}

void Destroy(benchmark::State& state)
{
    Table table;
    for (auto _ : state) {
        state.PauseTiming();
        SceneObject& cards = table.Deal();
        state.ResumeTiming();
        cards.Destroy();
        // The step is timed here, so that work put off until the frame counts as part of
        // destroying.
        table.Step();
    }
    Finish(state, Count, "destroy an object with 3 components");
}

void UpdateComponents(benchmark::State& state)
{
    Table table;
    table.Deal();
    // Two frames go by untimed, so that what happens only in an object's first frames stays out of
    // the result.
    table.Step();
    table.Step();
    for (auto _ : state)
        table.Step();
    Finish(state, 3 * Count, "frame of 10,000 objects, per component (3 each)");
}

// Card comes last in the template, so a search in order passes Caption and Mover first.
// DoNotOptimize keeps the compiler from dropping the call whose result nobody uses.
void FindByInterface(benchmark::State& state)
{
    const Table table;
    const SceneObject& cards = table.Deal();
    for (auto _ : state)
        for (const Ref<SceneObject>& card : cards.ChildrenInPlace())
            benchmark::DoNotOptimize(card->Find<IPriced>()->Price());
    Finish(state, Count, "find a component by interface (third of three)");
}

// Takes the task by value, so that the coroutine holds its own copy and can outlast the caller's
// expression when it suspends.
Task<int> AwaitOften(Task<int> task, int count)
{
    int sum = 0;
    for (int i = 0; i < count; i++)
        sum += co_await task;
    co_return sum;
}

// The sum is read at once and no queue runs in between, so this measures waits that go straight
// on: 10,000 of them per iteration.
void AwaitFinished(benchmark::State& state)
{
    const Table table;
    const Task<int> finished = CompletedTask(1);
    for (auto _ : state)
        benchmark::DoNotOptimize(AwaitOften(finished, Count).Result());
    Finish(state, Count, "co_await of a finished task");
}

void AwaitSuspended(benchmark::State& state)
{
    const Table table;
    for (auto _ : state) {
        const TaskSource<int> source;
        // The source has no value yet, so the coroutine stops at its co_await and returns here;
        // TrySet then lets it finish.
        const Task<int> task = AwaitOften(source.Task(), 1);
        source.TrySet(1);
        benchmark::DoNotOptimize(task.Result());
    }
    Finish(state, 1, "coroutine that suspends once, from call to result");
}

void PostFromFourThreads(benchmark::State& state)
{
    const Table table;
    MainQueue& queue = Engine::Current().Queue;
    for (auto _ : state) {
        // A plain int is enough, because the posted functions run inside RunSnapshot on this
        // thread. They hold a reference to it, which stays valid since the loop below ends only
        // after all 40,000 have run.
        int runs = 0;
        std::array<std::jthread, 4> threads;
        for (std::jthread& thread : threads)
            thread = std::jthread([&] {
                for (int post = 0; post < Count; post++)
                    queue.Post([&runs] { runs++; });
            });
        while (runs < 4 * Count)
            queue.RunSnapshot();
    }
    Finish(state, 4 * Count, "post from 4 threads and run");
}

// What runs on one thread is measured in processor time, which a busy machine doesn't stretch.
BENCHMARK(CreateFromTemplate)->Name("Core/an object of three components from a template");
BENCHMARK(Destroy)->Name("Core/destroying it");
BENCHMARK(UpdateComponents)->Name("Core/a frame of 30,000 components");
BENCHMARK(FindByInterface)->Name("Core/look-up by interface");
BENCHMARK(AwaitFinished)->Name("Core/a finished wait");
BENCHMARK(AwaitSuspended)->Name("Core/a suspended wait");
// The processor time of the main thread would leave out the four that post, so this one goes by
// the wall clock.
BENCHMARK(PostFromFourThreads)->Name("Core/posts from four threads")->UseRealTime();

} // namespace
} // namespace Orbis
