#include "engine/base/Authored.h"
#include "framework/files/StreamingAssetsReader.h"
#include "framework/keyboard/KeyboardLayouts.h"
#include "framework/locale/LocaleService.h"
#include "framework/phone/ports/DeviceFacts.h"
#include "game/services/ApplicationService.h"
#include "game/services/Crypto.h"
#include "game/services/ValdorConfig.h"
#include "game/services/ValdorServiceEndPointCode.h"
#include "game/services/texts/TextService.h"
#include "tests/support/ServiceTest.h"

namespace Kwex::Valdor {
namespace {

using namespace Tamber;
using testing::ElementsAre, testing::EndsWith, testing::MatchesRegex;

class TextLookUps : public ServiceTest {
protected:
    void StartIn(const std::string& language)
    {
        Simulator::Of<IDeviceFacts>().Facts.Language = language;
        Start();
        Add<ILocaleService, LocaleService>(ValdorConfig::LocalLanguages())->CreateOfflineLocale();
    }

    Ref<ITextService> WithTable(const std::string& language, std::string_view table)
    {
        StartIn(language);
        MakePrivateFolder(Folder.Path() / "strings");
        WriteFileWhole(Folder.Path() / "strings" / ("strings_" + language + ".json"), table);
        Utils.StreamingAssetsReader = MakeRef<StreamingAssetsReader>(Folder.Path());
        const Ref<ITextService> texts = Add<ITextService, TextService>();
        EXPECT_TRUE(Await(texts->LoadStrings()).Ok);
        return texts;
    }

    TemporaryFolder Folder;
};

TEST_F(TextLookUps, EveryShippedLanguageHasATableAKeyboardAndANameAndAnyOtherGetsEnglish)
{
    const auto cancelIn = [this](const std::string& language) {
        StartIn(language);
        const Ref<ITextService> texts = Add<ITextService, TextService>();
        EXPECT_EQ(Await(texts->LoadStrings()).SupportCode->Code(), "20101-200-0-1") << language;
        return (*texts)[TextKey::cancel];
    };
    const Authored names = Authored::Read(FindProgramHome() / "content/backend/locales.json")["Languages"];
    for (const auto& [language, isDefault] : ValdorConfig::LocalLanguages()) {
        cancelIn(language);
        EXPECT_NO_THROW(KeyboardLayouts::FromLanguage(language, ""));
        EXPECT_NO_THROW(names[language]);
    }
    EXPECT_EQ(cancelIn("xx"), cancelIn("en"));
    EXPECT_NE(cancelIn("de"), cancelIn("en"));
}

TEST_F(TextLookUps, AMissingOrBlankTextShowsItsKeyAndAFailedLoadKeepsTheTable)
{
    const auto texts = WithTable("en", R"({"loading": "  ", "app_name": null, "friends_counter": "{1} of {0}"})");
    std::filesystem::remove_all(Folder.Path() / "strings");
    EXPECT_TRUE(Await(texts->LoadStrings()).Fail());

    EXPECT_EQ(texts->GetFormat(TextKey::friends_counter, 3, "five"), "five of 3");
    EXPECT_THROW(texts->GetFormat(TextKey::friends_counter, 3), FormatError);
    EXPECT_EQ(texts->GetString(TextKey::loading), "loading");
    EXPECT_EQ(texts->GetFormat(TextKey::loading), "  ");
    EXPECT_EQ(texts->GetFormat(TextKey::app_name), "app_name");
    EXPECT_THAT(Log.Lines(), testing::Contains(EndsWith("[I] Chave 'loading' não tem conteúdo.")));
    EXPECT_EQ(texts->GetString(TextKey::cancel), "cancel");
    EXPECT_EQ(texts->GetString(static_cast<TextKey>(12345)), "12345");
    EXPECT_THAT(TakeErrors(), ElementsAre(EndsWith("Chave 'cancel' não encontrada."), EndsWith("Chave '12345' não encontrada.")));
    EXPECT_THROW(texts->GetList(ListTextKey::unknown), NotFoundError);
}

TEST_F(TextLookUps, ASlipInATableIsToldWithItsFileAndLine)
{
    const auto texts = WithTable("en", "{}");
    for (const std::string_view slip : {"{\n\"cancel\": \"Cancel\"\n\"loading\": \"\"}", "{\n\"cancel\":\n5}"}) {
        WriteFileWhole(Folder.Path() / "strings/strings_en.json", slip);
        EXPECT_THAT([&] { Await(texts->LoadStrings()); },
            testing::ThrowsMessage<DataError>(testing::StartsWith("strings/strings_en.json:3:1: expected ")));
    }
}

TEST_F(TextLookUps, CountsChooseTheFormOfTheLanguage)
{
    constexpr auto Key = PluralVariationTextKey::qualification_count;
    constexpr std::string_view Table = R"({"qualification_count-one": "one {0}"})";
    EXPECT_EQ(WithTable("pt", Table)->GetString(Key, 0), "one 0");
    EXPECT_EQ(WithTable("en", Table)->GetString(Key, 0), "qualification_count");
    EXPECT_EQ(TakeErrors().size(), 1u);
}

using GameCalls = ServiceTest;

TEST_F(GameCalls, TheShippedKeyReadsTheBackendsAnswersAndItKnowsTheEndpoint)
{
    StartBackend();
    Start();
    Utils = Await(
        ServiceUtils::Create({.Settings = Settings, .ServiceProvider = Application, .Crypto = MakeRef<Crypto>(*Settings)}));
    const Ref<IApplicationService> application = Add<IApplicationService, ApplicationService>(Application);
    Utils.ApiCaller->SetupLanguage("en");
    Backend->Control("fault config/get encoding both");
    Backend->Control("fault config/get member Msg \"Hi\"");
    const ServiceResponse response = Await(Utils.ApiCaller->Call(ValdorServiceEndPointCode::Config_Get, WithToken::No));
    EXPECT_TRUE(response.Ok);
    EXPECT_EQ(response.SupportCode->Code(), "0301-200-1-1");
    EXPECT_THAT(Application->Asked, ElementsAre("message Hi"));
    EXPECT_THAT(application->GetVersionAndBuildNumber(), MatchesRegex(R"(v[0-9.]+ \([0-9]+\))"));
}

} // namespace
} // namespace Kwex::Valdor
