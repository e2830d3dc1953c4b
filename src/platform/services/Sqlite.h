#pragma once

#include <QString>

#include <memory>
#include <sqlite3.h>

struct SqliteCloser {
    void operator()(sqlite3 *database) const { sqlite3_close_v2(database); }
    void operator()(sqlite3_stmt *statement) const { sqlite3_finalize(statement); }
};
using SqliteDatabase = std::unique_ptr<sqlite3, SqliteCloser>;
using SqliteStatement = std::unique_ptr<sqlite3_stmt, SqliteCloser>;

// Opens a file that only the user can access, or a database in memory if the path is empty. Check
// sqlite3_errcode for errors.
SqliteDatabase OpenSqlite(const QString &path);
// Uses a write-ahead log: changes survive a crash of the program; only a power failure can lose the latest
// ones.
bool UseWriteAheadLog(const SqliteDatabase &database);
