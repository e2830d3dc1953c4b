#include "Database.h"

#include "platform/services/Sqlite.h"

using namespace Server;

namespace {

SqliteDatabase database;
std::map<QByteArray, SqliteStatement> prepared; // by their SQL

std::map<QByteArray, std::vector<const char *>> &Features()
{
    static std::map<QByteArray, std::vector<const char *>> features;
    return features;
}

void Check(int state)
{
    if (state != SQLITE_OK && state != SQLITE_ROW && state != SQLITE_DONE)
        throw std::runtime_error(sqlite3_errmsg(database.get()));
}

void Bind(sqlite3_stmt *statement, int place, const WireValue &value)
{
    const auto bindText = [=](const std::string &text) {
        return sqlite3_bind_text64(statement, place, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
    };
    Check(std::visit(
        Overloaded{
            [&](std::nullptr_t) { return sqlite3_bind_null(statement, place); },
            [&](std::integral auto number) { return sqlite3_bind_int64(statement, place, number); },
            [&](std::floating_point auto number) { return sqlite3_bind_double(statement, place, number); },
            [&](const std::string &text) { return bindText(text); },
            [&](const WireValue::Name &name) {
                return name.number ? sqlite3_bind_int64(statement, place, *name.number) : bindText(name.text);
            },
            [&](const WireValue::Bytes &held) {
                return sqlite3_bind_blob64(statement, place, held.bytes.data(), held.bytes.size(),
                                           SQLITE_TRANSIENT);
            },
            [&](auto) {
                return bindText(PrintJson(value.Get<WireTree>(), JsonForm::Document).toStdString());
            },
        },
        value.held));
}

// Resets its statement at the end, so that it can be used again.
class Running {
public:
    Running(const QByteArray &sql, const WireTree &values) : statement(Prepared(sql))
    {
        int place = 0;
        const WireValue *end = values.values.data() + values.values.size();
        for (const WireValue *value = values.values.data(); value != end; value = value->Next())
            Bind(statement, ++place, *value);
    }
    Running(const Running &) = delete;
    ~Running()
    {
        sqlite3_reset(statement);
        sqlite3_clear_bindings(statement);
    }

    bool Step() const
    {
        const int state = sqlite3_step(statement);
        Check(state);
        return state == SQLITE_ROW;
    }

    // Leaves out null columns, so that the record's fields keep their defaults.
    WireTree Row() const
    {
        WireTree row;
        row.Open(WireValue::Map());
        for (int column = 0; column < sqlite3_column_count(statement); ++column) {
            if (sqlite3_column_type(statement, column) == SQLITE_NULL)
                continue;
            row.Add(WireValue::Name{ sqlite3_column_name(statement, column), {} });
            AddValue(row, column);
        }
        row.Close();
        return row;
    }

private:
    static sqlite3_stmt *Prepared(const QByteArray &sql)
    {
        auto &statement = prepared[sql];
        if (!statement) {
            sqlite3_stmt *made = nullptr;
            Check(sqlite3_prepare_v2(database.get(), sql.data(), int(sql.size()), &made, nullptr));
            statement.reset(made);
        }
        return statement.get();
    }

    std::string Text(int column) const
    {
        const auto *text = static_cast<const char *>(sqlite3_column_blob(statement, column));
        return text ? std::string(text, size_t(sqlite3_column_bytes(statement, column))) : std::string();
    }

    void AddValue(WireTree &row, int column) const
    {
        switch (sqlite3_column_type(statement, column)) {
        case SQLITE_INTEGER: { // also a flag
            const qint64 number = sqlite3_column_int64(statement, column);
            row.Add(WireValue::Name{ std::to_string(number), number, true });
            break;
        }
        case SQLITE_FLOAT:
            row.Add(sqlite3_column_double(statement, column));
            break;
        case SQLITE_BLOB:
            row.Add(WireValue::Bytes{ Text(column) });
            break;
        default:
            if (qstrcmp(sqlite3_column_decltype(statement, column), "JSON") == 0)
                row.Write(ParseJson(QString::fromStdString(Text(column)), JsonForm::Document));
            else
                row.Add(Text(column));
        }
    }

    sqlite3_stmt *statement;
};

void Update(const QByteArray &feature, const std::vector<const char *> &statements)
{
    const QString name = QString::fromLatin1(feature);
    const auto known = Database::One<int>("SELECT statements FROM versions WHERE feature = ?", name);
    for (int next = known ? *known : 0; next < int(statements.size()); ++next) {
        Database::Run(statements[size_t(next)]);
        Database::Run("INSERT OR REPLACE INTO versions VALUES (?, ?)", name, next + 1);
    }
}

}

Tables::Tables(const char *feature, const std::vector<const char *> &statements) : feature(feature)
{
    if (!Features().emplace(feature, statements).second)
        qFatal("two features register tables as %s", feature);
}

Tables::~Tables()
{
    Features().erase(feature);
}

void Database::Open(const QString &path)
{
    Close();
    database = OpenSqlite(path);
    if (!UseWriteAheadLog(database))
        throw std::runtime_error(sqlite3_errmsg(database.get()));
    Run("PRAGMA foreign_keys=ON");
    Run("CREATE TABLE IF NOT EXISTS versions (feature TEXT PRIMARY KEY, statements INTEGER)");
    AllOrNothing([] {
        for (const auto &[feature, statements] : Features())
            Update(feature, statements);
    });
}

void Database::Close()
{
    prepared.clear();
    database.reset();
}

void Database::AllOrNothing(const std::function<void()> &job)
{
    if (!sqlite3_get_autocommit(database.get())) // part of a larger transaction
        return job();
    Run("BEGIN IMMEDIATE");
    try {
        job();
        Run("COMMIT");
    } catch (...) {
        sqlite3_exec(database.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

int Database::Change(const QByteArray &sql, const WireTree &values)
{
    const Running running(sql, values);
    while (running.Step()) {
    }
    return sqlite3_changes(database.get());
}

std::vector<WireTree> Database::Rows(const QByteArray &sql, const WireTree &values)
{
    const Running running(sql, values);
    std::vector<WireTree> rows;
    while (running.Step())
        rows.push_back(running.Row());
    return rows;
}

// Keys are left out of an update: even if unchanged, SQLite would check all tables that refer to them.
static bool IsKey(const char *table, const std::string &column)
{
    int isKey = 0;
    Check(sqlite3_table_column_metadata(database.get(), nullptr, table, column.data(), nullptr, nullptr,
                                        nullptr, &isKey, nullptr));
    return isKey;
}

void Database::PutRow(const char *table, const WireTree &row)
{
    QByteArrayList columns, changes;
    WireTree values;
    for (const WireValue *key = &row.Root() + 1; key != row.Root().Next(); key = key->Next()->Next()) {
        const QByteArray column = '"' + QByteArray::fromStdString(key->Text()) + '"';
        columns += column;
        if (!IsKey(table, key->Text()))
            changes += column + "=excluded." + column;
        values.Write(key->Next()->Get<WireTree>());
    }
    const QByteArray marks = QByteArray("?,").repeated(columns.size()).chopped(1);
    Change("INSERT INTO " + QByteArray(table) + " (" + columns.join(',') + ") VALUES (" + marks +
               ") ON CONFLICT DO UPDATE SET " + changes.join(','),
           values);
}
