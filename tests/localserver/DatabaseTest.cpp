#include "localserver/Database.h"

#include "Printing.h"

#include <QTemporaryDir>

namespace {

struct Note {
    int id = 0;
    QString text = "none";
    bool seen = false;
    float weight = 0;
    std::vector<QString> readers;

    void Fields(FieldList &list)
    {
        list("id", id)("text", text)("seen", seen)("weight", weight)("readers", readers);
    }
    bool operator==(const Note &) const = default;
};

constexpr const char *First = "CREATE TABLE notes (id INTEGER PRIMARY KEY, text TEXT, seen INTEGER)";

class DatabaseTest : public testing::Test {
protected:
    DatabaseTest() { Reopen({ First }); }
    ~DatabaseTest() override { Server::Database::Close(); }

    void Reopen(const std::vector<const char *> &statements)
    {
        const Server::Tables tables("notes", statements);
        Server::Database::Open(folder.filePath("data"));
    }

    QTemporaryDir folder;
};

}

TEST_F(DatabaseTest, NewStatementsExtendExistingTables)
{
    Server::Database::Run("INSERT INTO notes VALUES (1, 'old', 1)");
    Reopen({ First, "ALTER TABLE notes ADD weight REAL", "ALTER TABLE notes ADD readers JSON" });
    EXPECT_EQ(*Server::Database::One<Note>("SELECT * FROM notes"),
              (Note{ .id = 1, .text = "old", .seen = true }));
    const Note note{ 2, "it's \"new\"", false, 1.5f, { "ali", "sara" } };
    Server::Database::Put("notes", note);
    EXPECT_EQ(*Server::Database::One<Note>("SELECT * FROM notes WHERE id = ?", 2), note);
    Server::Database::Put("notes", Note{ .id = 2, .text = "changed" });
    EXPECT_EQ(Server::Database::All<QString>("SELECT text FROM notes ORDER BY id"),
              (std::vector<QString>{ "old", "changed" }));
    EXPECT_FALSE(Server::Database::One<Note>("SELECT * FROM notes WHERE id = ?", 3));
    EXPECT_THROW(Server::Database::Run("no SQL"), std::runtime_error);
}

TEST_F(DatabaseTest, AFailedJobIsRolledBack)
{
    const auto add = [](int id) { Server::Database::Run("INSERT INTO notes VALUES (?, 'x', 0)", id); };
    const auto fail = [&] {
        add(1);
        Server::Database::AllOrNothing([&] { add(2); }); // nested
        add(1);
    };
    EXPECT_THROW(Server::Database::AllOrNothing(fail), std::runtime_error);
    EXPECT_EQ(*Server::Database::One<int>("SELECT count(*) FROM notes"), 0);
    Server::Database::AllOrNothing([&] { add(1); });
    EXPECT_EQ(*Server::Database::One<int>("SELECT count(*) FROM notes"), 1);
}
