/*
 * Tests how assets are loaded, shared, dropped and downloaded, and how settings and private
 * folders survive restarts and crashes. Two small asset types stand for real ones: a text read by
 * its own loader, and a JSON object that refers to such a text. The asset and settings tests run
 * inside an engine, while those of folders and file times work on temporary folders directly.
 * Files are written first and then loaded by key, and many checks depend on who still holds a
 * reference at that point.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/IRemoteContent.h"
#include "engine/assets/StoredSettings.h"
#include "engine/tasks/Tasks.h"
#include "tests/support/EngineTest.h"

#include <sys/stat.h>

#include <fcntl.h>

namespace Orbis {
namespace {

namespace fs = std::filesystem;
using testing::ElementsAre;
using testing::HasSubstr;

// An asset whose loader notes the thread it ran on, so that a test can tell loading in the
// background from loading on the main thread.
struct Poem : Shared {
    static void Describe(TypeBuilder<Poem>& type)
    {
        type.Name("Test.Poem");
        type.Loader(&Load, true);
    }

    static Ref<Poem> Load(const AssetFile& file)
    {
        // Gives the tests a file that exists and can be read but still fails to load.
        if (file.Bytes().empty())
            throw FormatError("no words");
        auto poem = MakeRef<Poem>();
        poem->Words = file.Bytes();
        poem->WasLoadedOnMain = Scheduler::IsMainThread();
        return poem;
    }

    std::string Words;
    bool WasLoadedOnMain = false;
};

// Has no loader of its own and is read through its described member. Opening refers to its poem by
// key, which lets a test hold one asset only through another.
struct Book : Shared {
    static void Describe(TypeBuilder<Book>& type)
    {
        type.Name("Test.Book");
        type.Member("Opening", &Book::Opening);
    }
    AssetRef<Poem> Opening;
};

using AssetLoading = EngineTest;

TEST_F(AssetLoading, SharesOneAssetAmongOverlappingLoads)
{
    WriteContent("poem.txt", "roses");
    const auto first = Assets::Current().LoadLater<Poem>("poem.txt");
    const auto second = Assets::Current().LoadLater(AssetRef<Poem>("poem.txt"));
    // Loading has not moved on yet, so the second request really overlaps the first.
    EXPECT_EQ(first.Fraction(), 0);
    EXPECT_EQ(Await(first.Task()), Await(second.Task()));
    EXPECT_FALSE(first.Result()->WasLoadedOnMain);
    EXPECT_EQ(Assets::Current().Load<Poem>("poem.txt"), first.Result());

    // Each handle is released once. A second release is an error, and the other handle is not
    // affected by the first.
    first.Release();
    EXPECT_FALSE(first.IsValid());
    EXPECT_THROW(first.Release(), InvalidOperationError);
    // An empty reference has its null result at once, with nothing to await.
    EXPECT_EQ(Assets::Current().LoadLater(AssetRef<Poem>()).Result(), nullptr);
}

TEST_F(AssetLoading, KeepsChangesUntilNobodyHoldsTheAsset)
{
    WriteContent("poem.txt", "roses");
    WriteContent("books.json", R"({"first": {"Opening": "poem.txt"}})");
    Ref<Book> book = Assets::Current().Load<Book>("books.json#first");
    // Changes the shared poem in memory only. The file still says roses, which is how the test can
    // tell a kept asset from a reloaded one.
    book->Opening->Words = "violets";
    Assets::Current().UnloadUnused();
    EXPECT_EQ(Assets::Current().Load<Poem>("poem.txt")->Words, "violets");
    // The book was the last holder of the poem. Letting go is not enough by itself: the poem is
    // dropped by the UnloadUnused that follows.
    book = nullptr;
    Assets::Current().UnloadUnused();
    EXPECT_EQ(Assets::Current().Load<Poem>("poem.txt")->Words, "roses");
}

TEST_F(AssetLoading, ACopyIsNeverShared)
{
    WriteContent("poem.txt", "roses");
    const AssetRef<Poem> poem("poem.txt");
    // If copies were shared, violets would turn up in the next copy or in the asset itself.
    poem.Copy()->Words = "violets";
    EXPECT_EQ(poem.Copy()->Words, "roses");
    EXPECT_EQ(poem->Words, "roses");
}

TEST_F(AssetLoading, NamesABrokenAssetOnceAndGoesOn)
{
    WriteContent("empty.txt", "");
    const AssetRef<Poem> broken("empty.txt");
    // Asking twice gives null twice but a single report, so a broken asset used in every frame
    // does not flood the log.
    EXPECT_EQ(broken.Get(), nullptr);
    EXPECT_EQ(broken.Get(), nullptr);
    EXPECT_THAT(TakeErrors(), ElementsAre("empty.txt: no words"));
    // Keys that lead out of the content folder are treated just like a file that does not exist.
    for (const std::string key : {"absent.txt", "../CMakeLists.txt", "/etc/passwd"})
        EXPECT_THROW(Await(Assets::Current().LoadLater<Poem>(key).Task()), UnknownAssetError) << key;
}

// A remote source with a single entry. Its stated size, 4, matches the length of the text it
// returns, and no value means that the key is not on offer.
struct Library : Shared, IRemoteContent {
    std::optional<std::int64_t> SizeOf(const std::string& key) const override
    {
        return key == "far/poem.txt" ? std::optional(4) : std::nullopt;
    }
    Task<std::string> Fetch(std::string) override { co_return "fern"; }
};

TEST_F(AssetLoading, DownloadsWhatIsOnOffer)
{
    Assets& assets = Assets::Current();
    assets.Remote = MakeRef<Library>();
    EXPECT_EQ(assets.DownloadSize("far/poem.txt"), 4);
    EXPECT_THROW(assets.DownloadSize("far/other.txt"), UnknownAssetError);
    EXPECT_EQ(Await(assets.LoadLater<Poem>("far/poem.txt").Task())->Words, "fern");
    // Once loaded, nothing is left to download, until the stored copy is cleared.
    EXPECT_EQ(assets.DownloadSize("far/poem.txt"), 0);
    assets.ClearDownload("far/poem.txt");
    EXPECT_EQ(assets.DownloadSize("far/poem.txt"), 4);
}

using Settings = EngineTest;

TEST_F(Settings, OutlastTheRunWithTheirKinds)
{
    StoredSettings::Current().SetInt("quality", -2);
    // A whole number stored as a float must come back as a float. Asked for as an integer it gives
    // the fallback, 9, and not 3.
    StoredSettings::Current().SetFloat("whole", 3);
    StoredSettings::Current().SetFloat("tiny", 1e-20f);
    // Quotes, a line break, a backslash and a letter beyond ASCII all have to survive being
    // written and read again.
    StoredSettings::Current().SetText("\"odd\"", "line\nbreak \\ ç");
    StoredSettings::Current().SetText("gone", "1");
    StoredSettings::Current().Delete("gone");
    RestartEngine();

    // Fetched again after the restart, since the earlier engine and its settings are gone.
    const StoredSettings& settings = StoredSettings::Current();
    EXPECT_EQ(settings.GetInt("quality"), -2);
    EXPECT_EQ(settings.GetFloat("whole"), 3);
    EXPECT_EQ(settings.GetInt("whole", 9), 9);
    EXPECT_EQ(settings.GetFloat("tiny"), 1e-20f);
    EXPECT_EQ(settings.GetText("\"odd\""), "line\nbreak \\ ç");
    EXPECT_FALSE(settings.Has("gone"));
    // Only the owner may read or write the file.
    EXPECT_EQ(fs::status(Engine::Current().Folders.Private / "settings.json").permissions(), fs::perms(0600));
}

TEST_F(Settings, ThatWereSavedNowAreThereForAProgramThatNeverEndedInOrder)
{
    StoredSettings::Current().SetInt("quality", 2);
    StoredSettings::Current().SaveNow();
    // A second object reads the file while the engine still runs, just as a new process would
    // after a crash.
    EXPECT_EQ(StoredSettings().GetInt("quality"), 2);
}

TEST_F(Settings, ThatCannotBeReadArePutAside)
{
    const fs::path file = Engine::Current().Folders.Private / "settings.json";
    // The text breaks off after a complete entry. Even that entry is not taken over, and the whole
    // file is kept under another name.
    WriteFileWhole(file, "{\"quality\": 2, \"ha");
    EXPECT_FALSE(StoredSettings::Current().Has("quality"));
    EXPECT_THAT(ReadFile(file.string() + ".broken"), HasSubstr("quality"));
}

TEST(PrivateFolders, AreOneForEachRunningProgramAndFoundAgain)
{
    const TemporaryFolder home;
    // Points the search for a private folder at a temporary one, so the test does not touch the
    // real data of whoever runs it.
    setenv("XDG_DATA_HOME", home.Path().c_str(), 1);
    // Optional, so that its hold on the folder can be given up in the middle of the test.
    std::optional<Folders> first = Folders::OfThisMachine("game");
    const Folders second = Folders::OfThisMachine("game");
    // Copied, because the path is needed after the folders object is gone.
    const fs::path firstPlace = first->Private;
    EXPECT_NE(second.Private, firstPlace);
    EXPECT_EQ(fs::status(firstPlace).permissions(), fs::perms(0700));
    // The second folder is still in use, so it cannot be claimed again.
    EXPECT_THROW(Folders::WithPrivate(second.Private), FileError);
    first.reset();
    fs::create_directory(firstPlace / "cache");
    const fs::path beside = firstPlace.native() + ".account.4711.new";
    // Lies beside the folder of the second program, which is still running and may be in the
    // middle of writing it. It must therefore stay.
    const fs::path ofAnother = second.Private.native() + ".account.4711.new";
    for (const fs::path& file : {beside, ofAnother})
        WriteFileWhole(file, "");
    // Two names look like unfinished writes and two do not; "what is new" merely ends in the same
    // word.
    for (const char* const file : {"settings.json", "settings.json.4711.orbis-part", "cache/picture.png.12.new", "what is new"})
        WriteFileWhole(firstPlace / file, "");
    EXPECT_EQ(Folders::OfThisMachine("game").Private, firstPlace);
    EXPECT_FALSE(
        fs::exists(firstPlace / "settings.json.4711.orbis-part") || !fs::is_empty(firstPlace / "cache") || fs::exists(beside))
        << "a former run was killed in mid-write";
    EXPECT_TRUE(fs::exists(firstPlace / "settings.json") && fs::exists(firstPlace / "what is new") && fs::exists(ofAnother));
    unsetenv("XDG_DATA_HOME");
}

TEST(PrivateFolders, OfThePlayersChoiceLoseOnlyWhatTheProgramLeftHalfWritten)
{
    const TemporaryFolder home;
    const fs::path chosen = home.Path() / "notes";
    fs::create_directory(chosen);
    // The first two names look like leftovers but may be the player's own files, in the chosen
    // folder and beside it. Only the ending with the engine's name marks a file that may be
    // removed.
    for (const char* const file : {"notes/list.5.new", "notes.2024.new", "notes/settings.json.4711.orbis-part"})
        WriteFileWhole(home.Path() / file, "");
    const Folders folders = Folders::WithPrivate(chosen);
    EXPECT_TRUE(fs::exists(chosen / "list.5.new") && fs::exists(home.Path() / "notes.2024.new"));
    EXPECT_FALSE(fs::exists(chosen / "settings.json.4711.orbis-part"));
}

TEST(FileTimes, TheCreationIsInUtcAndStaysWhenTheFileChanges)
{
    const TemporaryFolder folder;
    const fs::path file = folder.Path() / "replay";
    EXPECT_THROW(CreationTime(file), FileError);

    const DateTime before = DateTime::SystemNow();
    WriteFileWhole(file, "round");
    const DateTime created = CreationTime(file);
    EXPECT_GT(created + TimeSpan::FromSeconds(2), before); // file systems keep a coarser clock
    EXPECT_LE(created, DateTime::SystemNow());

    // The word struct is needed, because the function has the same name and hides the type.
    struct statx facts{};
    if (statx(AT_FDCWD, file.c_str(), 0, STATX_BTIME, &facts) != 0 || !(facts.stx_mask & STATX_BTIME))
        GTEST_SKIP() << "This file system keeps no creation times.";
    // Moves the time of the last change by a day, so a creation time taken from it would differ.
    fs::last_write_time(file, fs::last_write_time(file) + std::chrono::hours(24));
    EXPECT_EQ(CreationTime(file), created);
}

} // namespace
} // namespace Orbis
