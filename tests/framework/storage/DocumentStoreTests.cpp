/*
 * Tests the document store, which keeps each collection in a file with one record per line, at
 * three levels: sessions and repositories, the files on disk, and writes handed to a background
 * worker. Most tests change notes through a session and compare the texts read back by a new one.
 * Opening the store again over the same folder leaves only what reached the disk. Others kill a
 * child process in the middle of a write, cut or damage the file, or block the disk, and expect
 * the old state or the new one, never a mixture.
 */
#include "engine/base/Files.h"
#include "engine/base/Text.h"
#include "engine/host/Engine.h"
#include "engine/tasks/Scheduler.h"
#include "framework/locale/Locale.h"
#include "framework/storage/BaseRoot.h"
#include "framework/storage/DatabaseManager.h"
#include "framework/utilities/TextForms.h"
#include "tests/support/ErrorLog.h"

#include <gmock/gmock.h>
#include <sys/ptrace.h>
#include <sys/stat.h>
#include <sys/wait.h>

#include <csignal>
#include <fstream>

namespace Kwex::Tamber {
namespace {

using testing::ElementsAre, testing::EndsWith, testing::StartsWith, testing::StrEq, testing::ThrowsMessage,
    testing::UnorderedElementsAre;
namespace fs = std::filesystem;

struct Note : BaseRoot {
    static void Describe(TypeBuilder<Note>& type)
    {
        type.Name("Sample.Note");
        type.Base<IRoot>();
        type.Member("Id", &Note::Id);
        type.Member("Text", &Note::Text);
    }
    std::string Text;
};

// RootAttribute<Note> puts reminders into the notes' collection, so a stored Reminder turns up in
// a Repository<Note> and still has its own type.
struct Reminder : Note, RootAttribute<Note> {
    static void Describe(TypeBuilder<Reminder>& type)
    {
        type.Name("Sample.Reminder");
        type.Base<Note>();
        type.Base<RootAttribute<Note>>();
    }
};

struct Credential final : Note {
    static void Describe(TypeBuilder<Credential>& type)
    {
        type.Name("Sample.Credential");
        type.Base<Note>();
    }
    // For such a type an unreadable record makes loading throw and stays in its file, where an
    // ordinary one would be moved aside.
    static constexpr bool IsIrreplaceable = true;
};

/// A note is known by its first letter.
template <class Kind = Note>
Ref<Kind> Make(const std::string& text)
{
    const auto note = MakeRef<Kind>();
    // Only the first byte of the Id is set, so "a" and "a2" are the same document and saving the
    // second replaces the first. Empty text throws from at().
    note->Id.Bytes[0] = static_cast<std::uint8_t>(text.at(0));
    note->Text = text;
    return note;
}

std::string TextsOf(const std::vector<Ref<Note>>& notes)
{
    std::vector<std::string> texts;
    for (const Ref<Note>& note : notes)
        texts.push_back(note->Text);
    return Join(texts, " ");
}

class DocumentStore : public testing::Test {
protected:
    DocumentStore() { Open(); }

    // Builds a new store over the same folder, as a restarted program would. What the previous one
    // held only in memory isn't carried over.
    void Open(Obfuscation obfuscation = Obfuscation::On, std::vector<Ref<IDatabaseMigration>> migrations = {})
    {
        Store = MakeRef<Database>(Folder.Path() / "dm", migrations, obfuscation);
        Manager = MakeRef<DatabaseManager>(Store);
    }

    void Change(const std::vector<std::string>& saved, const std::vector<std::string>& removed = {}) const
    {
        const Session session = Manager->CreateSession();
        for (const std::string& text : saved)
            session.Save(Make(text));
        // Removal goes by Id, so a newly made note with the right first letter is enough.
        for (const std::string& text : removed)
            session.Remove(Make(text));
        session.Complete();
    }

    // Reads through a new session, so changes another session hasn't completed don't show.
    std::string All() const { return TextsOf(Manager->CreateSession().GetRepository<Note>().ListAll()); }
    // The collection's file, or with a suffix one of its companions: "_tmp", "_tmpbkp" or
    // "_unreadable".
    fs::path File(const std::string& suffix = "") const
    {
        return Store->RootPath() / (Store->CollectionName(TypeOf<Note>()) + suffix);
    }
    void AddToFile(std::string_view bytes) const { std::ofstream(File(), std::ios::app) << bytes; }

    // Members are destroyed in reverse order, so the manager and the store go before the folder
    // they write in, and the log goes last.
    ErrorLog Lines;
    TemporaryFolder Folder;
    Ref<Database> Store;
    Ref<IDatabaseManager> Manager;
};

// Names and line were computed with Python. Players' data depends on them.
TEST_F(DocumentStore, NamesLinesAndRightsAreTheGoldenOnes)
{
    const fs::path version = Store->RootPath() / "1fa4d0b375d35a54f5d8d2699ac3a26b";
    EXPECT_EQ(ReadFile(version),
        "pk10j01lTVtbW1tbW1tbWFtbW1tYW1tbW1hbW1tbWFtbW1tbW1tbW1tbW01XTYGQnZ6UmplNZVxXTYqfTWVNb4yfjI2MnpCBkJ2elJqZTag=\n");
    EXPECT_EQ(Store->CollectionName(TypeOf<Locale>()), "479aba37817a4c8c1688c3ec8af26356");
    EXPECT_EQ(fs::status(version).permissions(), fs::perms(0600));
    EXPECT_EQ(fs::status(Store->RootPath()).permissions(), fs::perms(0700));
    // A fresh store holds its version record and nothing else.
    EXPECT_EQ(std::distance(fs::directory_iterator(Store->RootPath()), {}), 1);

    Open(Obfuscation::Off);
    Manager->RegisterType(TypeOf<Language>());
    Manager->RegisterType(TypeOf<Country>());
    const auto locale = MakeRef<Locale>(MakeRef<Language>("PT", "português", false));
    locale->SetCountry(MakeRef<Country>("br", "Brasil", false));
    Manager->Store(locale);
    EXPECT_EQ(ReadFile(Store->RootPath() / "Kwex.Tamber.Tolvo.Domain.Locale"),
        R"({"Id":")" + locale->GetId().ToString()
            + R"(","Language":{"Code":"pt","Name":"português","Default":false,"_t":"Language"},)"
            + R"("Country":{"Code":"br","Name":"Brasil","Default":false,"_t":"Country"},"MustReloadCountry":false,"_t":"Locale"})"
            + "\n");
    EXPECT_EQ(Manager->Load<Locale>()->Country()->Name(), "Brasil");
}

TEST_F(DocumentStore, DocumentsKeepTheirPlaceAndQueriesPage)
{
    Change({"c", "a", "b"});
    Change({"d"});
    // A changed document keeps its place, so a2 stands where a stood, and a new one goes to the
    // end. Removing z, which was never stored, is no error.
    Change({"e", "a2"}, {"b", "z"});
    EXPECT_EQ(All(), "c a2 d e");

    Manager->RegisterType(TypeOf<Reminder>());
    Manager->Store(Make<Reminder>("r"));
    const Repository<Note> notes = Manager->CreateSession().GetRepository<Note>();
    const auto isShort = [](const Note& note) { return note.Text.size() == 1; };
    // The texts of one letter are c, d, e and r; skipping one and taking two gives d and e. A
    // negative start with a count of zero gives nothing.
    EXPECT_EQ(TextsOf(notes.Where(isShort, 1, 2)), "d e");
    EXPECT_EQ(TextsOf(notes.Where(isShort, -1, 0)), "");
    EXPECT_EQ(notes.Count(isShort), 4);
    EXPECT_TRUE(notes.ListAll().back().As<Reminder>());
    EXPECT_THAT([&] { Store->CollectionName(TypeOf<Language>()); },
        ThrowsMessage<InvalidOperationError>(EndsWith("Language nao herda de IRoot")));

    Manager->ClearData();
    EXPECT_TRUE(fs::is_empty(Store->RootPath()));
    Change({"f"});
    EXPECT_EQ(All(), "f");
}

TEST_F(DocumentStore, ASessionKnowsEachDocumentOnceAndRefusesContradictions)
{
    Change({"a", "b", "c"});
    const Session session = Manager->CreateSession();
    const Repository<Note> notes = session.GetRepository<Note>();
    const std::vector<Ref<Note>> read = notes.ListAll();
    // Within a session the same document is the same object, however it is read.
    EXPECT_EQ(notes.FirstOrDefault(), read[0]);
    session.Save(read[0]);
    // The document is already in the session as read[0], so this second copy is dropped. What
    // counts is the text read[0] has at Complete, even if it is set after Save.
    session.Save(Make("a, saved second"));
    read[0]->Text = "a2";
    // The change shows in this session because the object is shared, but without Save it never
    // reaches the store.
    read[2]->Text = "c, never saved";
    session.Remove(read[1]);
    EXPECT_EQ(TextsOf(notes.ListAll()), "a2 c, never saved");
    // Count still includes b, although ListAll already leaves out what is marked for removal.
    EXPECT_EQ(notes.Count(), 3);
    EXPECT_THAT([&] { session.Save(read[1]); }, ThrowsMessage<InvalidOperationError>(StrEq("IRoot marked to be removed")));
    EXPECT_THAT([&] { session.Remove(read[0]); }, ThrowsMessage<InvalidOperationError>(StrEq("IRoot marked to be saved")));
    EXPECT_EQ(All(), "a b c");

    session.Complete();
    EXPECT_EQ(All(), "a2 c");
    EXPECT_THAT([&] { session.Complete(); }, ThrowsMessage<InvalidOperationError>(StrEq("sessão ja commitada")));
    // Completing ends the session for its repositories too, not just for further commits.
    EXPECT_THROW(notes.FirstOrDefault(), InvalidOperationError);
}

/// Runs the work in a child that is killed at its nth stop, just before or after a system call. False if it ended first.
bool KillAtStop(int stop, const std::function<void()>& work)
{
    const pid_t child = fork();
    if (child == 0) {
        if (ptrace(PTRACE_TRACEME, 0, nullptr, nullptr) != 0)
            _exit(1);
        // Stops the child before the work begins, so that the parent's first waitpid returns and
        // stop 0 means nothing has been done yet.
        raise(SIGSTOP);
        work();
        // Leaves without running destructors; otherwise the child's copy of the fixture could
        // clean up the folder the parent still uses.
        _exit(0);
    }
    int state = 0;
    waitpid(child, &state, 0);
    // PTRACE_SYSCALL lets the child run to the next entry into or return from a system call, so
    // each pass moves it by half a call.
    for (int passed = 0; passed < stop && WIFSTOPPED(state); passed++) {
        ptrace(PTRACE_SYSCALL, child, nullptr, nullptr);
        waitpid(child, &state, 0);
    }
    // The child has ended: either the work took fewer stops, or tracing was refused and it left
    // with 1 at once.
    if (!WIFSTOPPED(state))
        return false;
    kill(child, SIGKILL);
    waitpid(child, &state, 0);
    return true;
}

TEST_F(DocumentStore, AProcessKilledBetweenAnyTwoFileOperationsLeavesTheOldStateOrTheNew)
{
    // Stop 0 kills a child that has done nothing, so a false here can only mean that tracing isn't
    // possible.
    if (!KillAtStop(0, [] {}))
        GTEST_SKIP() << "This machine lets no process trace its child.";
    // The rows cover an append, a replacement, a mixed change and an append to a file with an
    // unreadable line, which has to be set aside during the same write.
    const struct {
        std::vector<std::string> Saved;
        std::vector<std::string> Removed;
        std::string After;
        std::string Damage;
    } writes[] = {
        {{"c"}, {}, "a b c"},
        {{"a2"}, {}, "a2 b"},
        {{"c", "d"}, {"a"}, "b c d"},
        {{"c"}, {}, "a b c", "a line to set aside\n"},
    };
    for (const auto& write : writes) {
        std::set<std::string> seen;
        // Tries one stop further each time, until the work ends before it is reached. Each round
        // starts from the same two notes.
        for (int stop = 0, wasKilled = true; wasKilled; stop++) {
            Manager->ClearData();
            Change({"a", "b"});
            AddToFile(write.Damage);
            // The change happens in the child, so this process's store knows nothing of it and has
            // to be opened again before reading.
            wasKilled = KillAtStop(stop, [&] { Change(write.Saved, write.Removed); });
            Open();
            const std::string state = All();
            seen.insert(wasKilled ? state : "ended");
            // Leftovers of the broken write must not hinder the next one either.
            Change({"z"});
            ASSERT_EQ(All(), state + " z") << "at stop " << stop;
        }
        // Both states have to occur: if only one did, the kills wouldn't have fallen on both sides
        // of the point where the write takes effect.
        EXPECT_THAT(seen, UnorderedElementsAre("a b", write.After, "ended"));
    }
}

TEST_F(DocumentStore, AnAppendThatAPowerCutToreLeavesTheOldStateOrTheNew)
{
    Change({"a"});
    const std::size_t before = ReadFile(File()).size();
    Change({"b"});
    const std::string whole = ReadFile(File());
    // Cuts the file at each length from before the second record up to one byte short of the
    // whole.
    for (std::size_t size = before; size < whole.size(); size++) {
        std::ofstream(File()) << whole.substr(0, size);
        Open();
        Change({"c"});
        // If only the final newline is missing, the record is complete and b survives. With
        // anything shorter the torn rest is dropped, and c must not be glued to it.
        EXPECT_EQ(All(), size + 1 == whole.size() ? "a b c" : "a c");
    }
}

TEST_F(DocumentStore, ABackupWithoutItsMainFileIsTheState)
{
    Change({"a"});
    // Leaves the files as a replacement would if it stopped after moving the main file away: the
    // backup is complete and the temporary file is not. The next write has to build on the backup
    // and clear up both.
    fs::rename(File(), File("_tmpbkp"));
    std::ofstream(File("_tmp")) << "half";
    Change({"b", "c"});
    EXPECT_EQ(All(), "a b c");
    EXPECT_FALSE(fs::exists(File("_tmpbkp")) || fs::exists(File("_tmp")));
}

TEST_F(DocumentStore, WhatCannotBeReadMovesAsideUnlessItIsIrreplaceable)
{
    // Builds a line in the store's own form: each byte raised by 0x2B, then base64. The cast wraps
    // round at 256, so 0xFF becomes 0x2A.
    const auto scrambled = [](std::string json) {
        for (char& byte : json)
            byte = static_cast<char>(byte + 0x2B);
        return ToBase64(json) + '\n';
    };
    // Four ways to be unreadable: no base64, invalid UTF-8, JSON cut short, and a null in place of
    // an object.
    const std::string junk = "not base64!\n" + scrambled("{\"Text\":\"\xFF\"}") + scrambled("{\"Id\":") + scrambled("null");
    Change({"a"});
    AddToFile(junk);
    EXPECT_EQ(All(), "a");
    AddToFile(junk);
    Change({"b"});
    // The second batch is added to the first, byte for byte, so nothing set aside earlier is
    // overwritten.
    EXPECT_EQ(ReadFile(File("_unreadable")), junk + junk);
    EXPECT_EQ(All(), "a b");

    // Well-formed JSON whose Text has the wrong type. A mere read is enough to set it aside, as
    // the next two checks show.
    const std::string newer = scrambled(R"({"Id":"00000000-0000-0000-0000-000000000000","Text":["in parts"]})");
    AddToFile(newer);
    EXPECT_EQ(All(), "a b");
    EXPECT_EQ(ReadFile(File("_unreadable")), junk + junk + newer);

    const fs::path credentials = Store->RootPath() / Store->CollectionName(TypeOf<Credential>());
    std::ofstream(credentials) << newer;
    EXPECT_THROW(Manager->Load<Credential>(), UnreadableRecordError);
    EXPECT_EQ(ReadFile(credentials), newer);

    // A record that can be parsed but has no Id isn't set aside: the write fails and leaves the
    // file as it was.
    AddToFile(scrambled(R"({"Text":"no Id"})"));
    const std::string before = ReadFile(File());
    EXPECT_THAT([&] { Change({"c"}); }, ThrowsMessage<InvalidOperationError>(StartsWith("KeyNotFoundException")));
    EXPECT_EQ(ReadFile(File()), before);

    fs::remove(File());
    // A directory can't be read as a file; that has to surface as an error and not pass for an
    // empty collection.
    fs::create_directory(File());
    EXPECT_THROW(Manager->Load<Note>(), FileError);
}

TEST_F(DocumentStore, WritersSideBySideLoseNothing)
{
    std::vector<std::jthread> writers;
    // The four ranges of ten characters ('0' to '9', 'A' to 'J', 'K' to 'T', 'a' to 'j') don't
    // overlap, so no two writers touch the same document.
    for (const char first : {'0', 'A', 'K', 'a'})
        writers.emplace_back([this, first] {
            for (char letter = first; letter < first + 10; letter++)
                for (const char* const version : {"", "2"})
                    Change({letter + std::string(version)});
        });
    // Destroying a jthread joins it, so all writing is over before the count. Each letter was
    // saved plain and then with a "2" in its place, which leaves 4 * 10 = 40 texts of two
    // characters.
    writers.clear();
    EXPECT_EQ(Manager->CreateSession().GetRepository<Note>().Count([](const Note& note) { return note.Text.size() == 2; }), 40);
}

struct Migration final : Shared, IDatabaseMigration {
    // Keeps a reference to the caller's list, which has to outlive the migration.
    Migration(int number, std::vector<int>& ran) : Number(number), Ran(ran) {}
    int Version() const override { return Number; }
    void Migrate(Database&) override { Ran.push_back(Number); }

    int Number;
    std::vector<int>& Ran;
};

TEST_F(DocumentStore, MigrationsRunOnceInOrderAndNeverOnAFreshStore)
{
    std::vector<int> ran;
    const auto open = [&](std::initializer_list<int> numbers) {
        std::vector<Ref<IDatabaseMigration>> migrations;
        for (const int number : numbers)
            migrations.push_back(MakeRef<Migration>(number, ran));
        Open(Obfuscation::On, migrations);
    };
    // The store already exists, opened by the fixture without migrations, so they are due here.
    // The gap stops it: 3 is expected next and 4 is found.
    EXPECT_THAT([&] { open({2, 4}); },
        ThrowsMessage<InvalidOperationError>(
            StrEq("incorrect migration - current version:3 migration version:4 database version: 2")));
    // The order of the list doesn't matter, they run by number; opening again runs none of them a
    // second time.
    open({4, 2, 3});
    open({2, 3, 4});
    EXPECT_THAT(ran, ElementsAre(2, 3, 4));

    Manager->ClearData();
    // After clearing, the store counts as new: it records version 5, the highest given, without
    // running anything.
    open({2, 3, 4, 5});
    EXPECT_EQ(ran.size(), 3u);
    EXPECT_EQ(Manager->Load<DatabaseVersion>()->Version(), 5);
}

TEST_F(DocumentStore, WritesForLaterKeepTheirOrderAndReachTheDiskUnasked)
{
    // Supplies the worker for the later writes, and is optional so that the test can end it before
    // the fixture does.
    std::optional<Engine> engine(Folders::WithPrivate(Folder.Path() / "engine"));
    // Repeated because how far the worker has got at each step differs from run to run. A round
    // ends empty, so the next starts afresh.
    for (int round = 0; round < 20; round++) {
        const Ref<Note> note = Make("a1");
        Manager->StoreLater(note);
        // StoreLater has to take the content at the call; this change must not show, as "a1" below
        // confirms.
        note->Text = "changed afterwards";
        Manager->StoreLater(Make("b1"));
        Manager->StoreLater(Make("b2"));
        ASSERT_EQ(All(), "a1 b2");

        Manager->StoreLater(Make("a2"));
        // A direct change must count as later than the writes still waiting, or a2 could land on
        // top of a3 afterwards.
        Change({"a3"}, {"b"});
        ASSERT_EQ(All(), "a3");

        Manager->StoreLater(Make("c"));
        // Clearing also discards waiting writes, so c must not come back.
        Manager->ClearData();
        ASSERT_EQ(All(), "");
    }
    Manager->StoreLater(Make("last"));
    // Ending the engine has to finish the waiting write without a Flush. The store is then opened
    // anew so that the text can only come from the disk.
    engine.reset();
    Open();
    EXPECT_EQ(All(), "last");
}

TEST_F(DocumentStore, AReadSeesWhatIsStillToBeWrittenWhileTheDiskHangs)
{
    const Engine engine(Folders::WithPrivate(Folder.Path() / "engine"));
    Change({"a1", "b1", "c1"});

    // The worker's temporary file is a pipe that nobody empties.
    ASSERT_EQ(mkfifo(File("_tmp").c_str(), 0600), 0);
    // One mebibyte, more than a pipe holds by default, so the worker stays stuck in the middle of
    // this write.
    const std::string huge(1 << 20, 'b');
    Manager->StoreLater(Make(huge));
    std::ifstream pipe(File("_tmp")); // opens once the worker has
    // Compared inside EXPECT_TRUE so that a failure doesn't print the whole text.
    EXPECT_TRUE(All() == "a1 " + huge + " c1");

    Manager->StoreLater(Make("b2"));
    Manager->StoreLater(Make("d1"));
    const Session session = Manager->CreateSession();
    session.Remove(Make("a"));
    session.CompleteLater();
    // The read lays the waiting changes over the older state in their order: b2 replaces the huge
    // text, a is gone and d1 comes last.
    EXPECT_EQ(All(), "b2 c1 d1");

    // The name goes first, so the next write creates an ordinary file instead of opening the pipe
    // again. Draining then frees the worker, which still has it open.
    fs::remove(File("_tmp"));
    pipe.ignore(std::numeric_limits<std::streamsize>::max());
    Manager->Flush();
    Open();
    EXPECT_EQ(All(), "b2 c1 d1");
    EXPECT_EQ(Lines.TakeErrors().size(), 1u) << "a pipe can't be synced";
}

TEST_F(DocumentStore, ARemovalThatWaitsTwiceCostsNoOtherWrite)
{
    const Engine engine(Folders::WithPrivate(Folder.Path() / "engine"));
    Scheduler::Current().Workers.Finish(); // so that all three wait together
    Change({"a"});
    // By the time the second removal is applied, a is already gone. That must not fail the batch,
    // or b, which waits with it, would be lost.
    for (int time = 0; time < 2; time++) {
        const Session session = Manager->CreateSession();
        session.Remove(Make("a"));
        session.CompleteLater();
    }
    Manager->StoreLater(Make("b"));
    Manager->Flush();
    EXPECT_EQ(All(), "b");
}

} // namespace
} // namespace Kwex::Tamber
