/*
 * Checks two costs of the shell: whether overlays leave anything behind, and how long a frame may
 * take while cached pictures stream into a list. The first opens and closes an overlay many times
 * and compares heap and census with a baseline taken after warming up. The second fills the file
 * cache with avatars, scrolls on as each picture arrives, and keeps the slowest frame. Each has
 * its own fixture, as the first needs the booted game and the second only the services and a
 * renderer.
 */
#include "benchmarks/support/Clocks.h"
#include "engine/assets/Templates.h"
#include "engine/canvas/Image.h"
#include "engine/graphics/Picture.h"
#include "engine/graphics/Renderer.h"
#include "engine/platform/Window.h"
#include "engine/widgets/RecyclingList.h"
#include "framework/files/FileCache.h"
#include "framework/files/ImageFetcher.h"
#include "game/screens/shell/networkerror/NetworkErrorScene.h"
#include "game/widgets/LazyImageController.h"
#include "tests/support/ApplicationTest.h"
#include "tests/support/ServiceTest.h"

#include <benchmark/benchmark.h>
#include <fmt/format.h>

#include <ctime>
#include <malloc.h>
#include <set>

namespace Kwex::Valdor {
namespace {

// Counts the bytes handed out from malloc's arenas. Chunks that were freed but are kept by the
// allocator don't count, and neither do large blocks that come straight from mmap.
double HeapKilobytes()
{
    return static_cast<double>(mallinfo2().uordblks) / 1024;
}

double ThreadMilliseconds()
{
    return SecondsOn() * 1e3;
}

struct BootedGame final : ApplicationTest {
    BootedGame()
    {
        LaunchAndBoot();
        // Navigation begun by the boot has to end first, or it would mix with the overlays that
        // are measured.
        Await(Navigation().WhenIdle());
    }
    void TestBody() override {}

    static void OpenAndClose()
    {
        // Both steps are awaited, so one call is a complete cycle. The local reference is gone on
        // return and can't keep the overlay alive into the census.
        const Ref<NetworkErrorScene> overlay = Await(Navigation().PushOverlay(MakeRef<NetworkErrorSceneData>(true, true)));
        Await(Navigation().CloseOverlay(overlay));
    }
};

void OverlayPushedAndClosed(benchmark::State& state)
{
    const BootedGame game;
    // Lines kept by the log would look like heap growth. The previous sink is put back at the end,
    // for whatever runs next in this process.
    const Console::Sink kept = Console::Redirect([](Severity, std::string_view) {}); // a test's log keeps every line
    for (int warming = 0; warming < 20; warming++)
        game.OpenAndClose();
    // The first census is taken before the heap is read, and the second after it is read again, so
    // the memory of a census is never taken for growth.
    Census before = Engine::Current().TakeCensus();
    const double heap = HeapKilobytes();

    for (auto _ : state)
        game.OpenAndClose();

    state.counters["more heap, KB"] = HeapKilobytes() - heap;
    Census after = Engine::Current().TakeCensus();
    // The counts become doubles before the subtraction, so a kind that has shrunk shows as a
    // negative number.
    for (const std::string kind : {"waiting tasks", "preset sequences", "tweens", "objects", "materials"})
        state.counters["more " + kind] = static_cast<double>(after[kind]) - static_cast<double>(before[kind]);
    state.SetLabel("1,000 times, not drawn; goal: flat memory, no more of anything");
    Console::Redirect(kept);
}
BENCHMARK(OverlayPushedAndClosed)->Iterations(1000)->Unit(benchmark::kMicrosecond);

constexpr int AvatarCount = 50;

std::string AddressOf(int avatar)
{
    return fmt::format("https://127.0.0.1:1/avatars/{}.png", avatar); // nothing listens there: only the cache can answer
}

class AvatarSource final : public Component, public IListSource {
public:
    static void Describe(TypeBuilder<AvatarSource>& type)
    {
        type.Name("Benchmarks.AvatarSource");
        type.Base<Component>();
    }

    int GetItemCount() const override { return AvatarCount; }
    void SetCell(SceneObject& cell, int index) override
    {
        // Runs again for a cell that is reused for another row, and binds it to the new index. The
        // closure keeps a bare pointer to this source, which must therefore outlive the fetches.
        cell.Find<LazyImageController>()->SetImage([this, index] { return Fetch(index); });
    }

    Ref<IImageFetcher> Fetcher;
    // The rows whose picture has come at least once. A row that is fetched again after recycling
    // adds nothing.
    std::set<int> Arrived;

private:
    Task<ServiceResponseOf<Ref<Sprite>>> Fetch(int index)
    {
        const SpriteResponse response = co_await Fetcher->Fetch({AddressOf(index), "0"});
        // Only a response with a picture counts as arrived. A failed fetch leaves its row out, and
        // the scrolling then waits at that row. The status is passed on to the cell in both cases.
        if (response.Data)
            Arrived.insert(index);
        co_return ServiceResponseOf<Ref<Sprite>>(response.Data, ServiceResponse(response));
    }
};

struct WorstFrame {
    double Milliseconds = 0; // of the main thread: uploads count, the threads of a software rasteriser don't
    int Draws = 0;           // one for each avatar in sight
};

struct CachedAvatars final : ServiceTest {
    CachedAvatars()
    {
        Start();
        Engine::Get<Window>().OpenUnseen();
        Engine::Get<Renderer>().DrawsUnseen = true;
        Picture picture(512, 512);
        for (int y = 0; y < picture.Height(); y++)
            for (int x = 0; x < picture.Width(); x++)
                picture.At(x, y) = PackedColour(x / 2, y / 2, (x * x + y * y * 7) % 61, 255);
        const std::string file = picture.ToPng();
        // The picture is encoded once but stored under 50 keys. These are derived from the same
        // addresses that the source asks for, or the fetches would miss the cache.
        for (int avatar = 0; avatar < AvatarCount; avatar++)
            Await(Utils.FileCache->Set(ImageFetcher::CacheKeyOf(AddressOf(avatar)), file));
    }
    void TestBody() override {}

    /// Scrolls on whenever a row has its picture.
    WorstFrame ScrollThrough() const
    {
        SceneObject& canvas = Build(R"({"template": "templates/shell/ScreenCanvas.json", "children": [
            {"components": [{"_t": "RectangleMask"}, {"_t": "ScrollView", "Content": "Rows"}, {"_t": "RecyclingList", "Cell": "Rows/Row"}],
             "children": [{"name": "Rows", "components": [{"_t": "Rectangle", "Fill": true}], "children": [
                {"name": "Row", "active": false,
                 "components": [{"_t": "Rectangle", "Size": 96}, {"_t": "Image"}, {"_t": "LazyImageController"}]}]}]}]})");
        AvatarSource& source = canvas.Add<AvatarSource>();
        source.Fetcher = Utils.ImageFetcher;
        RecyclingList& list = *canvas.FindBelow<RecyclingList>();
        Step();
        list.Initialize(source);

        WorstFrame worst;
        int row = 0;
        double frameBegin = ThreadMilliseconds();
        // The condition is evaluated between frames and so serves as the frame timer: it closes
        // one interval and opens the next. The work of scrolling on falls into the following
        // interval.
        StepUntil([&] {
            worst.Milliseconds = std::max(worst.Milliseconds, ThreadMilliseconds() - frameBegin);
            frameBegin = ThreadMilliseconds();
            worst.Draws = std::max(worst.Draws, Engine::Get<Renderer>().Counts().Draws);
            // At most one row is passed in each frame, so a run takes at least 50 frames. The
            // arrival of row 49 makes row 50, which ends the run.
            if (source.Arrived.contains(row))
                list.SnapToIndex(++row);
            return row == AvatarCount;
        });
        // Removes the list and its source at once, so that the next run doesn't draw two lists.
        canvas.DestroyNow();
        return worst;
    }
};

void CachedAvatarsIntoAScrollingList(benchmark::State& state)
{
    const CachedAvatars avatars;
    // The driver compiles its shaders when they first draw, which a game has behind it before it shows a list.
    state.counters["with shader compiling, ms"] = avatars.ScrollThrough().Milliseconds;
    WorstFrame worst;
    // The projection compares times but returns the whole struct, so the draws reported below are
    // those of the run with the slowest frame, not the maximum over all runs.
    for (auto _ : state)
        worst = std::ranges::max(worst, avatars.ScrollThrough(), {}, &WorstFrame::Milliseconds);
    state.counters["worst frame, ms"] = worst.Milliseconds;
    state.counters["most draws"] = worst.Draws;
    state.SetLabel("50 of 512 x 512, uploaded and drawn; goal: worst frame under 16 ms of the main thread");
}
BENCHMARK(CachedAvatarsIntoAScrollingList)->Iterations(2)->Unit(benchmark::kMillisecond);

} // namespace
} // namespace Kwex::Valdor
