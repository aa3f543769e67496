/*
 * Checks that the asset manager reports failures as responses with a support code, that a handle
 * keeps its asset in memory, and that content from another folder is downloaded, cached and
 * cleared again. The fixture shares one settings object with the manager, so a test changes Place
 * and then calls InitializePad to make the change count. The last test stops the application with
 * requests under way and expects silence from them.
 */
#include "engine/assets/Assets.h"
#include "engine/graphics/Sprite.h"
#include "engine/tasks/OutsideWork.h"
#include "engine/tasks/Tasks.h"
#include "framework/assets/AddressablesManager.h"
#include "framework/settings/Settings.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Tamber {
namespace {

class Addressables : public ServiceTest {
protected:
    const std::string Png = Picture(3, 2).ToPng();
    const Ref<AddressablesSettings> Place = MakeRef<AddressablesSettings>();
    // Takes Place, which therefore has to be declared before it.
    const Ref<IAddressablesManager> Manager = MakeRef<AddressablesManager>(Place);
};

TEST_F(Addressables, FailuresAreResponsesAndAHandleKeepsItsAssetLoaded)
{
    WriteContent("sample/good.png", Png);
    WriteContent("sample/bad.png", "no picture");
    Await(Manager->Initialize());
    EXPECT_EQ(Manager->ContentUrl(), "");
    EXPECT_EQ(Await(Manager->LoadAsset<Sprite>("sample/none.png")).SupportCode->Code(), "addr-key");
    EXPECT_EQ(Await(Manager->LoadAsset(AssetRef<Sprite>())).SupportCode->Code(), "addr-key");
    // The file exists but is no picture, which gives another code than a missing key or an empty
    // reference.
    EXPECT_EQ(Await(Manager->LoadAsset<Sprite>("sample/bad.png")).SupportCode->Code(), "addr-unknown");

    const int before = Texture::LiveCount();
    // Just the handle outlives this statement, so it alone keeps the texture from being unloaded
    // below.
    const AddressableHandle handle = Await(Manager->LoadAsset<Sprite>("sample/good.png")).OperationHandle;
    Assets::Current().UnloadUnused();
    EXPECT_EQ(Texture::LiveCount(), before + 1);
    // Naming the same handle twice must do no harm.
    Manager->Release({handle, handle});
    Assets::Current().UnloadUnused();
    EXPECT_EQ(Texture::LiveCount(), before);
}

TEST_F(Addressables, ContentFromElsewhereIsFetchedOnceAndCanBeForgotten)
{
    const TemporaryFolder elsewhere;
    Place->ContentUrl = elsewhere.Path();
    Manager->InitializePad();
    // There is no catalog yet, and that counts as "addr-unknown" rather than as a missing key.
    EXPECT_EQ(Await(Manager->LoadAsset<Sprite>("far.png")).SupportCode->Code(), "addr-unknown");

    // The catalog gives the size in bytes for each name. It lists cut.png at full size while the
    // file lacks its first byte, so that download has to fail.
    WriteFileWhole(elsewhere.Path() / "catalog.json", fmt::format(R"({{"far.png":{0},"cut.png":{0}}})", Png.size()));
    WriteFileWhole(elsewhere.Path() / "far.png", Png);
    WriteFileWhole(elsewhere.Path() / "cut.png", Png.substr(1));
    // The bytes left to download: the whole file at first, 0 once it was loaded, and the whole
    // again after clearing.
    const auto stillToFetch = [&] { return Await(Manager->GetDownloadSizeForKey("far.png")).Data; };
    EXPECT_EQ(stillToFetch(), std::ssize(Png));
    EXPECT_EQ(Await(Manager->LoadAsset<Sprite>("far.png")).Data->Size(), Vector2(3, 2));
    EXPECT_EQ(stillToFetch(), 0);
    Manager->ClearDependencyCacheAsync("far.png");
    EXPECT_EQ(stillToFetch(), std::ssize(Png));
    EXPECT_TRUE(Await(Manager->DownloadDependencies("far.png")).Ok);
    EXPECT_TRUE(Await(Manager->DownloadDependencies("cut.png")).Fail());

    Place->PlatformHosting = true;
    Manager->InitializePad();
    EXPECT_THAT(Manager->ContentUrl(), testing::EndsWith("/kwex_android"));
}

TEST_F(Addressables, NoLoadOfAnApplicationThatWasResetReportsBack)
{
    const TemporaryFolder elsewhere;
    WriteFileWhole(elsewhere.Path() / "catalog.json", fmt::format(R"({{"far.png":{}}})", Png.size()));
    WriteFileWhole(elsewhere.Path() / "far.png", Png);
    WriteContent("near.png", Png);
    Place->ContentUrl = elsewhere.Path();
    Start({{typeid(IAddressablesManager), Manager}});
    Manager->InitializePad();

    int reports = 0;
    const ProgressReceiver count = [&](float) { reports++; };
    // Nothing is awaited, so a load from the content, a size query and a download are all pending
    // when Stop comes.
    const std::vector<Task<>> asked{WithoutResult(Manager->LoadAsset<Sprite>("near.png", count)),
        WithoutResult(Manager->GetDownloadSizeForKey("far.png")), WithoutResult(Manager->DownloadDependencies("far.png", count))};
    Stop();
    // Progress from before the stop is allowed and does not count.
    reports = 0;
    Await(Assets::Current().LoadLater<Sprite>("near.png").Task()); // the next application may want the same
    // Lets the work outside the main loop finish, then steps on, so that a late report would have
    // had its chance to show.
    StepUntil([] { return !OutsideWork::IsUnderWay(); });
    Step(5);
    EXPECT_EQ(reports, 0);
    for (const Task<>& task : asked)
        EXPECT_FALSE(task.IsDone());
}

} // namespace
} // namespace Kwex::Tamber
