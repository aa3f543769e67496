#include "engine/base/Errors.h"
#include "tests/support/LocalBackend.h"

#include <gtest/gtest.h>

#include <cstdlib>

namespace {

/// The program against clients that we didn't write: each scenario of OtherClients.js runs in Node.
class BackendProgram : public testing::Test {
protected:
    bool Passes(const std::string& scenario) const
    {
        Backend.ExportToEnvironment();
        setenv("NODE_EXTRA_CA_CERTS", Backend.AuthorityFile().c_str(), 1);
        setenv("VALDOR_BACKEND_FOLDER", Backend.Folder().c_str(), 1);
        setenv("VALDOR_PROGRAMS", std::filesystem::read_symlink("/proc/self/exe").parent_path().c_str(), 1);
        setenv("VALDOR_HOME", Orbis::FindProgramHome().c_str(), 1);
        return std::system(("node \"$VALDOR_HOME/tests/backend/OtherClients.js\" " + scenario).c_str()) == 0;
    }

    Orbis::LocalBackend Backend;
};

} // namespace

TEST_F(BackendProgram, ServesTheOfficialJavaScriptHubClient)
{
    EXPECT_TRUE(Passes("hub"));
}

TEST_F(BackendProgram, NegotiatesWithOldClientsAndWithNoStrangers)
{
    EXPECT_TRUE(Passes("negotiation"));
}

TEST_F(BackendProgram, EncodesAsAnotherLibraryDecodes)
{
    EXPECT_TRUE(Passes("encodings"));
}

TEST_F(BackendProgram, SpoilsAnswersOnTheWire)
{
    EXPECT_TRUE(Passes("faults"));
}

TEST_F(BackendProgram, CutsOffWhoIsSilentAndWhoDoesNotListen)
{
    EXPECT_TRUE(Passes("idlers"));
}

TEST_F(BackendProgram, PaysWhoStillPlaysAsItEnds)
{
    ASSERT_TRUE(Passes("register"));
    Backend.Control("round last Cpr players 4 places 2");
    Backend.Control("eliminate last");
    const int before = std::stoi(Backend.Control("player last Coins"));
    Backend.Restart();
    EXPECT_GT(std::stoi(Backend.Control("player last Coins")), before);
}

TEST_F(BackendProgram, KeepsAccountsAndAuthorityWhenKilled)
{
    ASSERT_TRUE(Passes("register"));
    const std::string player = Backend.Control("player last");
    const std::string authority = Orbis::ReadFile(Backend.AuthorityFile());
    Backend.Kill();
    EXPECT_THROW(Backend.Control("players"), Orbis::Error);
    Backend.Start();
    EXPECT_EQ(Backend.Control("player last"), player);
    EXPECT_EQ(Orbis::ReadFile(Backend.AuthorityFile()), authority);
    EXPECT_TRUE(Passes("register"));
}
