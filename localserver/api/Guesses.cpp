#include "Guesses.h"

#include "localserver/Database.h"
#include "localserver/Operations.h"
#include "localserver/Times.h"

using namespace Qt::StringLiterals;
using namespace Server;

namespace {

constexpr int Free = 2, MaxGuesses = 10;

const Tables tables("guesses",
                    { "CREATE TABLE guesses (whose TEXT PRIMARY KEY, wrong INTEGER, last INTEGER)" });

struct Row {
    QString whose;
    int wrong = 0;
    qint64 last = 0;

    void Fields(FieldList &list) { list("whose", whose)("wrong", wrong)("last", last); }
};

Row Of(const QString &whose)
{
    const auto known = Database::One<Row>("SELECT * FROM guesses WHERE whose = ?", whose);
    return known && Since(known->last) < Day ? *known : Row{ whose };
}

}

void Guesses::Check(const QString &whose)
{
    const Row row = Of(whose);
    const qint64 wait = row.wrong >= MaxGuesses ? Day : row.wrong >= Free ? qint64(1) << row.wrong : 0;
    if (Now() < row.last + wait)
        throw Refusal(403, row.wrong >= MaxGuesses ? u"too_many_codes"_s : u"wait"_s);
}

void Guesses::AddWrong(const QString &whose)
{
    Row row = Of(whose);
    ++row.wrong;
    row.last = Now();
    Database::Put("guesses", row);
}

void Guesses::Forget(const QString &whose)
{
    Database::Run("DELETE FROM guesses WHERE whose = ?", whose);
}
