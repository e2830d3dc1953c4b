#include "Sqlite.h"

#include <QFile>

namespace {

constexpr int Timeout = 1000; // milliseconds to wait for a lock
constexpr auto OwnerOnly = QFile::ReadOwner | QFile::WriteOwner;

}

SqliteDatabase OpenSqlite(const QString &path)
{
    // Never opens an existing file: closing it would release all locks that SQLite holds on it.
    if (QFile file(path); !path.isEmpty() && (file.exists() || file.open(QIODevice::Append)))
        file.setPermissions(file.permissions() & OwnerOnly); // SQLite's other files inherit them
    sqlite3 *opened = nullptr;
    sqlite3_open(path.isEmpty() ? ":memory:" : QFile::encodeName(path).constData(), &opened);
    sqlite3_busy_timeout(opened, Timeout);
    return SqliteDatabase(opened);
}

bool UseWriteAheadLog(const SqliteDatabase &database)
{
    return sqlite3_exec(database.get(), "PRAGMA journal_mode=WAL; PRAGMA synchronous=NORMAL", nullptr,
                        nullptr, nullptr) == SQLITE_OK;
}
