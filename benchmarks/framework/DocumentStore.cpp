/*
 * Measures a document store kept in a temporary folder: a single durable write against the same
 * steps done by hand, single writes on top of stored records, and reading them all back. Each
 * benchmark builds its own FilledStore before its timing loop, so the filling is not part of the
 * result.
 */
#include "engine/base/Files.h"
#include "framework/storage/BaseRoot.h"
#include "framework/storage/DatabaseManager.h"

#include <benchmark/benchmark.h>

#include <fcntl.h>

namespace Kwex::Tamber {
namespace {

/// 500 bytes as JSON.
struct Happening final : BaseRoot {
    static void Describe(TypeBuilder<Happening>& type)
    {
        type.Name("Bench.Happening");
        type.Base<IRoot>();
        type.Member("Id", &Happening::Id);
        type.Member("Text", &Happening::Text);
    }
    Happening() = default;
    // 428 characters of text leave 72 of the 500 bytes for the id and the JSON around them.
    explicit Happening(Guid id) : BaseRoot(id), Text(428, 'x') {}

    std::string Text;
};

struct FilledStore {
    explicit FilledStore(std::int64_t count)
    {
        const Session session = Manager->CreateSession();
        for (int i = 0; i < count; i++)
            session.Save(MakeRef<Happening>(Guid::New()));
        session.Complete();
    }

    // Declared before Manager, whose initialiser reads its path, and so also destroyed after it.
    TemporaryFolder Folder;
    Ref<IDatabaseManager> Manager
        = MakeRef<DatabaseManager>(MakeRef<Database>(Folder.Path(), std::vector<Ref<IDatabaseMigration>>(), Obfuscation::On));
};

/// In turns with its yardstick, as a disk's pace changes from second to second.
void DurablePut(benchmark::State& state)
{
    using Stopwatch = std::chrono::steady_clock;
    const FilledStore store(0);
    const auto record = MakeRef<Happening>(Guid::New());
    const std::filesystem::path& folder = store.Folder.Path();
    const std::string bytes(500, 'x');
    std::vector<double> ratios;
    for (auto _ : state) {
        const auto start = Stopwatch::now();
        store.Manager->Store(record);
        const auto middle = Stopwatch::now();
        {
            // The inner block closes the file before the rename.
            const OpenFile file(folder / "bare.new", O_WRONLY | O_CREAT | O_TRUNC);
            file.Write(bytes);
            file.Sync();
        }
        std::filesystem::rename(folder / "bare.new", folder / "bare");
        SyncFolder(folder);
        const std::chrono::duration<double> ours = middle - start;
        ratios.push_back(ours / (Stopwatch::now() - middle));
        state.SetIterationTime(ours.count());
    }
    std::ranges::sort(ratios);
    // The middle of the sorted ratios, the 51st of 100, so a few slow moments of the disk hardly
    // move it.
    state.counters["times a bare write"] = ratios[ratios.size() / 2];
    state.SetLabel("goal: at most 1.2");
}
BENCHMARK(DurablePut)->UseManualTime()->Iterations(100);

void AppendOneToStoredEvents(benchmark::State& state)
{
    const FilledStore store(state.range(0));
    for (auto _ : state)
        store.Manager->Store(MakeRef<Happening>(Guid::New()));
}
// Thirty rounds take a store of 100 to only 130, so the size stays near the argument. Real time
// also counts waiting for the disk.
BENCHMARK(AppendOneToStoredEvents)->Arg(100)->Arg(1000)->UseRealTime()->Iterations(30);

void ReadAllStoredEvents(benchmark::State& state)
{
    const FilledStore store(state.range(0));
    for (auto _ : state)
        benchmark::DoNotOptimize(store.Manager->CreateSession().GetRepository<Happening>().ListAll());
    state.SetItemsProcessed(state.iterations() * state.range(0));
}
BENCHMARK(ReadAllStoredEvents)->Arg(100)->Arg(1000);

} // namespace
} // namespace Kwex::Tamber
