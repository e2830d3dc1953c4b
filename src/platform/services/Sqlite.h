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

// A file of its owner alone, or one in memory when the path is empty. Its sqlite3_errcode tells how it went.
SqliteDatabase OpenSqlite(const QString &path);
// What is written then outlives the program, however that ends; only a power cut can take the last changes.
bool KeepLog(const SqliteDatabase &database);
