#include "GameTest.h"

#include "platform/services/Preferences.h"
#include "platform/services/Sqlite.h"

#include <csignal>
#include <sys/wait.h>
#include <unistd.h>

class PreferencesTest : public GameTest {
protected:
    QString path = folder.filePath("preferences.sqlite");

    // Another process, which saves 4 coins and runs until it is killed.
    template <typename Save>
    pid_t StartGame(Save save)
    {
        Preferences::Open({});
        int ready[] = { -1, -1 };
        EXPECT_EQ(pipe(ready), 0);
        const pid_t game = fork();
        if (game == 0) {
            Preferences::Open(path);
            Preferences::SetInt("coin", 4);
            save();
            if (write(ready[1], "", 1) == 1)
                pause();
            _exit(1);
        }
        close(ready[1]);
        char letter = 1;
        if (read(ready[0], &letter, 1) != 1)
            throw std::runtime_error("the other game didn't start");
        close(ready[0]);
        return game;
    }
};

TEST_F(PreferencesTest, KeepsTypesAndOriginalTexts)
{
    Preferences::Open(path);
    Preferences::SaveInt("level", 12, "0012");
    Preferences::SetInt("Level", 3);
    Preferences::SetFloat("ratio", 2.5f);
    Preferences::SetText("name", "آرمان 12");
    Preferences::SetText("gone", "x");
    Preferences::Remove("gone");
    for (int round = 0; round < 2; ++round) {
        EXPECT_EQ(Preferences::Int("level"), 12);
        EXPECT_EQ(Preferences::Text("level"), "0012");
        EXPECT_EQ(Preferences::Int("Level"), 3);
        EXPECT_EQ(Preferences::Float("ratio"), 2.5f);
        EXPECT_EQ(Preferences::Text("ratio"), "2.5");
        EXPECT_EQ(Preferences::Text("name"), "آرمان 12");
        EXPECT_EQ(Preferences::Int("name", 7), 7);
        EXPECT_FALSE(Preferences::Has("gone"));
        EXPECT_EQ(Preferences::Saved(), (std::map<QString, QString>{ { "level", "0012" } }));
        EXPECT_EQ(QFile::permissions(path) & (QFile::ReadGroup | QFile::ReadOther), QFile::Permissions());
        QFile::setPermissions(path, QFile::permissions(path) | QFile::ReadOther); // as of a restored copy
        Preferences::Open(path);
    }
    Preferences::RemoveAll();
    Preferences::Open(path);
    EXPECT_FALSE(Preferences::Has("level"));
}

TEST_F(PreferencesTest, AKillLosesOnlyTheLastFrame)
{
    Preferences::Open({});
    const QByteArray file = path.toUtf8();
    const pid_t game = fork();
    if (game == 0) {
        Preferences::Open(QString::fromUtf8(file));
        for (int i = 0; i <= 500; ++i) {
            Preferences::SetInt("coin", i);
            Preferences::SetInt("won", i);
            if (i < 500)
                Preferences::EndFrame();
        }
        raise(SIGKILL);
    }
    waitpid(game, nullptr, 0);
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("coin"), 499);
    EXPECT_EQ(Preferences::Int("won"), 499);
}

// Such as the program sqlite3, or a backup.
TEST_F(PreferencesTest, AnotherReaderLeavesTheLatestChanges)
{
    const pid_t game = StartGame([this] {
        Preferences::EndFrame();
        OpenSqlite(path); // as when the log is moved to the file
    });
    sqlite3_exec(OpenSqlite(path).get(), "SELECT * FROM sqlite_master", nullptr, nullptr, nullptr);
    EXPECT_TRUE(QFile::exists(path + "-wal")) << "the game still writes to it";
    kill(game, SIGKILL);
    waitpid(game, nullptr, 0);
}

TEST_F(PreferencesTest, ChangesAreSavedOnceTheDiskHasSpace)
{
    const QString missing = folder.filePath("full"), place = missing + "/preferences.sqlite";
    Preferences::Open(place);
    EXPECT_FALSE(Preferences::AreSaved());
    Preferences::SetInt("coin", 4);
    Pass(2);
    EXPECT_EQ(Preferences::Int("coin"), 4);
    EXPECT_EQ(TakeLog(), QStringList("preferences can't be saved: unable to open database file"));

    QDir().mkpath(missing);
    Preferences::SetInt("won", 1);
    Pass(2);
    EXPECT_TRUE(Preferences::AreSaved());
    Preferences::Open(place);
    EXPECT_EQ(Preferences::Int("coin"), 4);
    EXPECT_EQ(Preferences::Int("won"), 1);
}

TEST_F(PreferencesTest, AnUnreadableFileIsntOverwritten)
{
    QDir().mkpath(path + "/a folder in its place");
    Preferences::Open(path);
    Preferences::SetInt("coin", 4);
    Pass(2);
    EXPECT_FALSE(Preferences::AreSaved());
    EXPECT_EQ(Preferences::Int("coin"), 4);
    EXPECT_EQ(TakeLog().size(), 1);
}

TEST_F(PreferencesTest, OnlyOneGameCanLockThem)
{
    const pid_t first = StartGame(Preferences::Flush);
    Preferences::Open(path);
    EXPECT_TRUE(Preferences::AreLocked());
    EXPECT_EQ(Preferences::Int("coin"), 4);
    Preferences::SetInt("coin", 5);
    Preferences::Flush();
    EXPECT_EQ(TakeLog(), QStringList("preferences can't be saved: another game has locked them"));

    kill(first, SIGKILL);
    waitpid(first, nullptr, 0);
    Preferences::Open(path);
    EXPECT_FALSE(Preferences::AreLocked());
    EXPECT_EQ(Preferences::Int("coin"), 4);
}

TEST_F(PreferencesTest, AFileOfANewerVersionWorks)
{
    Preferences::Open(path);
    Preferences::SetInt("coin", 4);
    Preferences::Open({});
    sqlite3_exec(OpenSqlite(path).get(), "ALTER TABLE entries ADD COLUMN since INTEGER", nullptr, nullptr,
                 nullptr);
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("coin"), 4);
    Preferences::SetInt("coin", 5);
    Preferences::Open(path);
    EXPECT_EQ(Preferences::Int("coin"), 5);
}

TEST_F(PreferencesTest, ADamagedFileIsSetAside)
{
    constexpr int Page = 4096;
    for (const int from : { 0, Page }) { // damages everything, or only the entries
        Preferences::Open(path);
        Preferences::SetInt("coin", 4);
        Preferences::Open({});
        QFile file(path);
        ASSERT_TRUE(file.open(QIODevice::ReadWrite));
        file.seek(from);
        file.write(QByteArray(Page, 'x'));
        file.close();

        Preferences::Open(path);
        EXPECT_EQ(TakeLog(),
                  QStringList("the preferences can't be read; they are kept as preferences.sqlite.damaged"));
        EXPECT_TRUE(QFile::exists(path + ".damaged"));
        EXPECT_FALSE(Preferences::Has("coin"));
        Preferences::SetInt("coin", 5);
        Preferences::Open(path);
        EXPECT_EQ(Preferences::Int("coin"), 5);
    }
}
