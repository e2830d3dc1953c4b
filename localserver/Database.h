#pragma once

#include "platform/records/Record.h"

#include <functional>

namespace Server {

// What the server stores, in one SQLite file. Each feature has its own tables, whose rows are records:
//
//     const Tables tables("friends", { "CREATE TABLE friends (player TEXT, friend TEXT, since INTEGER,"
//                                      " PRIMARY KEY (player, friend))" });
//
//     Database::Put("friends", Friendship{ player, other });
//     for (const auto &each : Database::All<Friendship>("SELECT * FROM friends WHERE player = ?", player))
//
// Columns are named like the record's fields. One that holds a list, a map or a record has the type JSON.
class Database {
public:
    // An empty path keeps everything in memory. Throws if the file isn't a database.
    static void Open(const QString &path);
    static void Close();

    // Runs a statement with the values for its question marks, and returns the number of changed rows.
    template <class... Values>
    static int Run(const char *sql, const Values &...values)
    {
        return Change(sql, ListOf(values...));
    }

    // The rows as records, or as the values of a single column.
    template <class T, class... Values>
    static std::vector<T> All(const char *sql, const Values &...values)
    {
        std::vector<T> all;
        for (const WireTree &row : Rows(sql, ListOf(values...))) {
            if constexpr (RecordType<T>)
                all.push_back(row.Root().Get<T>());
            else
                all.push_back(row.values.size() < 3 ? T() : row.values[2].Get<T>()); // after its name
        }
        return all;
    }

    // The first row, or null.
    template <class T, class... Values>
    static Nullable<T> One(const char *sql, const Values &...values)
    {
        auto all = All<T>(sql, values...);
        return all.empty() ? Nullable<T>() : std::move(all.front());
    }

    // Inserts the record, or updates the row with the same key.
    template <RecordType T>
    static void Put(const char *table, const T &record)
    {
        PutRow(table, ToTree(record));
    }

    // Runs the job in a transaction, which is rolled back if it throws.
    static void AllOrNothing(const std::function<void()> &job);

private:
    template <class... Values>
    static WireTree ListOf(const Values &...values)
    {
        WireTree list;
        (list.Write(values), ...);
        return list;
    }

    static int Change(const QByteArray &sql, const WireTree &values);
    static std::vector<WireTree> Rows(const QByteArray &sql, const WireTree &values);
    static void PutRow(const char *table, const WireTree &row);
};

// The statements that create a feature's tables. Existing databases have already run them: never change a
// released one, but append another.
struct Tables {
    Tables(const char *feature, const std::vector<const char *> &statements);
    Tables(const Tables &) = delete;
    ~Tables();

private:
    const QByteArray feature;
};

}
