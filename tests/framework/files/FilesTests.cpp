/*
 * Checks the program's private files and what is built on them: the store, the file cache, bundled
 * data and pictures fetched by address. The fixture starts all services on one root folder. Tests
 * write through Io or a service, then read back through another path, a second Start or a moved
 * clock. Errors that are reported but not thrown are collected with TakeErrors.
 */
#include "engine/tasks/Tasks.h"
#include "framework/files/FileCache.h"
#include "framework/files/ImageFetcher.h"
#include "framework/files/PersistentDataIO.h"
#include "framework/files/SpriteMaker.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/services/Version.h"
#include "framework/storage/DatabaseManager.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

using testing::AllOf, testing::Each, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::SizeIs,
    testing::StartsWith, testing::ThrowsMessage;
namespace fs = std::filesystem;

class Files : public ServiceTest {
protected:
    Files() { Start(); }

    IPersistentDataIO& Io() const { return *Utils.PersistentDataIO; }
    // Only the clock moves. Old cache files are looked for when the services start, so a test has
    // to call Start afterwards.
    static void PassDays(int days) { Clock::Current().SetDate(Clock::UtcNow() + TimeSpan::FromDays(days)); }

    const fs::path Root = Engine::Current().Folders.Private / Settings->PrivateName;
};

TEST_F(Files, NoPathLeavesTheRoot)
{
    Await(Io().WriteText("a/b/c.txt", "olá"));
    EXPECT_EQ(Await(Io().LoadText(Root / "a/x/../b/c.txt")), "olá");
    // The first path shares the root's text as a prefix but lies in a folder beside it, so
    // comparing the beginning of the text is not enough. The last has a null character inside, and
    // the length of 5 keeps the string from ending there.
    for (const std::string& path : {Root.string() + "-other/x", (Root / "../x").string(), std::string("../x"),
             std::string("a/../../x"), std::string("/etc/passwd"), std::string("\\x"), std::string("..\0/x", 5)}) {
        EXPECT_THROW(Await(Io().WriteText(path, "")), InvalidOperationError) << path;
        EXPECT_THROW(Await(Io().LoadBytes(path)), InvalidOperationError) << path;
        EXPECT_THROW(Io().Exists(path), InvalidOperationError) << path;
        EXPECT_THROW(Await(Utils.StreamingAssetsReader->LoadBytes({path})), InvalidOperationError) << path;
    }
}

TEST_F(Files, ListingDeletingAndMissingFiles)
{
    for (const char* const path : {"a/1.txt", "a/2.png", "a/b/3.txt"})
        Await(Io().WriteBytes(path, ""));
    // Without a search option only the folder itself is listed, so the file in a/b is left out.
    // The question mark below stands for exactly one character.
    EXPECT_THAT(*Await(Io().EnumerateFiles("a")), ElementsAre(Root / "a/1.txt", Root / "a/2.png"));
    EXPECT_THAT(*Await(Io().EnumerateFiles("a", "?.txt", SearchOption::AllDirectories)),
        ElementsAre(Root / "a/1.txt", Root / "a/b/3.txt"));
    Await(Io().Delete("a"));
    // A folder that is not there gives no list at all, which differs from an empty one. Deleting
    // it throws, while loading a missing file gives nothing and reports an error.
    EXPECT_FALSE(Await(Io().EnumerateFiles("a")));
    EXPECT_THAT([&] { Await(Io().Delete("a")); }, ThrowsMessage<FileError>(EndsWith("/a' não existe.")));
    EXPECT_FALSE(Await(Io().LoadText("a/1.txt")));
    EXPECT_THAT(TakeErrors(), ElementsAre(StartsWith("[PersistentDataIO.LoadText:")));
}

TEST_F(Files, ErasingEverythingWaitsForWritesAndLeavesTheStoreUsable)
{
    std::atomic<int> written = 0;
    std::jthread writer([&](const std::stop_token& stop) {
        for (; !stop.stop_requested(); written++)
            EXPECT_NO_THROW(Utils.DatabaseManager->Store(MakeRef<Version>("1.0")));
    });
    for (int round = 0; round < 10; round++) {
        written = 0;
        // Waiting for a fresh write in each round makes sure that the other thread is at work when
        // everything is erased.
        StepUntil([&] { return written > 0; }, Pace::Real);
        Await(Io().DeleteAll());
    }
    // Assigning an empty thread asks the old one to stop and waits for it. Without this a late
    // Store could follow the last DeleteAll.
    writer = {};
    Await(Io().DeleteAll());
    EXPECT_FALSE(Utils.DatabaseManager->Load<Version>());
}

TEST_F(Files, WhatWasAskedForBeforeErasingDoesNotComeBack)
{
    for (int round = 0; round < 20; round++) {
        std::vector<Task<>> work;
        Utils.DatabaseManager->StoreLater(MakeRef<Version>("1.0"));
        for (const char* const name : {"a", "b", "c"})
            work.push_back(Io().WriteText(name, "of the erased account"));
        Utils.DatabaseManager->StoreLater(MakeRef<Version>("1.1"));
        // The erasing is asked for last, while the writes before it may still be under way. None
        // of them may land after it, and the rounds are repeated because that depends on timing.
        work.push_back(Io().DeleteAll());
        Await(WhenAll(work));
        ASSERT_FALSE(Utils.DatabaseManager->Load<Version>());
        ASSERT_THAT(*Await(Io().EnumerateFiles("")), SizeIs(0));
    }
    Utils.DatabaseManager->StoreLater(MakeRef<Version>("2.0"));
    // Load sees a value given to StoreLater without waiting for it, and the store works again
    // after being erased.
    EXPECT_TRUE(Utils.DatabaseManager->Load<Version>());
}

TEST_F(Files, ReadOnlyDataAnswersLikeADownload)
{
    // The first three bytes are the UTF-8 byte order mark, which must not appear in the loaded
    // text.
    Await(Io().WriteBytes("marked.txt", "\xEF\xBB\xBFok"));
    const auto reader = MakeRef<StreamingAssetsReader>(Root);
    const BodyResponse found = Await(reader->LoadText({"marked.txt", "20101"}));
    EXPECT_EQ(found.Data, "ok");
    // A local read answers with the codes of a web request, 200 when the file is there and 404
    // when it is not, behind the code given by the caller.
    EXPECT_EQ(ServiceResponse(found).SupportCode->Code(), "20101-200-0-1");
    const BodyResponse missing = Await(reader->LoadText({"none.txt", "20101"}));
    EXPECT_FALSE(missing.Data || ServiceResponse(missing).Ok);
    EXPECT_EQ(ServiceResponse(missing).SupportCode->Code(), "20101-404-0-1");
}

TEST_F(Files, ABundleHoldsAssetsByName)
{
    WriteContent("bundles_2/places.bin", R"({"Near": {}, "Far": {"ContentUrl": "https://far.example"}})");
    const auto load
        = [&](const char* name) { return Utils.StreamingAssetsReader->LoadAssetBundle(AssetBundlePathHelper::LocalPath(name)); };
    EXPECT_EQ(load("places")->LoadAsset<AddressablesSettings>("Far")->ContentUrl, "https://far.example");
    // A missing bundle gives null and a reported error; nothing is thrown.
    EXPECT_FALSE(load("none"));
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("bundles_2/none.bin")));
}

TEST_F(Files, TheCacheForgetsWhatWasNotUsedForThirtyDays)
{
    for (const char* const key : {"unused", "read", "garbled", "unstamped"})
        Await(Utils.FileCache->Set(key, key));
    // Each cached file has a second one ending in "-cache" that holds its time stamp. One is made
    // unreadable here and one removed, so neither file has a usable age.
    Await(Io().WriteText("cache/files/garbled-cache", "soon"));
    Await(Io().Delete("cache/files/unstamped-cache"));
    PassDays(29);
    Start();
    EXPECT_THAT(TakeErrors(), ElementsAre(HasSubstr("unstamped-cache")));
    EXPECT_TRUE(Utils.FileCache->Exists("unused"));
    // Reading renews the stamp on day 29. On day 31 "read" is two days old, while "unused" is past
    // its thirty and goes.
    EXPECT_EQ(Await(Utils.FileCache->Get("read")), "read");
    EXPECT_FALSE(Await(Utils.FileCache->Get("garbled")));
    PassDays(2);
    Start();
    EXPECT_THAT(
        *Await(Io().EnumerateFiles("cache/files")), ElementsAre(Root / "cache/files/read", Root / "cache/files/read-cache"));
    // A cache that was made but never initialized must refuse to answer.
    EXPECT_THROW(Await(MakeRef<FileCache>(Utils.PersistentDataIO)->Get("read")), InvalidOperationError);
}

class StuckFiles final : public Shared, public IPersistentDataIO {
public:
    Task<FileList> EnumerateFiles(std::string, std::string, SearchOption) override { co_return std::vector<fs::path>{"stuck"}; }
    Task<FileInfoList> GetFiles(std::string, std::string, SearchOption) override { co_return std::nullopt; }
    // Read as a time stamp this is long past, so the cache takes the file for outdated and tries
    // to delete it.
    Task<std::optional<std::string>> LoadText(std::string) override { co_return "0"; }
    Task<std::optional<std::string>> LoadBytes(std::string) override { co_return "bytes"; }
    Task<> WriteText(std::string, std::string) override { co_return; }
    Task<> WriteBytes(std::string, std::string) override { co_return; }
    Task<> Delete(std::string) override { throw FileError("not permitted"); }
    Task<> DeleteAll() override { co_return; }
    bool Exists(const std::string&) const override { return true; }
};

TEST_F(Files, ACacheFileThatCannotBeDeletedDoesNotStopTheStart)
{
    const auto cache = MakeRef<FileCache>(MakeRef<StuckFiles>());
    Await(cache->Initialize());
    // Both failed deletions are reported, and Initialize carries on to the end, so the file can
    // still be read.
    EXPECT_THAT(TakeErrors(), AllOf(SizeIs(2), Each(HasSubstr("not permitted"))));
    EXPECT_EQ(Await(cache->Get("stuck")), "bytes");
}

TEST_F(Files, OnlyPicturesAreCachedAndBadEntriesAreDownloadedAgain)
{
    StartBackend();
    Start();
    const std::string picture = "pictures/avatar-lia.png";
    const UriCode address{Backend->BaseUrl() + '/' + picture, "0403"};
    const std::string key = ImageFetcher::CacheKeyOf(address.Uri);
    const auto fetch = [&] {
        const SpriteResponse response = Await(Utils.ImageFetcher->Fetch(address));
        EXPECT_EQ(response.Fail(), !response.Data);
        // A picture is in the cache exactly when its fetch succeeded, whether the server refused
        // it or sent something that is no picture.
        EXPECT_EQ(Utils.FileCache->Exists(key), !response.Fail());
        return (response.Fail() ? "failed " : "") + ServiceResponse(response).SupportCode->Code();
    };
    Backend->Control("fault " + picture + " http 404 times 1");
    EXPECT_EQ(fetch(), "failed 0403-404-0-1");
    Backend->Control("fault " + picture + " corrupt times 1");
    EXPECT_EQ(fetch(), "failed 0403-200-0-1");
    EXPECT_EQ(fetch(), "0403-200-0-1");
    // The status is left out when the answer comes from the cache, and so only three of the four
    // fetches reach the backend.
    EXPECT_EQ(fetch(), "0403--0-1");
    EXPECT_EQ(Backend->Calls(picture), 3);

    // What lies in the cache is checked as well: an entry that is no picture counts as missing and
    // is downloaded anew.
    Await(Utils.FileCache->Set(key, "<html>Please log in</html>"));
    EXPECT_EQ(fetch(), "0403-200-0-1");
    EXPECT_EQ(TakeErrors().size(), 2u);
    // The key names the file on disk, so it has to stay the same for an address; otherwise
    // pictures cached earlier would no longer be found.
    EXPECT_EQ(ImageFetcher::CacheKeyOf("https://x/é😀.png"), "1541175649");
}

TEST_F(Files, LargePicturesDecodedTogetherArriveInFramesOfTheirOwn)
{
    std::vector<Task<Ref<Sprite>>> sprites;
    for (int count = 0; count < 3; count++)
        sprites.push_back(Utils.SpriteMaker->MakeOnWorker(Picture(512, 512).ToPng()));
    // All three are decoded before the first frame, so only the last part of the work, one sprite
    // in each frame, is measured below.
    Engine::Current().Workers.Finish();

    for (const int arrived : {1, 2, 3}) {
        Step();
        EXPECT_EQ(std::ranges::count_if(sprites, [](const auto& sprite) { return sprite.IsDone(); }), arrived);
    }
}

TEST_F(Files, APictureThatCameWithTheProgramNeedsNoNetwork)
{
    Await(Io().WriteBytes("own.png", Picture(3, 2).ToPng()));
    // Nothing is passed for the first argument and no backend is started, so a path inside the
    // root has to be served by the reader alone.
    const auto fetcher = MakeRef<ImageFetcher>(nullptr, MakeRef<StreamingAssetsReader>(Root), Utils.SpriteMaker, Utils.FileCache);
    EXPECT_EQ(Await(fetcher->Fetch({Root / "own.png"})).Data->Size(), Vector2(3, 2));
}

} // namespace
} // namespace Kwex::Tamber
