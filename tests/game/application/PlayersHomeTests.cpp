/*
 * Checks which data folder the program picks for the backend it is pointed at. The choice depends
 * on two environment variables, on the authority files they lead to and on folders that already
 * exist, so the fixture sets all of this up in a temporary folder and clears the variables
 * afterwards.
 */
#include "engine/base/Files.h"
#include "framework/utilities/Hashes.h"
#include "game/application/ValdorProgram.h"

#include <gtest/gtest.h>

namespace Kwex::Valdor {
namespace {

class PlayersHome : public testing::Test {
protected:
    PlayersHome()
    {
        // Has to be set before the program is asked, or it would look into the real data folder of
        // whoever runs the tests.
        setenv("XDG_DATA_HOME", Folder.Path().c_str(), 1);
        MakePrivateFolder(Folder.Path() / "valdor/backend");
        WriteFileWhole(Folder.Path() / "valdor/backend/authority.pem", "mine");
        WriteFileWhole(Folder.Path() / "copy.pem", "mine");
        WriteFileWhole(Folder.Path() / "friend.pem", "a friend's");
        WriteFileWhole(Folder.Path() / "new.pem", "the friend's, made anew");
    }

    ~PlayersHome() override
    {
        // The environment belongs to the whole process and would carry over into later tests.
        for (const char* const name : {"XDG_DATA_HOME", "VALDOR_BASE_URL", "VALDOR_AUTHORITY"})
            unsetenv(name);
    }

    std::string At(const std::string& address, const std::string& authority) const
    {
        setenv("VALDOR_BASE_URL", address.c_str(), 1);
        setenv("VALDOR_AUTHORITY", authority.empty() ? "" : (Folder.Path() / authority).c_str(), 1);
        return ValdorProgram::PlayersHomeAtThisBackend();
    }

    const TemporaryFolder Folder;
};

TEST_F(PlayersHome, IsKnownByTheBackendsAuthorityAndNotByItsAddress)
{
    EXPECT_EQ(ValdorProgram::PlayersHomeAtThisBackend(), "valdor");
    EXPECT_EQ(At("https://192.0.2.1:15443", "copy.pem"), "valdor") << "the host plays, too";
    const std::string atFriends = At("https://192.0.2.2:15443", "friend.pem");
    EXPECT_TRUE(atFriends.starts_with("valdor/elsewhere/")) << atFriends;
    EXPECT_EQ(At("https://192.0.2.3:15443", "friend.pem"), atFriends);
    // The address is the same as in the first call for the friend, but another authority means
    // another home.
    EXPECT_NE(At("https://192.0.2.2:15443", "new.pem"), atFriends) << "it knows none of the former accounts";
}

TEST_F(PlayersHome, IsTheSameWhateverMailHasMadeOfTheAuthoritysLineEnds)
{
    const std::string address = "https://192.0.2.2:15443";
    const auto homeWith = [&](const std::string& copy) {
        WriteFileWhole(Folder.Path() / "sent.pem", copy);
        return At(address, "sent.pem");
    };
    // Line ends and a missing last one don't count, so this is still the "mine" of the own
    // backend.
    EXPECT_EQ(homeWith("mine\r\n"), "valdor");
    // Taken while no folder exists yet; the later steps depend on that order.
    const std::string atFriends = homeWith("a\nfriend's\n");
    EXPECT_EQ(homeWith("a\r\nfriend's\r\n"), atFriends);
    EXPECT_EQ(homeWith("a\nfriend's"), atFriends);

    // Folders used to be named after the copy as it came.
    const std::string former = "valdor/elsewhere/" + Tamber::Md5::ComputeHash("a\r\nfriend's\r\n");
    MakePrivateFolder(Folder.Path() / former);
    EXPECT_EQ(homeWith("a\r\nfriend's\r\n"), former);
    // The old folder is found even from a copy with plain line ends, though its name was made from
    // the one with \r\n.
    EXPECT_EQ(homeWith("a\nfriend's\n"), former);
    MakePrivateFolder(Folder.Path() / atFriends);
    // With both folders there, the line ends of the copy decide which is used.
    EXPECT_EQ(homeWith("a\r\nfriend's\r\n"), former) << "who began twice still has both";
    EXPECT_EQ(homeWith("a\nfriend's\n"), atFriends);
}

TEST_F(PlayersHome, IsKnownByTheAddressOfABackendThatTheSystemTrusts)
{
    // Without an authority file only the address is left to tell backends apart, and none of them
    // gets the own backend's folder.
    EXPECT_NE(At("https://one.example", ""), At("https://two.example", ""));
    EXPECT_NE(At("https://one.example", ""), "valdor");
}

} // namespace
} // namespace Kwex::Valdor
