#include "Preferences.h"

#include "Sqlite.h"
#include "platform/Task.h"

#include <QDir>
#include <QFile>
#include <QHash>
#include <QSet>
#include <QStandardPaths>

#include <algorithm>
#include <future>
#include <memory>

using namespace Qt::StringLiterals;
using namespace std::chrono_literals;

namespace {

enum Kind { Whole, Decimal, Words };

struct Entry {
    Kind kind;
    double number;
    QString text; // the original text of a number
    bool saved;   // part of the save that is uploaded

    bool operator==(const Entry &) const = default;
};

constexpr int MaxLogLength = 100; // pages; limited, because a nearly full disk has no room for more

// Moves the contents of the log to the database file. Only this has to wait for the disk.
void Tidy(const QString &path)
{
    sqlite3_exec(OpenSqlite(path).get(), "PRAGMA wal_checkpoint(PASSIVE)", nullptr, nullptr, nullptr);
}

// Values are read from memory. At the end of each frame, all changes are written in one transaction. They
// survive a crash of the game; only a power failure can lose the latest ones.
class Store {
public:
    explicit Store(const QString &place) : log{ place }
    {
        if (place.isEmpty())
            return;
        // The system releases this lock even if the game crashes.
        lock = OpenSqlite(place + u".lock"_s);
        taken = sqlite3_exec(lock.get(), "BEGIN EXCLUSIVE", nullptr, nullptr, nullptr) == SQLITE_BUSY;
        if (!Read() && IsDamaged() && !taken) {
            SetAside(place);
            Read();
        }
        // Never overwrite a file that exists but can't be read.
        isClosed = taken || (!remove && QFileInfo(place).size() > 0);
        isKept = remove && !taken;
        if (!isKept)
            qWarning("preferences can't be saved: %s",
                     taken ? "another game has locked them" : sqlite3_errmsg(database.get()));
    }
    ~Store() { Write(); }

    void Put(const QString &key, const Entry &entry)
    {
        const auto known = entries.constFind(key);
        if (known != entries.constEnd() && *known == entry)
            return;
        entries.insert(key, entry);
        changed.insert(key);
    }

    void Remove(const QString &key)
    {
        if (entries.remove(key))
            changed.insert(key);
    }

    void RemoveAll()
    {
        for (const QString &key : entries.keys())
            Remove(key);
    }

    void EndFrame()
    {
        const bool waits = !isKept && GameTime::Frame() % GameTime::FramesPerSecond != 0;
        if (!waits)
            Write();
    }

    void Flush()
    {
        Write();
        MoveLog();
    }

    QHash<QString, Entry> entries;
    bool isKept = true;
    bool taken = false;

private:
    static int LogHasGrown(void *self, sqlite3 *, const char *, int pages)
    {
        auto &[path, tidying] = static_cast<Store *>(self)->log;
        if (pages > MaxLogLength && (!tidying.valid() || tidying.wait_for(0s) == std::future_status::ready))
            tidying = std::async(std::launch::async, Tidy, path);
        return SQLITE_OK;
    }

    // As opposed to locked, or a full disk.
    bool IsDamaged() const
    {
        const int error = sqlite3_errcode(database.get());
        return error == SQLITE_CORRUPT || error == SQLITE_NOTADB || error == SQLITE_ERROR;
    }

    bool Read()
    {
        database = OpenSqlite(log.path);
        sqlite3_wal_hook(database.get(), LogHasGrown, this);
        return UseWriteAheadLog(database) &&
               Run("CREATE TABLE IF NOT EXISTS entries (key TEXT PRIMARY KEY, kind INTEGER, number REAL, "
                   "text TEXT, saved INTEGER) WITHOUT ROWID") &&
               ReadEntries() &&
               (write = Prepare(
                    "INSERT OR REPLACE INTO entries (key, kind, number, text, saved) VALUES (?, ?, ?, ?, ?)")) &&
               (remove = Prepare("DELETE FROM entries WHERE key = ?"));
    }

    bool ReadEntries()
    {
        const SqliteStatement read = Prepare("SELECT key, kind, number, text, saved FROM entries");
        if (!read)
            return false;
        const auto text = [&](int column) {
            return QString::fromUtf8(reinterpret_cast<const char *>(sqlite3_column_text(read.get(), column)),
                                     sqlite3_column_bytes(read.get(), column));
        };
        int state = sqlite3_step(read.get());
        for (; state == SQLITE_ROW; state = sqlite3_step(read.get())) {
            const Kind kind = Kind(std::clamp(sqlite3_column_int(read.get(), 1), int(Whole), int(Words)));
            entries.insert(text(0), { kind, sqlite3_column_double(read.get(), 2), text(3),
                                      sqlite3_column_int(read.get(), 4) != 0 });
        }
        return state == SQLITE_DONE;
    }

    void SetAside(const QString &path)
    {
        entries.clear();
        write.reset();
        remove.reset();
        database.reset();
        const QString kept = path + u".damaged"_s;
        qWarning("the preferences can't be read; they are kept as %s",
                 qPrintable(QFileInfo(kept).fileName()));
        for (const QString &part : { u""_s, u"-wal"_s, u"-shm"_s }) {
            QFile::remove(kept + part);
            QFile::rename(path + part, kept + part);
        }
    }

    void Write()
    {
        if (changed.isEmpty() || isClosed || log.path.isEmpty())
            return;
        bool isWritten = WriteAll();
        if (!isWritten) {
            MoveLog(); // makes its space available again on a full disk
            isWritten = WriteAll();
        }
        if (isWritten)
            changed.clear();
        else if (isKept)
            qWarning("preferences can't be written: %s", problem.c_str());
        isKept = isWritten;
    }

    void MoveLog()
    {
        if (database)
            sqlite3_wal_checkpoint_v2(database.get(), nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr);
    }

    // Writes all changes or none. Creates the file if the disk was too full for that before.
    bool WriteAll()
    {
        if ((remove || Read()) && Run("BEGIN IMMEDIATE") && WriteChanges() && Run("COMMIT"))
            return true;
        problem = sqlite3_errmsg(database.get());
        Run("ROLLBACK");
        return false;
    }

    bool WriteChanges()
    {
        return std::ranges::all_of(changed, [this](const QString &key) {
            const auto entry = entries.constFind(key);
            return entry == entries.constEnd() ? Delete(key.toUtf8()) : Insert(key.toUtf8(), *entry);
        });
    }

    bool Insert(const QByteArray &key, const Entry &entry)
    {
        const QByteArray text = entry.text.toUtf8();
        sqlite3_bind_text(write.get(), 1, key.data(), int(key.size()), SQLITE_STATIC);
        sqlite3_bind_int(write.get(), 2, entry.kind);
        sqlite3_bind_double(write.get(), 3, entry.number);
        sqlite3_bind_text(write.get(), 4, text.data(), int(text.size()), SQLITE_STATIC);
        sqlite3_bind_int(write.get(), 5, entry.saved);
        return Finish(write.get());
    }

    bool Delete(const QByteArray &key)
    {
        sqlite3_bind_text(remove.get(), 1, key.data(), int(key.size()), SQLITE_STATIC);
        return Finish(remove.get());
    }

    SqliteStatement Prepare(const char *sql)
    {
        sqlite3_stmt *statement = nullptr;
        sqlite3_prepare_v2(database.get(), sql, -1, &statement, nullptr);
        return SqliteStatement(statement);
    }

    bool Run(const char *sql)
    {
        return sqlite3_exec(database.get(), sql, nullptr, nullptr, nullptr) == SQLITE_OK;
    }

    static bool Finish(sqlite3_stmt *statement)
    {
        const bool isDone = sqlite3_step(statement) == SQLITE_DONE;
        sqlite3_clear_bindings(statement);
        return sqlite3_reset(statement) == SQLITE_OK && isDone;
    }

    struct Log {
        QString path;
        std::future<void> tidying = {};
    };

    QSet<QString> changed; // since the last successful write
    bool isClosed = false;
    std::string problem;
    SqliteDatabase lock, database;
    SqliteStatement write, remove;
    Log log;
};

std::unique_ptr<Store> opened;

QString StandardPath()
{
    const QDir folder(QStandardPaths::writableLocation(QStandardPaths::AppDataLocation));
    folder.mkpath(u"."_s);
    return folder.filePath(u"preferences.sqlite"_s);
}

Store &TheStore()
{
    if (!opened)
        Preferences::Open(StandardPath());
    return *opened;
}

const Entry *Find(const QString &key)
{
    const auto &entries = TheStore().entries;
    const auto found = entries.constFind(key);
    return found == entries.constEnd() ? nullptr : &*found;
}

bool IsSaved(const QString &key)
{
    const Entry *entry = Find(key);
    return entry && entry->saved;
}

void Put(const QString &key, const Entry &entry)
{
    TheStore().Put(key, entry);
}

}

void Preferences::Open(const QString &path)
{
    opened.reset();
    opened = std::make_unique<Store>(path);
}

int Preferences::Int(const QString &key, int standard)
{
    const Entry *entry = Find(key);
    return entry && entry->kind != Words
               ? qRound(std::trunc(std::clamp<double>(entry->number, INT_MIN, INT_MAX)))
               : standard;
}

float Preferences::Float(const QString &key, float standard)
{
    const Entry *entry = Find(key);
    return entry && entry->kind != Words ? float(entry->number) : standard;
}

QString Preferences::Text(const QString &key, const QString &standard)
{
    const Entry *entry = Find(key);
    return entry ? entry->text : standard;
}

bool Preferences::Has(const QString &key)
{
    return Find(key);
}

void Preferences::SetInt(const QString &key, int value)
{
    Put(key, { Whole, double(value), QString::number(value), IsSaved(key) });
}

void Preferences::SetFloat(const QString &key, float value)
{
    Put(key, { Decimal, value, QString::number(value, 'g', QLocale::FloatingPointShortest), IsSaved(key) });
}

void Preferences::SetText(const QString &key, const QString &value)
{
    Put(key, { Words, 0, value, IsSaved(key) });
}

void Preferences::SaveInt(const QString &key, int value, const QString &original)
{
    Put(key, { Whole, double(value), original, true });
}

void Preferences::SaveFloat(const QString &key, float value, const QString &original)
{
    Put(key, { Decimal, value, original, true });
}

void Preferences::SaveText(const QString &key, const QString &value)
{
    Put(key, { Words, 0, value, true });
}

std::map<QString, QString> Preferences::Saved()
{
    std::map<QString, QString> saved;
    for (auto entry = TheStore().entries.constBegin(); entry != TheStore().entries.constEnd(); ++entry) {
        if (entry->saved)
            saved.emplace(entry.key(), entry->text);
    }
    return saved;
}

void Preferences::Remove(const QString &key)
{
    TheStore().Remove(key);
}

void Preferences::RemoveAll()
{
    TheStore().RemoveAll();
}

bool Preferences::AreSaved()
{
    return TheStore().isKept;
}

// Changes made by input events, between two frames, are written at the end of the next frame.
Task Preferences::UntilSaved()
{
    co_await NextFrame();
    co_await Until(AreSaved);
}

bool Preferences::AreLocked()
{
    return TheStore().taken;
}

void Preferences::EndFrame()
{
    if (opened)
        opened->EndFrame();
}

void Preferences::Flush()
{
    TheStore().Flush();
}
