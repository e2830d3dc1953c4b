#pragma once

#include "platform/records/Record.h"

#include <functional>

namespace Server {

// What the server keeps, in one SQLite file. A feature has tables of its own and reads their rows as records:
//
//     const Tables tables("friends", { "CREATE TABLE friends (player TEXT, friend TEXT, since INTEGER,"
//                                      " PRIMARY KEY (player, friend))" });
//
//     Database::Put("friends", Friendship{ player, other });
//     for (const auto &each : Database::All<Friendship>("SELECT * FROM friends WHERE player = ?", player))
//
// Columns are called as the record's fields. One that holds a list, a map or a record has the type JSON.
class Database {
public:
    // An empty path keeps all in memory. Throws when the file is no such thing.
    static void Open(const QString &path);
    static void Close();

    // Runs one statement with the values for its question marks, and tells how many rows it has changed.
    template <class... Values>
    static int Run(const char *sql, const Values &...values)
    {
        return Change(sql, ListOf(values...));
    }

    // Rows as records; or the values of a single column.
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

    // The first of them, if there is any.
    template <class T, class... Values>
    static Nullable<T> One(const char *sql, const Values &...values)
    {
        auto all = All<T>(sql, values...);
        return all.empty() ? Nullable<T>() : std::move(all.front());
    }

    // Adds a record, or writes it over the row with its key.
    template <RecordType T>
    static void Put(const char *table, const T &record)
    {
        PutRow(table, ToTree(record));
    }

    // All that the job writes is kept, or nothing of it when it throws.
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

// The statements that make a feature's tables, one by one. Stored files have run them: what has been released
// stays as it is, and a change is a further statement at the end.
struct Tables {
    Tables(const char *feature, const std::vector<const char *> &statements);
    Tables(const Tables &) = delete;
    ~Tables();

private:
    const QByteArray feature;
};

}
